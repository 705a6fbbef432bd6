/*
 * Describes the raw stone feature to the app. The pool exists as soon as this module loads, while
 * the panels are imported only on demand.
 */
import type { Feature } from '../../app/Feature'
import { MyYuanShiDataPool } from './MyYuanShiDataPool'
import { yuanShiHub } from './yuanShiHub'
import { yuanShiRedPoints } from './yuanShiRedPoints'

/**
 * Adds only the type; the instance is the one under `pools` below.
 */
declare module '../../core/GData' {
  interface PlayerPools {
    myYuanShiDataPool: MyYuanShiDataPool
  }
}

/** Raw stones, which are opened for gems: 原石. */
export const yuanShi: Feature = {
  panels: { YuanShi: () => import('./panels') },
  pools: { myYuanShiDataPool: new MyYuanShiDataPool() },
  hub: yuanShiHub,
  redPoints: yuanShiRedPoints,
}
