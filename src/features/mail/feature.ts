/*
 * Puts together the mail feature: the pool, message handlers and red dots exist as soon as this is
 * loaded, while the panels are imported on demand.
 */
import type { Feature } from '../../app/Feature'
import { MyMailDataPool } from './MyMailDataPool'
import { mailHub } from './mailHub'
import { mailRedPoints } from './mailRedPoints'

declare module '../../core/GData' {
  interface PlayerPools {
    /**
     * The name must match the key under pools below.
     */
    myMailDataPool: MyMailDataPool
  }
}

export const mail: Feature = {
  panels: { Mail: () => import('./panels') },
  pools: { myMailDataPool: new MyMailDataPool() },
  hub: mailHub,
  redPoints: mailRedPoints,
}
