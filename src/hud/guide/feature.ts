/*
 * Registers the tutorial: the module loads on demand, but its pool exists from the start.
 */
import type { Feature } from '../../app/Feature'
import { MyGuideDataPool } from './MyGuideDataPool'

declare module '../../core/GData' {
  interface PlayerPools {
    myGuideDataPool: MyGuideDataPool
  }
}

export const guide: Feature = {
  modules: { Guide: () => import('./Guide') },
  pools: { myGuideDataPool: new MyGuideDataPool() },
}
