/*
 * Bundles the player's shared pools, the message hub and the lazily loaded Common module into one
 * feature. The declaration below adds three of the pools to the types of GData. Importing it also
 * installs the attribute formatter in UiKitTool.
 */
import type { Feature } from '../app/Feature'
import { UiKitTool } from '../core/UiKitTool'
import { MySettingDataPool } from '../platform/settings/MySettingDataPool'
import { fromatAttrValue } from './attributeTexts'
import { MyBagInfoPool } from './MyBagInfoPool'
import { MyPanelDataPool } from './MyPanelDataPool'
import { MyUserInfoPool } from './MyUserInfoPool'
import { userHub } from './userHub'

declare module '../core/GData' {
  interface PlayerPools {
    myUserInfoPool: MyUserInfoPool
    myBagInfoPool: MyBagInfoPool
    myPanelDataPool: MyPanelDataPool
  }
}

/**
 * One object under two keys, so both names share the same settings.
 */
const settings = new MySettingDataPool()
UiKitTool.formatAttrValue = fromatAttrValue

export const common: Feature = {
  modules: { Common: () => import('./Common') },
  pools: {
    myUserInfoPool: new MyUserInfoPool(),
    myBagInfoPool: new MyBagInfoPool(),
    myPanelDataPool: new MyPanelDataPool(),
    mySettingInfoPool: settings,
    mySettingDataPool: settings,
  },
  hub: userHub,
}
