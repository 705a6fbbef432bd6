import type { Feature } from '../../app/Feature'
import { MyFaceBookDataPool } from './MyFaceBookDataPool'

declare module '../../core/GData' {
  interface PlayerPools {
    myFaceBookDataPool: MyFaceBookDataPool
  }
}

export const faceBook: Feature = {
  panels: { FaceBook: () => import('./panels') },
  pools: { myFaceBookDataPool: new MyFaceBookDataPool() },
}
