import type { Feature } from '../app/Feature'
import { MySettingDataPool } from '../platform/settings/MySettingDataPool'
import { MyBagInfoPool } from './MyBagInfoPool'
import { MyUserInfoPool } from './MyUserInfoPool'

declare module '../core/GData' {
  interface PlayerPools {
    myUserInfoPool: MyUserInfoPool
    myBagInfoPool: MyBagInfoPool
  }
}

const settings = new MySettingDataPool()

export const common: Feature = {
  pools: {
    myUserInfoPool: new MyUserInfoPool(),
    myBagInfoPool: new MyBagInfoPool(),
    mySettingInfoPool: settings,
    mySettingDataPool: settings,
  },
}
