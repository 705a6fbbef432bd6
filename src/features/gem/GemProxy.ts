import type { GemSlot } from '#gen/proto'
import { BaseProxy } from '../../net/BaseProxy'

export class GemProxy extends BaseProxy {
  static reqGemCompose(level: number, ids: number[]) {
    return this.ask('ReqGemCompose', 'RespGemCompose', { level, ids })
  }

  /** Composes as many gems of a level as possible, or with 0 those of the three lowest levels. */
  static reqGemComposeAuto(level: number) {
    return this.ask('ReqGemComposeAuto', 'RespGemCompose', { level })
  }

  /** Saves the whole board of a scheme. This costs nothing, so `GemPanel` repeats the request if it was lost. */
  static reqGemSchemeModify(id: number, info: GemSlot[]) {
    return this.once('ReqGemSchemeModify', 'RespGemScheme', { id, info })
  }

  static reqGemDrawingModify(id: number, drawing: number) {
    return this.once('ReqGemDrawingModify', 'RespGemScheme', { id, drawing })
  }

  /** Names its answer, so that it doesn't count as the one to a change of the board. */
  static reqGemSchemeRename(id: number, nickname: string) {
    this.once('ReqGemSchemeRename', 'RespGemScheme', { id, nickname })
  }

  /** Makes a scheme the current one. */
  static reqGemSchemeDefault(id: number) {
    return this.once('ReqGemSchemeDefault', 'RespGemScheme', { id }, ({ def_scheme }) => def_scheme === id)
  }
}
