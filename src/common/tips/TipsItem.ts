import { TipsItemUI } from '#gen/ui/Common'
import { GData } from '../../core/GData'
import { PanelBase } from '../../core/PanelBase'
import { fillTemplate } from '../../engine/ui'
import { gemGrades, type MyItemData } from '../../tables'
import { CommonFunction } from '../CommonFunction'
import { IconSize } from '../icons/IconItem'
import type { ItemStaticInfo } from '../itemInfo'

/** Gems have no name of their own and are named by their level. */
const nameOf = ({ name, level }: ItemStaticInfo) =>
  name || fillTemplate('{grade}宝石', { grade: gemGrades[level! - 1] ?? '' })

/** The tip of counted items, and of all item classes without a tip of their own. */
export class TipsItem extends PanelBase<TipsItemUI> {
  static view = TipsItemUI

  override addListeners() {
    this.onTap(this.baseui, this.removeSelf)
  }

  override beforeAdd(item: MyItemData) {
    const info = GData.myBagInfoPool.getItemStaticInfo(item)
    const { nd_item, lbl_name, lbl_desc } = this.baseui
    nd_item.setInfo(item, IconSize.SIZE100, true, false)
    nd_item.visible = !!info?.icon
    lbl_name.markup = info ? nameOf(info) : ''
    lbl_name.color = CommonFunction.getQualityColor(info?.quality ?? 0)
    lbl_desc.markup = info?.desc ?? ''
    // For some classes the description only repeats the name.
    lbl_desc.visible = !!info?.desc && info.desc !== info.name
    lbl_desc.element.scrollTop = 0
  }
}
