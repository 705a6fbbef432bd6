import type { GemSlot } from '#gen/proto'
import { BaseProxy } from '../../net/BaseProxy'

export class GemProxy extends BaseProxy {
  static reqGemCompose(level: number, ids: number[]) {
    this.ask('ReqGemCompose', 'RespGemCompose', { level, ids })
  }

  /** Composes all that can be, of one level, or with 0 of the first three. */
  static reqGemComposeAuto(level: number) {
    this.ask('ReqGemComposeAuto', 'RespGemCompose', { level })
  }

  /** All that lies on a scheme's board from now on. It costs nothing, and is saved again when that was lost. */
  static reqGemSchemeModify(id: number, info: GemSlot[]) {
    return this.once('ReqGemSchemeModify', 'RespGemScheme', { id, info })
  }

  static reqGemDrawingModify(id: number, drawing: number) {
    this.send('ReqGemDrawingModify', { id, drawing })
  }

  static reqGemSchemeRename(id: number, nickname: string) {
    this.send('ReqGemSchemeRename', { id, nickname })
  }

  /** Puts a scheme to use. */
  static reqGemSchemeDefault(id: number) {
    return this.once('ReqGemSchemeDefault', 'RespGemScheme', { id }, ({ def_scheme }) => def_scheme === id)
  }
}
