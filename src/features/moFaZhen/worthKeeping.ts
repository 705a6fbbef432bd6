import type { SummonEquip } from '#gen/proto'
import { GData } from '../../core/GData'
import type { MyEquipData } from '../../net/MsgStructAdapter'
import { type AutoSummonSetting, loadSetting, proposedQuality, SaleWay } from './autoSummonSetting'

/** The row of `Auto` with the quality that is never sold. */
const keptQuality = 6

/**
 * Index of the first waiting piece that auto-summon leaves to the player, or -1. After auto-summon has stopped, it
 * sells only pieces that would make the hero weaker, and none on a device that doesn't know the player's filters.
 */
export function firstKept(pieces: MyEquipData[], told: SummonEquip[], isRunning: boolean): number {
  const setting = loadSetting()
  const knowsFilters = Object.keys(setting).length > 0
  return pieces.findIndex((piece, at) => {
    const { is_auto, is_replace, battle_if_used: gain } = told[at]!
    // The player decides about gifts, replaced equipment and pieces that he has summoned by hand.
    if (!is_auto || is_replace) return true
    if (!isRunning && (gain >= 0 || !knowsFilters)) return true
    return isWorthKeeping(piece, gain, setting)
  })
}

/** Whether the piece passes the player's filters, has a quality that is never sold, or fills an empty slot. */
export function isWorthKeeping(piece: MyEquipData, gain: number, setting: Partial<AutoSummonSetting>) {
  const slot = GData.myBagInfoPool.getEquipStaticInfo(piece)!.equipType
  if (!GData.myUserInfoPool.getEquip(slot)) return true
  const best = GData.aaa.sAutoDataPool.getLine(keptQuality)!.param1[0]![0]!
  if (setting.iskeep && piece.quality >= best) return true
  const isPlain = piece.quality < (setting.equip_quality ?? proposedQuality().quality)
  // The proposed quality rises by itself, so it must not cause the sale of pieces that make the hero stronger.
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
