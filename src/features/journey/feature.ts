/*
 * Registers the feature's panel, player pool, answer handler and red point. The panel code is
 * imported only on demand, while the single pool instance is created when this module loads.
 */
import type { Feature } from '../../app/Feature'
import { GData } from '../../core/GData'
import { RedPoint } from '../../hud/RedPoint'
import { FunctionUnLockType } from '../../tables'
import { journeyHub } from './journeyHub'
import { MyJourneyDataPool } from './MyJourneyDataPool'

declare module '../../core/GData' {
  interface PlayerPools {
    myJourneyDataPool: MyJourneyDataPool
  }
}

/** A preview of all features, with a gift for each unlocked one: 星环之路. */
export const journey: Feature = {
  panels: { ActZRZL: () => import('./panels') },
  pools: { myJourneyDataPool: new MyJourneyDataPool() },
  hub: journeyHub,
  redPoints: {
    [RedPoint.MODULE_ACTZRZL_ENTRY]: {
      gate: FunctionUnLockType.ZRZL,
      // A function, so that each check reads the pool's present claims and unlocks.
      isOn: () => GData.myJourneyDataPool.hasFuncReward(),
    },
  },
}
