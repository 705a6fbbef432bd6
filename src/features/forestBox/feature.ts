import type { Feature } from '../../app/Feature'
import { forestBoxHub } from './forestBoxHub'
import { forestBoxRedPoints } from './forestBoxRedPoints'
import { MyForestBoxDataPool } from './MyForestBoxDataPool'

declare module '../../core/GData' {
  interface PlayerPools {
    myForestBoxDataPool: MyForestBoxDataPool
  }
}

/** Twelve boxes in a clearing of the forest, four of which hold what the player has wished for. */
export const forestBox: Feature = {
  panels: { ActForestBox: () => import('./panels') },
  pools: { myForestBoxDataPool: new MyForestBoxDataPool() },
  hub: forestBoxHub,
  redPoints: forestBoxRedPoints,
}
