import { GData } from '../core/GData'
import { GEvent } from '../core/GEvent'
import { GFun } from '../core/GFun'
import { GLanguage } from '../core/GLanguage'
import { JumpType } from '../tables'
import * as attributes from './attributes'
import * as attributeTexts from './attributeTexts'
import { sendChatMsg } from './chat'
import * as unitFigures from './unitFigures'

/** Follows an item's source to its panel. False when there is no way, or when it is not open yet. */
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

/** On paper it is darker, on a dark part of it lighter: the style sheets say how much. */
const getQualityColor = (quality: number) => {
  const color = GData.aaa.sEquipQualityDataPool.getLine(quality)?.color
  return color ? `color-mix(in oklab, ${color}, var(--ink-tone, black) var(--ink-share, 0%))` : ''
}

const getQualityName = (quality: number) => GData.aaa.sEquipQualityDataPool.getLine(quality)?.name ?? ''

/** Players see every piece of equipment. */
const isEquipShow = () => true

/** A price in money, in the currency of the platform. */
function fromatPayPrice(price: number): string {
  const platform = GData.aaa.sPlatformDataPool.getLine(GLanguage.platform.operation_plat)
  return `${(platform?.money_type ?? 1) === 1 ? '￥' : '$'} ${price.toFixed(2)}`
}

/** The rules of the game that many screens share. */
export const CommonFunction = {
  ...attributes,
  ...attributeTexts,
  ...unitFigures,
  gotoFunction,
  getQualityColor,
  getQualityName,
  isEquipShow,
  fromatPayPrice,
  sendChatMsg,
}
