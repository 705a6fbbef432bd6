import type { Feature } from '../../app/Feature'
import { forestBoxHub } from './forestBoxHub'
import { forestBoxRedPoints } from './forestBoxRedPoints'
import { MyForestBoxDataPool } from './MyForestBoxDataPool'

declare module '../../core/GData' {
  interface PlayerPools {
    myForestBoxDataPool: MyForestBoxDataPool
  }
}

/** Twelve boxes in a clearing of the forest. The player chooses the content of four. */
export const forestBox: Feature = {
  panels: { ActForestBox: () => import('./panels') },
  pools: { myForestBoxDataPool: new MyForestBoxDataPool() },
  hub: forestBoxHub,
  redPoints: forestBoxRedPoints,
}
