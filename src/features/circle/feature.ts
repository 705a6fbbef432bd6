/*
 * Registers one data pool with its hub and adds the pool's type to `PlayerPools`; it brings no
 * panels.
 */
import type { Feature } from '../../app/Feature'
import { circleHub } from './circleHub'
import { MyMoFaZhenDataPool } from './MyMoFaZhenDataPool'

declare module '../../core/GData' {
  interface PlayerPools {
    myMoFaZhenDataPool: MyMoFaZhenDataPool
  }
}

export const circle: Feature = {
  pools: { myMoFaZhenDataPool: new MyMoFaZhenDataPool() },
  hub: circleHub,
}
