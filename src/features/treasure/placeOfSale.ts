import { GData } from '../../core/GData'
import { GView } from '../../core/GView'
import type { Component } from '../../engine/ui'

/** The slot whose artifact was sold, if a list of the house is open. The silver of the sale flies from there. */
export function placeOfSale(): Component | undefined {
  if (GData.myTreasureDataPool.isAuto) return
  const list = ['TreasureGetChoosePanel', 'TreasureLibPanel'].find(name => GView.isShowUI(name))
  if (list) return GView.callUI(list, 'getListItem', GData.myTreasureDataPool.sellLibInfo.slot) as Component
}
