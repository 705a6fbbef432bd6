/*
 * Registers the battle pass with its pool, message handlers and red dots, and with a panel module
 * that a dynamic import loads on demand.
 */
import type { Feature } from '../../app/Feature'
import { MyActivityPassDataPool } from './MyActivityPassDataPool'
import { passHub } from './passHub'
import { passRedPoints } from './passRedPoints'

declare module '../../core/GData' {
  interface PlayerPools {
    myActivityPassDataPool: MyActivityPassDataPool
  }
}

/** The battle pass: 战令. */
export const pass: Feature = {
  panels: { ActivityPass: () => import('./panels') },
  pools: { myActivityPassDataPool: new MyActivityPassDataPool() },
  hub: passHub,
  redPoints: passRedPoints,
}
