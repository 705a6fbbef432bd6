/*
 * Registers the theme's panel, pool, message handlers and red points; the panel's code is imported
 * only when it is asked for.
 */
import type { Feature } from '../../../app/Feature'
import { MyActivityCircleDataPool } from './MyActivityCircleDataPool'
import { themeHub } from './themeHub'
import { themeRedPoints } from './themeRedPoints'

/**
 * Gives `GData.myActivityCircleDataPool` its type; the instance itself is created below.
 */
declare module '../../../core/GData' {
  interface PlayerPools {
    myActivityCircleDataPool: MyActivityCircleDataPool
  }
}

/** The theme of the week. */
export const theme: Feature = {
  panels: { ActivityCircle: () => import('./panels') },
  pools: { myActivityCircleDataPool: new MyActivityCircleDataPool() },
  hub: themeHub,
  redPoints: themeRedPoints,
}
