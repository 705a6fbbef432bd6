import { BaseProxy } from '../../net/BaseProxy'

export class WeekCardProxy extends BaseProxy {
  /** Claims today's gift for owners of the card. */
  static reqWeekCardDay() {
    this.once('ReqWeekCardDay', 'RespWeekCard')
  }

  /** Claims today's gift for everybody. */
  static reqWeekCardDaily() {
    this.once('ReqWeekCardDaily', 'RespWeekCard')
  }
}
