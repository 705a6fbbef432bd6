/*
 * Registers the pool and the hub at once, but loads the panels only on demand.
 */
import type { Feature } from '../../app/Feature'
import { gemHub } from './gemHub'
import { MyGemDataPool } from './MyGemDataPool'

/**
 * Gives `GData.myGemDataPool` its type.
 */
declare module '../../core/GData' {
  interface PlayerPools {
    myGemDataPool: MyGemDataPool
  }
}

export const gem: Feature = {
  panels: { Gem: () => import('./panels') },
  pools: { myGemDataPool: new MyGemDataPool() },
  hub: gemHub,
}
