import type { Feature } from '../../app/Feature'
import { limitFundHub } from './limitFundHub'
import { limitFundRedPoints } from './limitFundRedPoints'
import { MyLimitFundDataPool } from './MyLimitFundDataPool'

declare module '../../core/GData' {
  interface PlayerPools {
    myLimitFundDataPool: MyLimitFundDataPool
  }
}

/** A fund that is bought once and pays for seven days: 限时基金. */
export const limitFund: Feature = {
  panels: { ActivityDaily: () => import('./panels') },
  pools: { myLimitFundDataPool: new MyLimitFundDataPool() },
  hub: limitFundHub,
  redPoints: limitFundRedPoints,
}
