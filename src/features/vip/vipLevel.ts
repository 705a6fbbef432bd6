import type { TimedLevel } from '../../common/timedLevel/timedLevel'
import { GData } from '../../core/GData'

/** The progress towards the next level; undefined before the server has sent it. */
export function vipLevel(): TimedLevel | undefined {
  const { vip, vipInfo } = GData.myUserInfoPool
  const row = GData.aaa.sVipDataPool.getLine(vip)
  if (!vipInfo || !row) return
  const isHighest = !GData.aaa.sVipDataPool.getLine(vip + 1)
  return { exp: vipInfo.exp, end: vipInfo.next_time, row, isHighest }
}
