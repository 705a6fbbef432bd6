import type { Feature } from '../../app/Feature'
import { MyBattleDataPool } from './MyBattleDataPool'
import { stageBattleHub } from './stageBattleHub'

declare module '../../core/GData' {
  interface PlayerPools {
    myBattleDataPool: MyBattleDataPool
  }
}

/** The walk through a stage, unit by unit. It has no screen yet: its state is kept as the server tells it. */
export const stageBattle: Feature = {
  pools: { myBattleDataPool: new MyBattleDataPool() },
  hub: stageBattleHub,
}
