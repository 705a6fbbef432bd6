import { GData } from '../core/GData'
import { GEvent } from '../core/GEvent'
import { GFun } from '../core/GFun'
import { GLanguage } from '../core/GLanguage'
import { JumpType } from '../tables'
import * as attributes from './attributes'
import * as attributeTexts from './attributeTexts'
import { sendChatMsg } from './chat'
import * as unitFigures from './unitFigures'

/** Opens the panel of an item's source. Returns false if there is none or it is locked. */
function gotoFunction(jump: JumpType, getway: number): boolean {
  const source = jump === JumpType.OPEN_PANEL && GData.aaa.sGetwayDataPool.getLine(getway)
  if (!source) return false
  const { unlockld, value } = source
  const user = GData.myUserInfoPool
  if (unlockld !== -1 && !user.getFunctionUnlock(unlockld)) {
    GFun.showMessage(user.getFunctionUnlockTips(unlockld))
    return false
  }
  GEvent.dispatch('EVENT_OPEN_PANEL', value)
  return true
}

/** The style sheets darken the colour on paper and lighten it on dark ground. */
const getQualityColor = (quality: number) => {
  const color = GData.aaa.sEquipQualityDataPool.getLine(quality)?.color
  return color ? `color-mix(in oklab, ${color}, var(--ink-tone, black) var(--ink-share, 0%))` : ''
}

const getQualityName = (quality: number) => GData.aaa.sEquipQualityDataPool.getLine(quality)?.name ?? ''

/** Every piece of equipment is visible. */
const isEquipShow = () => true

/** Formats a price in the currency of the platform. */
function fromatPayPrice(price: number): string {
  const platform = GData.aaa.sPlatformDataPool.getLine(GLanguage.platform.operation_plat)
  return `${(platform?.money_type ?? 1) === 1 ? '￥' : '$'} ${price.toFixed(2)}`
}

/** Helpers that many screens share. */
export const CommonFunction = {
  ...attributes,
  ...attributeTexts,
  ...unitFigures,
  gotoFunction,
  getQualityColor,
  getQualityName,
  isEquipShow,
  fromatPayPrice,
  /** Returns whether it was sent. */
  sendChatMsg: (...message: Parameters<typeof sendChatMsg>) => !!sendChatMsg(...message)?.isTaken,
}
