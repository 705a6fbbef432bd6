/*
 * Joins the quest pool, message handlers, red points and panels into one feature; the panels are
 * imported only when their function is called.
 */
import type { Feature } from '../../app/Feature'
import { MyTaskDataPool } from './MyTaskDataPool'
import { taskHub } from './taskHub'
import { taskRedPoints } from './taskRedPoints'

declare module '../../core/GData' {
  interface PlayerPools {
    myTaskDataPool: MyTaskDataPool
  }
}

export const task: Feature = {
  panels: { Task: () => import('./panels') },
  pools: { myTaskDataPool: new MyTaskDataPool() },
  hub: taskHub,
  redPoints: taskRedPoints,
}
