import type { MiniCheckInData, RespMiniCheckIn } from '#gen/proto'
import { GData, type PlayerPool } from '../../core/GData'
import { GServer } from '../../core/GServer'
import { daySeconds } from '../../core/TimeTool'

const week = 7 * daySeconds

/** How it stands with a day. */
export enum DayStatus {
  TO_COME,
  CLAIMABLE,
  /** Its free gift is taken, and the second line is not bought. */
  TAKEN,
  ALL_TAKEN,
  /** The free gift is taken, what was bought is not. */
  MORE_CLAIMABLE,
}

export const isClaimable = (status: DayStatus) =>
  status === DayStatus.CLAIMABLE || status === DayStatus.MORE_CLAIMABLE

/** Seven days with a gift each, and a second line of them for money. */
export class MyMiniSignDataPool implements PlayerPool {
  miniData?: MiniCheckInData

  init() {
    this.miniData = undefined
  }

  onRespMiniCheckIn({ data }: RespMiniCheckIn) {
    this.miniData = data
  }

  /** In seconds. */
  get left(): number {
    return this.miniData ? GServer.getCountDown(this.miniData.dead_line) : 0
  }

  get isActMiniOpen(): boolean {
    return this.left > 0
  }

  getMiniRewardCfg() {
    return GData.aaa.sMiniSignDataPool.getLines()
  }

  /** The current day, from 1. */
  getCurCheckIn(): number {
    return Math.ceil((week - this.left) / daySeconds)
  }

  /** Of each day. */
  getMiniStatus(): DayStatus[] {
    const { paid = 0, day_free = [], day_paid = [] } = this.miniData ?? {}
    const current = this.getCurCheckIn()
    return this.getMiniRewardCfg().map(({ id }) => {
      if (paid && day_paid.includes(id)) return DayStatus.ALL_TAKEN
      if (day_free.includes(id)) return paid ? DayStatus.MORE_CLAIMABLE : DayStatus.TAKEN
      return id <= current ? DayStatus.CLAIMABLE : DayStatus.TO_COME
    })
  }
}
