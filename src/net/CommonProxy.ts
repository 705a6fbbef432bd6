import type { ClientData } from '#gen/proto'
import { BaseProxy } from './BaseProxy'

/** Requests that belong to no feature. */
export class CommonProxy extends BaseProxy {
  static reqGmCmd(gmCmd: string) {
    this.send('ReqGmCmd', { gmCmd })
  }

  static reqClientDataSet(data: ClientData[]) {
    this.send('ReqClientDataSet', { data })
  }

  static reqClientDataGet(keys: string[]) {
    this.send('ReqClientDataGet', { keys })
  }

  /** Asks the legion for help with the level-up of the circle (1) or of the treasure house (2). */
  static reqLegionAssistCreate(assist_type: number) {
    this.once('ReqLegionAssistCreate', 'RespLegionAssistCreate', { assist_type })
  }

  /** Helps a member of the legion, from the legion's window or the chat. */
  static reqLegionAssistAssist(assist_id: number) {
    this.once('ReqLegionAssistAssist', 'RespLegionAssistAssist', { assist_id })
  }

  static reqQueryRole(uid: number) {
    this.once('ReqQueryRole', 'RespQueryRole', { uid }, ({ player }) => player?.uid === uid)
  }
}
