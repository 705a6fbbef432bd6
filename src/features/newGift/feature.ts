/*
 * Bundles the offer's lazily loaded panel, its data pool and its message handler into one
 * `Feature` value.
 */
import type { Feature } from '../../app/Feature'
import { MyNewGiftDataPool } from './MyNewGiftDataPool'
import { newGiftHub } from './newGiftHub'

declare module '../../core/GData' {
  interface PlayerPools {
    myNewGiftDataPool: MyNewGiftDataPool
  }
}

/** Packs for new players: 新手礼包. */
export const newGift: Feature = {
  panels: { ActivityDaily: () => import('./panels') },
  pools: { myNewGiftDataPool: new MyNewGiftDataPool() },
  hub: newGiftHub,
}
