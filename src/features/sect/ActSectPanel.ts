/*
 * Lets the player page through the sects and choose one. The page of `c1` is the only selection:
 * it is an index into the sect table, and the texts, rewards and request all follow from it.
 * Turning the page, new sect data or a changed attribute leads to a full `refresh`.
 */
import { ActSectPanelUI } from '#gen/ui/ActivityDaily'
import { CommonFunction } from '../../common/CommonFunction'
import { GData } from '../../core/GData'
import { PanelBase } from '../../core/PanelBase'
import { GRedPoint } from '../../hud/GRedPoint'
import { RedPoint } from '../../hud/RedPoint'
import { SectProxy } from './SectProxy'

/** Icons of the sects, in the order of their table. */
const signs = ['lianji', 'fanji', 'baoji', 'jiyun', 'shanbi', 'xixue']

/** Pages of `c2`. */
enum State {
  /**
   * The hero's attribute is still too low for the sect shown.
   */
  AHEAD,
  OPEN,
  /**
   * The player has a sect, though not necessarily the one shown.
   */
  CHOSEN,
}

/** The six sects, each a way of fighting. The player may choose one if the hero's attribute for it is high enough. */
export class ActSectPanel extends PanelBase<ActSectPanelUI> {
  static view = ActSectPanelUI

  override addListeners() {
    const { btn_close, btn_confin, c1 } = this.baseui
    this.onTap(btn_close, this.removeSelf)
    this.onTap(btn_confin, () => SectProxy.reqSect(this.row.id))
    this.onChange(c1, this.refresh)
    for (const event of ['EVENT_RECEIVE_SECTDATA', 'EVENT_ROLE_ATTR_UPDATE'] as const)
      this.onEvent(event, this.refresh)
  }

  override beforeAdd() {
    this.baseui.c1.page = 0
    this.refresh()
  }

  private get row() {
    // `c1` must not have more pages than the table has rows, as the row is taken for granted.
    return GData.mySectDataPool.sectGiftDatas[this.baseui.c1.page]!
  }

  private get buttons() {
    const { btn_s0, btn_s1, btn_s2, btn_s3, btn_s4, btn_s5 } = this.baseui
    // The order must match the table and `signs`, since `refresh` pairs them by index.
    return [btn_s0, btn_s1, btn_s2, btn_s3, btn_s4, btn_s5]
  }

  private refresh() {
    const { c2, lbl_name, ls_desc, ls_item, lbl_target, lbl_cur } = this.baseui
    const pool = GData.mySectDataPool
    for (const [index, row] of pool.sectGiftDatas.entries()) {
      const button = this.buttons[index]!
      button.icon = `ui://ActivityDaily/btn_${signs[index]}`
      button.title = GData.aaa.sBasicAttributeDataPool.getLine(row.attr)!.short_name
      // Once a sect is chosen no button keeps its mark, however high the attributes are.
      button.img_red.visible = !pool.isChosen && pool.isOpen(row)
    }
    const { row } = this
    const { name, desc, reward, attr, param } = row
    lbl_name.setVar('value', name).flushVars()
    ls_desc.show(desc, (line, text) => line.setInfo(text))
    ls_item.show(reward, (icon, item) => icon.setInfo(item))
    lbl_target.setVar('value', CommonFunction.fromatAttrValue({ id: attr, value: param }, 0)).flushVars()
    const value = CommonFunction.fromatAttrValue(GData.myUserInfoPool.getAttr(attr))
    lbl_cur.setVar('name', name).setVar('value', value).flushVars()
    // A choice outranks the attribute, so after it every page shows `CHOSEN`, including those of
    // sects the hero could have joined.
    c2.page = pool.isChosen ? State.CHOSEN : pool.isOpen(row) ? State.OPEN : State.AHEAD
    GRedPoint.check(RedPoint.MODULE_ACTSECT)
  }
}
