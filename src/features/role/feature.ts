import type { Feature } from '../../app/Feature'
import { MyRoleDataPool } from './MyRoleDataPool'
import { roleHub } from './roleHub'
import { roleRedPoints } from './roleRedPoints'

declare module '../../core/GData' {
  interface PlayerPools {
    myRoleDataPool: MyRoleDataPool
  }
}

/** The hero's attributes and looks, and the view of other players: 属性、幻化. */
export const role: Feature = {
  panels: { Role: () => import('./panels') },
  pools: { myRoleDataPool: new MyRoleDataPool() },
  hub: roleHub,
  redPoints: roleRedPoints,
}
