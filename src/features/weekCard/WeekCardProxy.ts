import { BaseProxy } from '../../net/BaseProxy'

export class WeekCardProxy extends BaseProxy {
  /** Today's gift for who has bought the card. */
  static reqWeekCardDay() {
    this.once('ReqWeekCardDay', 'RespWeekCard')
  }

  /** Today's gift for everybody. */
  static reqWeekCardDaily() {
    this.once('ReqWeekCardDaily', 'RespWeekCard')
  }
}
