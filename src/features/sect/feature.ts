import type { Feature } from '../../app/Feature'
import { MySectDataPool } from './MySectDataPool'
import { sectHub } from './sectHub'
import { sectRedPoints } from './sectRedPoints'

declare module '../../core/GData' {
  interface PlayerPools {
    mySectDataPool: MySectDataPool
  }
}

/** The choice of a sect, the hero's way of fighting: 流派选择. */
export const sect: Feature = {
  panels: { ActivityDaily: () => import('./panels') },
  pools: { mySectDataPool: new MySectDataPool() },
  hub: sectHub,
  redPoints: sectRedPoints,
}
