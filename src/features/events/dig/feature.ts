import type { Feature } from '../../../app/Feature'
import { MyActDigDataPool } from './MyActDigDataPool'

declare module '../../../core/GData' {
  interface PlayerPools {
    myActDigDataPool: MyActDigDataPool
  }
}

/** Digging for the treasures of old kings. */
export const dig: Feature = {
  panels: { ActDig: () => import('./panels') },
  pools: { myActDigDataPool: new MyActDigDataPool() },
}
