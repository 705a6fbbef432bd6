import type { SummonEquip } from '#gen/proto'
import { GData } from '../../core/GData'
import type { MyEquipData } from '../../net/MsgStructAdapter'
import { type AutoSummonSetting, loadSetting, proposedQuality, SaleWay } from './autoSummonSetting'

/** The row of `Auto` with the quality that is never sold. */
const keptQuality = 6

/** Which of the pieces that wait auto-summon leaves to the player: the first one, or -1. */
export function firstKept(pieces: MyEquipData[], told: SummonEquip[]): number {
  const setting = loadSetting()
  return pieces.findIndex((piece, at) => {
    const { is_auto, is_replace, battle_if_used } = told[at]!
    // Gifts, what he has worn and what he has summoned himself are his own affair.
    return !is_auto || !!is_replace || isWorthKeeping(piece, battle_if_used, setting)
  })
}

/** Good by the player's filters, of a quality that is never sold, or for a slot where he wears nothing. */
export function isWorthKeeping(piece: MyEquipData, gain: number, setting: Partial<AutoSummonSetting>) {
  const slot = GData.myBagInfoPool.getEquipStaticInfo(piece)!.equipType
  if (!GData.myUserInfoPool.getEquip(slot)) return true
  const best = GData.aaa.sAutoDataPool.getLine(keptQuality)!.param1[0]![0]!
  if (setting.iskeep && piece.quality >= best) return true
  if (piece.quality < (setting.equip_quality ?? proposedQuality().quality)) return false
  const conditions = [
    [setting.equip_attr1_1, setting.equip_attr1_2],
    [setting.equip_attr2_1, setting.equip_attr2_2],
  ].map(attributes => attributes.filter(id => id))
  const has = (id?: number) => piece.random_attr.some(attribute => attribute.id === id)
  const used = conditions.filter(attributes => attributes.length)
  if (used.length) return used.some(attributes => attributes.every(has))
  return gain >= 0 || setting.sellway_ui === SaleWay.FILTERED
}
