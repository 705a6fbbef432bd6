/*
 * Lets the player browse the skins that the table marks to be shown, buy one and put one on. The
 * state kept here is the position of the selected skin in that list; what is owned and worn comes
 * from the wing data pool. A tap on an icon moves the selection and redraws the list and the
 * details. Buying and wearing only send requests, and the display changes when the matching event
 * arrives.
 */
import { WingChangeSkinPanelUI } from '#gen/ui/Wing'
import type { IconWing } from '../../common/icons/IconWing'
import { FigurePreview } from '../../common/looks/FigurePreview'
import { GData } from '../../core/GData'
import { GFun } from '../../core/GFun'
import { PanelBase } from '../../core/PanelBase'
import type { UIEvent } from '../../engine/ui'
import { notices } from '../../tables'
import { WingProxy } from './WingProxy'
import { showSkinName } from './wingTexts'

/** All skins, with buttons to buy and wear them. */
export class WingChangeSkinPanel extends PanelBase<WingChangeSkinPanelUI> {
  static view = WingChangeSkinPanelUI
  /**
   * Positions in this array, not skin ids, are what `selected` and the item index of each icon
   * hold. Any other filter or order has to be applied here, so that both keep pointing at the same
   * skin.
   */
  private readonly skins = GData.aaa.sWingsSkinDataPool.getLines().filter(({ show }) => show === 1)
  private preview!: FigurePreview
  private selected = 0

  override initView() {
    this.preview = new FigurePreview(this.baseui.nd_winganim)
  }

  override addListeners() {
    const { btn_close, btn_get, btn_use, ls_wing } = this.baseui
    this.onTap(btn_close, this.removeSelf)
    this.onTap(btn_get, this.buy)
    this.onTap(btn_use, this.wear)
    this.onItem(ls_wing, ({ data: icon }: UIEvent<IconWing>) => this.select(icon.index))
    this.onEvent('EVENT_WING_SKINS', this.refresh)
    this.onEvent('EVENT_WING_INFO', this.refresh)
    this.onEvent('EVENT_WING_BUYSKINS', this.onBought)
    this.onEvent('EVENT_ROLE_RES_UPDATE', this.showDetails)
  }

  /**
   * Starts on the worn skin. `findIndex` gives -1 if no skin is worn or the worn one isn't listed,
   * and `Math.max` turns that into the first entry.
   */
  override beforeAdd() {
    this.selected = Math.max(
      0,
      this.skins.findIndex(({ id }) => id === this.worn),
    )
    this.refresh()
  }

  private get worn() {
    return GData.myWingDataPool.wingInfo?.skin ?? 0
  }

  private get skin() {
    return this.skins[this.selected]!
  }

  private select(index: number) {
    this.selected = index
    this.refresh()
  }

  private refresh() {
    this.baseui.ls_wing.show(this.skins, (icon, skin, index) => {
      icon.setInfo(skin)
      icon.setItemIndex(index)
      icon.setLock(!GData.myWingDataPool.ownsSkin(skin.id))
      icon.setUsed(skin.id === this.worn)
      icon.setSelected(index === this.selected)
    })
    this.showDetails()
  }

  /**
   * Runs alone when the player's resources change, since these don't affect the icons in the list.
   */
  private showDetails() {
    const { c1, c2, lbl_name, ls_attr, nd_cost, btn_use } = this.baseui
    const { id, attr, attr_rank, price, show_skin } = this.skin
    showSkinName(lbl_name, this.skin)
    c2.page = attr.length ? 1 : 0
    // Attributes and their gains per rank are paired by position. A missing gain leaves the label
    // for it hidden.
    ls_attr.show(attr, (row, attribute, index) => row.setInfo(attribute, attr_rank[index]))
    c1.page = GData.myWingDataPool.ownsSkin(id) ? 0 : 1
    if (price[0]) nd_cost.setInfoItem(price[0])
    btn_use.title = id === this.worn ? '已使用' : '使用'
    this.preview.show(show_skin)
  }

  /**
   * `checkItemsEnough` gives the item that is lacking, so a truthy result means that the player
   * can't pay.
   */
  private buy() {
    if (GData.myBagInfoPool.checkItemsEnough(this.skin.price)) GFun.showMessageNotice(notices.notEnough)
    else WingProxy.reqWingBuySkin(this.skin.id)
  }

  private onBought() {
    GFun.showMessageNotice(notices.bought)
    this.refresh()
  }

  private async wear() {
    const { id } = this.skin
    if (id === this.worn) return
    const wish = WingProxy.reqWingChangeSkin(id)
    // The panel closes on the same promise that the message below waits for, so one request serves
    // both.
    this.closeAfter(wish)
    if (await wish) GFun.showMessageNotice(notices.wingSkinWorn)
  }
}
