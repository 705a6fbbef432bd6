import type { Feature } from '../../app/Feature'
import { MyBattleDataPool } from './MyBattleDataPool'
import { stageBattleHub } from './stageBattleHub'

declare module '../../core/GData' {
  interface PlayerPools {
    myBattleDataPool: MyBattleDataPool
  }
}

/** The hero's walk through a stage, unit by unit. It has no screen yet, and only stores what the server sends. */
export const stageBattle: Feature = {
  pools: { myBattleDataPool: new MyBattleDataPool() },
  hub: stageBattleHub,
}
