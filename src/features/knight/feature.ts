import type { Feature } from '../../app/Feature'
import { knightRedPoints } from './knightRedPoints'
import { MyActKnightDataPool } from './MyActKnightDataPool'

declare module '../../core/GData' {
  interface PlayerPools {
    myActKnightDataPool: MyActKnightDataPool
  }
}

/** The ranks of knighthood and the tasks between them: 荣耀之路. */
export const knight: Feature = {
  panels: { ActKnight: () => import('./panels') },
  pools: { myActKnightDataPool: new MyActKnightDataPool() },
  redPoints: knightRedPoints,
}
