import type { Feature } from '../../app/Feature'
import { MyFaceBookDataPool } from './MyFaceBookDataPool'

declare module '../../core/GData' {
  interface PlayerPools {
    myFaceBookDataPool: MyFaceBookDataPool
  }
}

/** Rewards for sharing the game with others: 分享有礼. */
export const faceBook: Feature = {
  panels: { FaceBook: () => import('./panels') },
  pools: { myFaceBookDataPool: new MyFaceBookDataPool() },
}
