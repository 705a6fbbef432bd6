import type { Feature } from '../../app/Feature'
import { MyMoFaZhenDataPool } from './MyMoFaZhenDataPool'
import { moFaZhenHub } from './moFaZhenHub'

declare module '../../core/GData' {
  interface PlayerPools {
    myMoFaZhenDataPool: MyMoFaZhenDataPool
  }
}

export const moFaZhen: Feature = {
  modules: { MoFaZhen: () => import('./MoFaZhen') },
  pools: { myMoFaZhenDataPool: new MyMoFaZhenDataPool() },
  hub: moFaZhenHub,
}
