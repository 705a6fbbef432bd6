/*
 * Describes the store to the app: data pool, message handlers and red points exist from the start,
 * while the panels are imported only when needed.
 */
import type { Feature } from '../../app/Feature'
import { MyStoreDataPool } from './MyStoreDataPool'
import { storeHub } from './storeHub'
import { storeRedPoints } from './storeRedPoints'

declare module '../../core/GData' {
  interface PlayerPools {
    myStoreDataPool: MyStoreDataPool
  }
}

export const store: Feature = {
  panels: { Store: () => import('./panels') },
  pools: { myStoreDataPool: new MyStoreDataPool() },
  hub: storeHub,
  redPoints: storeRedPoints,
}
