import type { MiniCheckInData, RespMiniCheckIn } from '#gen/proto'
import { GData, type PlayerPool } from '../../core/GData'
import { GServer } from '../../core/GServer'
import { daySeconds } from '../../core/TimeTool'

const week = 7 * daySeconds

/** The state of a day. */
export enum DayStatus {
  TO_COME,
  CLAIMABLE,
  /** The free gift has been claimed, and the paid line hasn't been bought. */
  TAKEN,
  ALL_TAKEN,
  /** The free gift has been claimed, but not the paid ones. */
  MORE_CLAIMABLE,
}

export const isClaimable = (status: DayStatus) =>
  status === DayStatus.CLAIMABLE || status === DayStatus.MORE_CLAIMABLE

/** Seven days with a free gift each, and a second line of gifts that the player can buy. */
export class MyMiniSignDataPool implements PlayerPool {
  miniData?: MiniCheckInData

  init() {
    this.miniData = undefined
  }

  onRespMiniCheckIn({ data }: RespMiniCheckIn) {
    this.miniData = data
  }

  /** Seconds until the end. */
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

  /** One entry per day. */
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
