import { BaseProxy } from '../../net/BaseProxy'

export class ActForestBoxProxy extends BaseProxy {
  static reqForestBox() {
    return this.ask('ReqForestBox', 'RespForestBox')
  }

  /** Puts one of its options into a box, by the option's place. */
  static reqForestBoxSetup(id: number, index: number) {
    this.send('ReqForestBoxSetup', { option: { id, index } })
  }

  /** Fills all boxes once more. */
  static reqForestBoxReset() {
    return this.ask('ReqForestBoxReset', 'RespForestBoxData')
  }
}
