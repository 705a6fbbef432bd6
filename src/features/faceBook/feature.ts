import type { Feature } from '../../app/Feature'
import { MyFaceBookDataPool } from './MyFaceBookDataPool'

declare module '../../core/GData' {
  interface PlayerPools {
    myFaceBookDataPool: MyFaceBookDataPool
  }
}

export const faceBook: Feature = {
  modules: { FaceBook: () => import('./FaceBook') },
  pools: { myFaceBookDataPool: new MyFaceBookDataPool() },
}
