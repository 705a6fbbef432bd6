/*
 * Bundles the sign-in's pool, answer handler, red-point check and panels for the app; the panels
 * are imported only when their function is called.
 */
import type { Feature } from '../../app/Feature'
import { MyMiniSignDataPool } from './MyMiniSignDataPool'
import { miniSignHub } from './miniSignHub'
import { miniSignRedPoints } from './miniSignRedPoints'

/**
 * Only a type: the instance is created under the same key in `pools` below.
 */
declare module '../../core/GData' {
  interface PlayerPools {
    myMiniSignDataPool: MyMiniSignDataPool
  }
}

/** Seven days with a gift each: 七日签到. */
export const miniSign: Feature = {
  panels: { ActivityPass: () => import('./panels') },
  pools: { myMiniSignDataPool: new MyMiniSignDataPool() },
  hub: miniSignHub,
  redPoints: miniSignRedPoints,
}
