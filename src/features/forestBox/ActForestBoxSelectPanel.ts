/*
 * Lets the player pick one option for a box and sends the choice to the server. Opening the panel
 * stores the box and selects its first option; a tap on another option redraws the details and the
 * marks for the new index. Nothing is sent before the confirm button is tapped, so closing or
 * cancelling drops the pick.
 */
import { ActForestBoxSelectPanelUI } from '#gen/ui/ActForestBox'
import { fromatAttrValue } from '../../common/attributeTexts'
import type { ItemStaticInfo } from '../../common/itemInfo'
import { GData } from '../../core/GData'
import { PanelBase } from '../../core/PanelBase'
import { ItemClazz, type Row } from '../../tables'
import { ActForestBoxProxy } from './ActForestBoxProxy'

/**
 * Describes an option. Wings list their attributes. Servitors and pets have no description, so the text points to their
 * tips.
 */
function wordsOf({ itemclazz, itemid, name, desc }: ItemStaticInfo) {
  // A description that is empty or repeats the name counts as none.
  if (itemclazz !== ItemClazz.WING) return desc && desc !== name ? desc : '点击图标查看详情'
  const { sWingsSkinDataPool, sBasicAttributeDataPool } = GData.aaa
  return sWingsSkinDataPool
    .getLine(itemid)!
    .attr.map(attr => `${sBasicAttributeDataPool.getLine(attr.id)!.attributename}+${fromatAttrValue(attr)}`)
    .join('\n')
}

/** Chooses the content of a box. */
export class ActForestBoxSelectPanel extends PanelBase<ActForestBoxSelectPanelUI> {
  static view = ActForestBoxSelectPanelUI
  private box!: Row<'ForestBox'>
  private index = 0

  override addListeners() {
    const { btn_close, btn_cancle, btn_confin, ls_items } = this.baseui
    this.onTap(btn_close, this.removeSelf)
    this.onTap(btn_cancle, this.removeSelf)
    this.onTap(btn_confin, this.confirm)
    // The place of the row is also the index of the option, because the list is shown from
    // box.option in order.
    this.onItem(ls_items, ({ data: row }) => this.select(ls_items.rows.indexOf(row)))
  }

  override beforeAdd(box: Row<'ForestBox'>) {
    this.box = box
    // Starting at 0 also replaces an index left over from another box.
    this.select(0)
  }

  private select(index: number) {
    const { nd_show, lbl_name, lbl_desc, ls_items } = this.baseui
    const item = this.box.option[index]!
    const info = GData.myBagInfoPool.getItemStaticInfo(item)
    this.index = index
    nd_show.setInfo(item)
    lbl_name.text = info?.name ?? ''
    lbl_desc.text = info ? wordsOf(info) : ''
    // Showing the list again moves the mark, as each row compares its own place with the new
    // index.
    ls_items.show(this.box.option, (row, option, place) => row.setInfo(option, place === index))
  }

  private confirm() {
    ActForestBoxProxy.reqForestBoxSetup(this.box.id, this.index)
    this.removeSelf()
  }
}
