import type { Feature } from '../../app/Feature'
import { MyFYYWDataPool } from './MyFYYWDataPool'
import { sealHub } from './sealHub'
import { sealRedPoints } from './sealRedPoints'

declare module '../../core/GData' {
  interface PlayerPools {
    myFYYWDataPool: MyFYYWDataPool
  }
}

/** The seal trial, with its floors full of minions: 封印魔王. */
export const seal: Feature = {
  panels: { FYYW: () => import('./panels') },
  pools: { myFYYWDataPool: new MyFYYWDataPool() },
  hub: sealHub,
  redPoints: sealRedPoints,
}
