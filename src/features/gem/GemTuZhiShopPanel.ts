/*
 * Shows the drawings on sale in groups, with the details and price of the selected one above a buy
 * button. A tap in a group comes back as a global event and changes the selection, which `redraw`
 * then uses for the details and the marks in the groups. Changes of the owned drawings or of the
 * player's resources redraw the same selection.
 */
import { GemTuZhiShopPanelUI } from '#gen/ui/Gem'
import { CommonFunction } from '../../common/CommonFunction'
import { markPrice, smallPicture } from '../../common/icons/pictures'
import { GData } from '../../core/GData'
import { GFun } from '../../core/GFun'
import { PanelBase } from '../../core/PanelBase'
import { StringTool } from '../../core/StringTool'
import { notices, type Row, StoreType } from '../../tables'
import { effectsOf } from './GemAddonComp'

/**
 * The first goods entry of a shop row stands for the drawing: its item id is also the id in the
 * drawing table.
 */
const drawingOf = ({ goods }: Row<'Shop'>) => GData.aaa.sGemDrawingDataPool.getLine(goods[0]!.itemid)!
const isOwned = ({ goods }: Row<'Shop'>) => GData.myGemDataPool.isTuZhiOwned(goods[0]!.itemid)

/** Sells drawings. */
export class GemTuZhiShopPanel extends PanelBase<GemTuZhiShopPanelUI> {
  static view = GemTuZhiShopPanelUI
  private selected!: Row<'Shop'>

  override addListeners() {
    this.onTap(this.baseui.btn_close, this.removeSelf)
    this.onTap(this.baseui.btn_back, this.removeSelf)
    this.onTap(this.baseui.btn_buy, this.buy)
    this.onEvent('EVENT_TUZHI_SHOP_CLICK', (_, { goods }) => this.select(goods))
    this.onEvent('EVENT_TUZHI_INFO', this.redraw)
    this.onEvent('EVENT_ROLE_RES_UPDATE', this.redraw)
  }

  override beforeAdd() {
    this.baseui.ls_groups.element.scrollTop = 0
    // `redraw` can't work without a selection, so the first row is chosen on opening; the shop
    // must have at least one.
    this.select(GData.myStoreDataPool.getShopMapByShopType(StoreType.BAOSHITUZHI)[0]!)
  }

  private select(goods: Row<'Shop'>) {
    this.selected = goods
    this.redraw()
  }

  private redraw() {
    const { c1, c2, lbl_name, lbl_notice, ls_addon, btn_buy, ls_groups } = this.baseui
    const drawing = drawingOf(this.selected)
    const [cost] = this.selected.price
    ls_addon.show(effectsOf(drawing), (row, effect) => row.setInfo(effect))
    lbl_name.text = drawing.name
    lbl_name.color = CommonFunction.getQualityColor(drawing.quality)
    lbl_notice.text = drawing.desc
    btn_buy.icon = smallPicture(GData.myBagInfoPool.getItemStaticInfo(cost!))
    btn_buy.title = StringTool.formatNumberThousand(cost!.count)
    markPrice(btn_buy, cost)
    c1.page = isOwned(this.selected) ? 1 : 0
    // Page 1 marks a drawing that requires a minimum level of its gems.
    c2.page = drawing.usable ? 1 : 0

    // Group 0 is left out and the others ascend: keys 2, 0, 1 become 1, 2.
    const groups = [...GData.myStoreDataPool.getItemShopMap(StoreType.BAOSHITUZHI)]
      .filter(([group]) => group)
      .sort(([a], [b]) => a - b)
    ls_groups.show(groups, (section, [group, goods]) => {
      section.lbl_title.text = GData.myStoreDataPool.getItemTypeByItemType(group)
      section.setInfo(goods, this.selected.id, isOwned)
    })
  }

  private buy() {
    const { id, price } = this.selected
    // Ownership is tested before the price, so a player who has the drawing isn't told that it is
    // too expensive.
    if (isOwned(this.selected)) GFun.showMessageNotice(notices.drawingKnown)
    else if (GData.myBagInfoPool.checkItemEnough(price[0]!)) GData.myStoreDataPool.reqStoreBuy(id)
    else GFun.showMessageNotice(notices.tooExpensive)
  }
}
