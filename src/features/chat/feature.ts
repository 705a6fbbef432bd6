/*
 * Registers the chat's panels, pool and hub, and adds the pool to `PlayerPools` so that
 * `GData.myChatDataPool` is typed.
 */
import type { Feature } from '../../app/Feature'
import { chatHub } from './chatHub'
import { MyChatDataPool } from './MyChatDataPool'

declare module '../../core/GData' {
  interface PlayerPools {
    myChatDataPool: MyChatDataPool
  }
}

export const chat: Feature = {
  panels: { Chat: () => import('./panels') },
  pools: { myChatDataPool: new MyChatDataPool() },
  hub: chatHub,
}
