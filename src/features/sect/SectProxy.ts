/*
 * Asks the server for a sect; `sectHub` handles `RespSect`.
 */
import { BaseProxy } from '../../net/BaseProxy'

export class SectProxy extends BaseProxy {
  static reqSect(sect_id: number) {
    this.ask('ReqSect', 'RespSect', { sect_id })
  }
}
