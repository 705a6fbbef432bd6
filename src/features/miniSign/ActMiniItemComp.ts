import { ActMiniItemCompUI } from '#gen/ui/ActivityPass'
import { IconSize } from '../../common/icons/IconItem'
import type { Row } from '../../tables'
import { DayStatus, isClaimable } from './MyMiniSignDataPool'

/** A day of the sign-in: its free gift, and the gifts of the paid line. */
export class ActMiniItemComp extends ActMiniItemCompUI {
  day = 0
  status = DayStatus.TO_COME

  setInfo({ id, free_reward, pay_reward }: Row<'MiniSign'>, status: DayStatus, isPaid: boolean) {
    this.day = id
    this.status = status
    this.c1.page = status
    this.c2.page = isPaid ? 0 : 1
    this.lbl_num.setVar('value', id).flushVars()
    // Claimable gifts have no tooltip, as a tap claims them.
    const hasTip = !isClaimable(status)
    const isFreeTaken = ![DayStatus.TO_COME, DayStatus.CLAIMABLE].includes(status)
    this.nd_free.setInfo(free_reward[0]!, IconSize.SIZE80, true, hasTip)
    this.nd_free.setGetted(isFreeTaken)
    for (const [index, icon] of [this.nd_pay, this.nd_pay1].entries()) {
      icon.setInfo(pay_reward[index] ?? null, IconSize.SIZE80, true, hasTip)
      icon.setGetted(status === DayStatus.ALL_TAKEN)
    }
  }
}
