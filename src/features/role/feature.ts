import type { Feature } from '../../app/Feature'
import { MyRoleDataPool } from './MyRoleDataPool'
import { roleHub } from './roleHub'

declare module '../../core/GData' {
  interface PlayerPools {
    myRoleDataPool: MyRoleDataPool
  }
}

export const role: Feature = {
  pools: { myRoleDataPool: new MyRoleDataPool() },
  hub: roleHub,
}
