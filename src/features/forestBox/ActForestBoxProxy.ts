import { BaseProxy } from '../../net/BaseProxy'

export class ActForestBoxProxy extends BaseProxy {
  static reqForestBox() {
    return this.ask('ReqForestBox', 'RespForestBox')
  }

  /** Chooses the content of a box. `index` is the place of the option in its row. */
  static reqForestBoxSetup(id: number, index: number) {
    this.send('ReqForestBoxSetup', { option: { id, index } })
  }

  /** Fills all boxes again. */
  static reqForestBoxReset() {
    return this.ask('ReqForestBoxReset', 'RespForestBoxData')
  }
}
