import { BaseProxy } from '../../net/BaseProxy'

export class BattleProxy extends BaseProxy {
  static reqStageEnter(stageId: number) {
    this.send('ReqStageEnter', { stageId })
  }

  /** Acts on the unit at a position. */
  static reqAction(pos: number) {
    this.send('ReqAction', { pos })
  }

  /** `sell` 1 sells the stage's equipment, 0 keeps it. */
  static reqStageComplete(sell: number) {
    this.send('ReqStageComplete', { sell })
  }
}
