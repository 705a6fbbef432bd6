/*
 * Tells when the adventure's red points light up, each behind the function that unlocks it. The
 * checks read the player's current data and keep no state.
 */
import { GData } from '../../core/GData'
import type { RedPointChecks } from '../../hud/GRedPoint'
import { RedPoint } from '../../hud/RedPoint'
import { FunctionUnLockType } from '../../tables'
import { groupData, highGroup, normalGroup } from './stages'

export const adventureRedPoints: RedPointChecks = {
  /** Today's free sweep. */
  [RedPoint.MODULE_YEWAISHOULING_BOSS]: {
    gate: FunctionUnLockType.YEWAI,
    isOn() {
      const { boss_id = 0, today_sweep_num } = GData.myUserInfoPool.bossInfo ?? {}
      // A `boss_id` above 1 means that at least one boss is beaten and can be swept. Without boss
      // info the point stays off.
      return boss_id > 1 && today_sweep_num === 0
    },
  },

  /** Counts the groups of stages with an unclaimed chapter reward. */
  [RedPoint.MODULE_MAOXIAN_TIAOZHAN]: {
    gate: FunctionUnLockType.MAOXIAN,
    isOn: () => [normalGroup, highGroup].filter(group => groupData(group).chapter_rewards.length).length,
  },
}
