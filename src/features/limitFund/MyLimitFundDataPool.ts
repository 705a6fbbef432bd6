import type { RespTimeLimitFund } from '#gen/proto'
import { GData, type PlayerPool } from '../../core/GData'
import { GServer } from '../../core/GServer'
import { daySeconds } from '../../core/TimeTool'
import type { MyItemData, Row } from '../../tables'

const week = 7 * daySeconds

/** A fund that is bought once and pays for seven days. */
export class MyLimitFundDataPool implements PlayerPool {
  /** null until the server has sent the first fund. */
  limitFundData: RespTimeLimitFund | null = null

  init() {
    this.limitFundData = null
  }

  onRespTimeLimitFund(message: RespTimeLimitFund) {
    this.limitFundData = message
  }

  /** Timestamp of the fund's end in seconds; -1 while it is closed. */
  isLimitFundOpen(): number {
    if (!this.limitFundData) return -1
    const { start_time } = this.limitFundData
    const isOpen = GServer.getCountDown(start_time) <= 0 && GServer.getCountDown(start_time + week) >= 0
    return isOpen ? start_time + week : -1
  }

  /** Number of the fund's days that have begun; -1 while it is closed. */
  getLimitFundIndex(): number {
    if (this.isLimitFundOpen() < 0) return -1
    return Math.min(7, Math.ceil((GServer.systemTime - this.limitFundData!.start_time) / daySeconds))
  }

  /** Whether any day has a claimable reward. */
  get hasReward() {
    const { limitFundData } = this
    return !!limitFundData?.bought && this.getLimitFundIndex() > limitFundData.dealed_day
  }

  /** The days of the current issue of the fund. */
  getLimitFundCfg(): Row<'ActTimelyFund'>[] {
    const issue = this.limitFundData?.round
    return GData.aaa.sActTimelyFundDataPool.getLines().filter(({ fund_issue }) => fund_issue === issue)
  }

  /** The total rewards of all days. */
  showAllReward(): MyItemData[] {
    const sums = new Map<number, MyItemData>()
    for (const item of this.getLimitFundCfg().flatMap(({ reward }) => reward))
      sums.set(item.itemid, { ...item, count: item.count + (sums.get(item.itemid)?.count ?? 0) })
    return [...sums.values()]
  }
}
