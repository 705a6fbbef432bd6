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

/** The arena of one server and that of several: the same screens about other players. */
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
