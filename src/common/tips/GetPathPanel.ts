/*
 * Shows an item with its name in the colour of its quality, and below it the sources listed in the
 * item's static info, without those that are still locked.
 */
import { GetPathPanelUI } from '#gen/ui/Common'
import { GData } from '../../core/GData'
import { GLog } from '../../core/GLog'
import { PanelBase } from '../../core/PanelBase'
import type { MyItemData } from '../../tables'
import { CommonFunction } from '../CommonFunction'
import { IconSize } from '../icons/IconItem'

/** Leaves out sources that are still locked. */
function openSources(ids: readonly number[]) {
  const { sGetwayDataPool } = GData.aaa
  // A gate of -1 means the source has no lock, so the player's unlock state is not asked.
  const isOpen = (gate: number) => gate === -1 || GData.myUserInfoPool.getFunctionUnlock(gate)
  // Ids without a row are dropped first, because the lock filter destructures the row and would
  // throw on null.
  return ids
    .map(id => sGetwayDataPool.getLine(id))
    .filter(source => source !== null)
    .filter(({ unlockld }) => isOpen(unlockld))
}

/** The sources of an item. */
export class GetPathPanel extends PanelBase<GetPathPanelUI> {
  static view = GetPathPanelUI

  override beforeAdd(item: MyItemData) {
    GLog.logD('获取途径', item)
    const info = GData.myBagInfoPool.getItemStaticInfo(item)
    const { nd_item, lbl_name, ls_item } = this.baseui
    nd_item.setInfo(item, IconSize.SIZE100, false)
    lbl_name.markup = info?.name ?? ''
    lbl_name.color = CommonFunction.getQualityColor(info?.quality ?? 0)
    ls_item.show(openSources(info?.getway ?? []), (row, source) => row.setInfo(source))
    ls_item.scrollTo(0)
  }
}
