/*
 * Bundles the legion's windows, data pool, message handlers and red dots for the app. The windows
 * are loaded by a dynamic import when `JunTuan` is called.
 */
import type { Feature } from '../../app/Feature'
import { legionHub } from './legionHub'
import { legionRedPoints } from './legionRedPoints'
import { MyJunTuanDataPool } from './MyJunTuanDataPool'

/**
 * Gives `GData.myJunTuanDataPool` its type; the object itself comes from `pools` below.
 */
declare module '../../core/GData' {
  interface PlayerPools {
    myJunTuanDataPool: MyJunTuanDataPool
  }
}

export const legion: Feature = {
  panels: { JunTuan: () => import('./panels') },
  pools: { myJunTuanDataPool: new MyJunTuanDataPool() },
  hub: legionHub,
  redPoints: legionRedPoints,
}
