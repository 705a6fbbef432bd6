/*
 * Ties the servitor feature together: lazily imported panels, one data pool, message handlers and
 * red points.
 */
import type { Feature } from '../../app/Feature'
import { MyShiMoDataPool } from './MyShiMoDataPool'
import { shiMoHub } from './shiMoHub'
import { shiMoRedPoints } from './shiMoRedPoints'

/**
 * Declaration merging gives GData.myShiMoDataPool its type.
 */
declare module '../../core/GData' {
  interface PlayerPools {
    myShiMoDataPool: MyShiMoDataPool
  }
}

/** Servitors, who fight beside the hero: 精灵. */
export const shiMo: Feature = {
  panels: { ShiMo: () => import('./panels') },
  pools: { myShiMoDataPool: new MyShiMoDataPool() },
  hub: shiMoHub,
  redPoints: shiMoRedPoints,
}
