/*
 * Ties the panel, pool, message handlers and red dots of the first-week events together. The
 * panel's code loads on demand, but the pool is created at once.
 */
import type { Feature } from '../../app/Feature'
import { MyActivityDataPool } from './MyActivityDataPool'
import { newServerHub } from './newServerHub'
import { newServerRedPoints } from './newServerRedPoints'

declare module '../../core/GData' {
  interface PlayerPools {
    myActivityDataPool: MyActivityDataPool
  }
}

/** The events of a hero's first seven days: 新服活动. */
export const newServer: Feature = {
  panels: { ActivityXFHD: () => import('./panels') },
  pools: { myActivityDataPool: new MyActivityDataPool() },
  hub: newServerHub,
  redPoints: newServerRedPoints,
}
