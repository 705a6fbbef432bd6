/*
 * Shows another player's runes as one main icon and a list, with two attribute lists below.
 * runesOf reads the runes from the data block that the caller passes in, and showRune draws both
 * the main icon and the cells.
 */
import type { Attr, RoleOfflineData } from '#gen/proto'
import { RoleOtherFuShiPanelUI } from '#gen/ui/Role'
import type { IconFuShi } from '../../common/icons/IconFuShi'
import { RuneLook } from '../../common/icons/runeStates'
import type { Attr1Comp } from '../../common/tips/rows/Attr1Comp'
import { PanelBase } from '../../core/PanelBase'
import type { List } from '../../engine/ui'
import { MsgStructAdapter } from '../../net/MsgStructAdapter'
import { runesOf } from './otherFeatures'

function showRune(icon: IconFuShi, rune?: ReturnType<typeof runesOf>[number]) {
  icon.setJiHuStatus(RuneLook.OWNED)
  icon.showName(true)
  // A missing rune and one with id 0 both give an empty icon.
  icon.setInfo(rune?.id ? rune : null)
}

const showAll = (list: List<Attr1Comp>, attributes: Attr[]) =>
  list.show(MsgStructAdapter.getMyAttrDatas(attributes), (row, attribute) => row.setInfo(attribute))

/** Another player's runes, and the attributes from the runes and their bonds. */
export class RoleOtherFuShiPanel extends PanelBase<RoleOtherFuShiPanelUI> {
  static view = RoleOtherFuShiPanelUI

  override beforeAdd(block: RoleOfflineData) {
    const { c1, nd_fushi, ls_fushi, ls_attr, ls_attrall } = this.baseui
    const runes = runesOf(block)
    c1.page = runes.length ? 1 : 0
    // The first rune also appears in the list. Without runes this passes undefined, which clears
    // the icon.
    showRune(nd_fushi, runes[0])
    ls_fushi.show(runes, showRune)
    showAll(ls_attr, block.attr_base)
    showAll(ls_attrall, block.attr_addon)
  }
}
