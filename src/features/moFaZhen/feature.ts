/*
 * Bundles the circle's lazily loaded module and panels with its data pool, message handlers and
 * red points into one `Feature` value.
 */
import type { Feature } from '../../app/Feature'
import { MyMoFaZhenDataPool } from './MyMoFaZhenDataPool'
import { moFaZhenHub } from './moFaZhenHub'
import { moFaZhenRedPoints } from './moFaZhenRedPoints'

/**
 * Gives `GData.myMoFaZhenDataPool` its type; the instance is created in `pools` below.
 */
declare module '../../core/GData' {
  interface PlayerPools {
    myMoFaZhenDataPool: MyMoFaZhenDataPool
  }
}

/** The summoning circle and its pieces of equipment: 魔法阵. */
export const moFaZhen: Feature = {
  modules: { MoFaZhen: () => import('./MoFaZhen') },
  panels: { MoFaZhen: () => import('./panels') },
  pools: { myMoFaZhenDataPool: new MyMoFaZhenDataPool() },
  hub: moFaZhenHub,
  redPoints: moFaZhenRedPoints,
}
