import type { Feature } from '../../app/Feature'
import { arenaHub } from './arenaHub'
import { arenaRedPoints } from './arenaRedPoints'
import { MyCrossDataPool } from './MyCrossDataPool'
import { MyJJCDataPool } from './MyJJCDataPool'
import { MyLegendaryJJCDataPool } from './MyLegendaryJJCDataPool'

declare module '../../core/GData' {
  interface PlayerPools {
    myJJCDataPool: MyJJCDataPool
    myLegendaryJJCDataPool: MyLegendaryJJCDataPool
    myCrossDataPool: MyCrossDataPool
  }
}

/** The arena of a single server and the one that several servers share. Both use the same screens. */
export const arena: Feature = {
  panels: { JJC: () => import('./jjcPanels'), LegendaryJJC: () => import('./legendaryPanels') },
  pools: {
    myJJCDataPool: new MyJJCDataPool(),
    myLegendaryJJCDataPool: new MyLegendaryJJCDataPool(),
    myCrossDataPool: new MyCrossDataPool(),
  },
  hub: arenaHub,
  redPoints: arenaRedPoints,
}
