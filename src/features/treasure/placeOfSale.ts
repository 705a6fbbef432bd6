import { GData } from '../../core/GData'
import { GView } from '../../core/GView'
import type { Component } from '../../engine/ui'

/** The slot whose artifact was sold, if one of the lists of the house shows it: its silver flies from there. */
export function placeOfSale(): Component | undefined {
  if (GData.myTreasureDataPool.isAuto) return
  const list = ['TreasureGetChoosePanel', 'TreasureLibPanel'].find(name => GView.isShowUI(name))
  if (list) return GView.callUI(list, 'getListItem', GData.myTreasureDataPool.sellLibInfo.slot) as Component
}
