import { BaseProxy } from '../../net/BaseProxy'
import type { Key } from './MyActZRDataPool'

export class ActZRKeyProxy extends BaseProxy {
  /** Activates the next level of a key. */
  static reqZarnuKeyActive(group: Key) {
    this.ask('ReqZarnuKeyActive', 'RespZarnuKey', { group })
  }
}
