/*
 * Decides when the red point for a challenge is on: the player is in a legion, has a try left and
 * no cooldown is running. Before the server's data arrives, tries count as 0, so it stays off.
 */
import { GData } from '../../core/GData'
import type { RedPointChecks } from '../../hud/GRedPoint'
import { RedPoint } from '../../hud/RedPoint'
import { FunctionUnLockType } from '../../tables'

export const dragonRedPoints: RedPointChecks = {
  [RedPoint.MODULE_BANGPAI_XIELONGFIGHT_FIGHT]: {
    gate: FunctionUnLockType.XIELONG,
    isOn() {
      const pool = GData.myMoLongDataPool
      return GData.myJunTuanDataPool.isJoinJunTuan && pool.triesOf('fight') > 0 && pool.restOf('fight') <= 0
    },
  },
}
