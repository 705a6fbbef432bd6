import { BaseProxy } from '../../net/BaseProxy'

export class SectProxy extends BaseProxy {
  static reqSect(sect_id: number) {
    this.send('ReqSect', { sect_id })
  }
}
