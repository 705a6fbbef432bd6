import type { SummonEquip } from '#gen/proto'
import { GData } from '../../core/GData'
import type { MyEquipData } from '../../net/MsgStructAdapter'
import { type AutoSummonSetting, loadSetting, proposedQuality, SaleWay } from './autoSummonSetting'

/** The row of `Auto` with the quality that is never sold. */
const keptQuality = 6

/**
 * Which of the pieces that wait auto-summon leaves to the player: the first one, or -1. Once it has stopped, it clears
 * away only what would make him weaker, and nothing on a device that does not know his filters.
 */
export function firstKept(pieces: MyEquipData[], told: SummonEquip[], isRunning: boolean): number {
  const setting = loadSetting()
  const knowsFilters = Object.keys(setting).length > 0
  return pieces.findIndex((piece, at) => {
    const { is_auto, is_replace, battle_if_used: gain } = told[at]!
    // Gifts, what he has worn and what he has summoned himself are his own affair.
    if (!is_auto || is_replace) return true
    if (!isRunning && (gain >= 0 || !knowsFilters)) return true
    return isWorthKeeping(piece, gain, setting)
  })
}

/** Good by the player's filters, of a quality that is never sold, or for a slot where he wears nothing. */
export function isWorthKeeping(piece: MyEquipData, gain: number, setting: Partial<AutoSummonSetting>) {
  const slot = GData.myBagInfoPool.getEquipStaticInfo(piece)!.equipType
  if (!GData.myUserInfoPool.getEquip(slot)) return true
  const best = GData.aaa.sAutoDataPool.getLine(keptQuality)!.param1[0]![0]!
  if (setting.iskeep && piece.quality >= best) return true
  const isPlain = piece.quality < (setting.equip_quality ?? proposedQuality().quality)
  // A quality that is only proposed rises by itself, past pieces that he can use.
  if (isPlain && (setting.equip_quality !== undefined || gain <= 0)) return false
  const conditions = [
    [setting.equip_attr1_1, setting.equip_attr1_2],
    [setting.equip_attr2_1, setting.equip_attr2_2],
  ].map(attributes => attributes.filter(id => id))
  const has = (id?: number) => piece.random_attr.some(attribute => attribute.id === id)
  const used = conditions.filter(attributes => attributes.length)
  if (used.length) return used.some(attributes => attributes.every(has))
  return gain >= 0 || setting.sellway_ui === SaleWay.FILTERED
}
