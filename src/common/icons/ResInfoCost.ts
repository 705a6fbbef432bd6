/*
 * Draws an amount beside a small item icon and picks its text and colour. Each `set…` method
 * replaces the amount shown before, and `showMode` decides whether 0 reads as free. `price` is
 * kept only while the bag decides the colour, so that a resource update can recolour it. `resType`
 * and `count` are kept for the tap, which opens the ways to get the item, and for the optional
 * listener that follows the player's count.
 */
import { ResInfoCostUI } from '#gen/ui/Common'
import { GData } from '../../core/GData'
import { GEvent } from '../../core/GEvent'
import { GFun } from '../../core/GFun'
import { StringTool } from '../../core/StringTool'
import { ItemClazz, type MyItemData } from '../../tables'
import type { MyResData } from '../MyUserInfoPool'
import { costColor, smallPicture } from './pictures'

export enum ResInfoShowMode {
  SHOW_NUM,
  /** A price: red when the player can't pay. */
  SHOW_COST,
}

const white = '#ffffff'
const free = '免 费'

/** An amount with a small icon: an owned count, a price, or a count against the required one. */
export class ResInfoCost extends ResInfoCostUI {
  itemInfo: MyItemData | null = null
  private showMode = ResInfoShowMode.SHOW_COST
  private isClick = true
  private resType = 0
  private count = 0
  /** The price that decides the colour. */
  private price?: MyItemData

  override onCreate() {
    this.nd_root.on('tap', this.onAddTap, this)
    GEvent.on('EVENT_ROLE_RES_UPDATE', this, this.colourPrice, true)
  }

  override onDispose() {
    GEvent.off('EVENT_ROLE_RES_UPDATE', this, this.colourPrice)
    this.removeListeners()
  }

  /** Applies to the following `set…` calls. */
  setShowMode(mode: ResInfoShowMode) {
    this.showMode = mode
  }

  /** Without data it shows 0. */
  setInfo(res?: MyResData | null, isLarge = false, _unused = false, hasBack = true, hasAdd = false) {
    this.setLook(isLarge, hasBack, hasAdd)
    // Drops the price of an earlier `setInfoItem`; otherwise the next resource update would still
    // colour this amount by it.
    this.price = undefined
    this.setItem(res?.restype ?? 0, res?.count ?? 0)
    this.lbl_num.text = res ? this.amountText(res.count) : '0'
  }

  /** The item's count, compared with the requirement if there is one. */
  setInfoItem(
    item: MyItemData,
    needed = -1,
    isLarge = false,
    hasBack = true,
    hasAdd = false,
    isClick = true,
  ) {
    this.isClick = isClick
    this.itemInfo = item
    this.setLook(isLarge, hasBack, hasAdd)
    this.setItem(item.itemid, item.count)
    // A requirement of 0 still counts as one; only a negative `needed` means none. In cost mode, 3
    // owned of 5 needed shows 3/5 in the colour of a shortage.
    const hasNeed = needed >= 0
    this.lbl_num.text = hasNeed
      ? `${StringTool.formatNumberThousand(item.count)}/${needed}`
      : this.amountText(item.count)
    const isCost = this.showMode === ResInfoShowMode.SHOW_COST
    // Stays undefined when there is a requirement, so `colourPrice` below and later updates leave
    // the colour from the next line alone.
    this.price = isCost && !hasNeed ? item : undefined
    if (isCost && hasNeed) this.lbl_num.color = costColor(item.count >= needed)
    this.colourPrice()
  }

  private colourPrice() {
    if (this.price)
      this.lbl_num.color = GData.myBagInfoPool.checkItemEnough(this.price) ? white : costColor(false)
  }

  /** The price of several pieces. The store knows whether the player can pay. */
  setInfoItemShop(price: MyItemData, quantity = 1, isShort = false) {
    this.itemInfo = price
    // `isShort` decides the colour here, so the bag check must not override it on a resource
    // update.
    this.price = undefined
    this.resType = price.itemid
    this.count = price.count
    this.img_icon.url = smallPicture(GData.myBagInfoPool.getItemStaticInfo(price))
    const isCost = this.showMode === ResInfoShowMode.SHOW_COST
    // A price of 30 for 4 pieces shows 120, while `count` stays 30 and is what a tap passes on.
    this.lbl_num.text = this.amountText(isCost ? price.count * quantity : price.count)
    if (isCost && price.count) this.lbl_num.color = isShort ? costColor(false) : white
  }

  /** While it listens, it follows the player's count. */
  addListeners() {
    GEvent.on('EVENT_ROLE_RES_UPDATE', this, this.onRoleResUpdate, true)
  }

  removeListeners() {
    GEvent.off('EVENT_ROLE_RES_UPDATE', this, this.onRoleResUpdate)
  }

  private onRoleResUpdate() {
    if (!this.resType) return
    this.count = GData.myUserInfoPool.getRes(this.resType).count
    // Bypasses `amountText`, so an owned count of 0 stays a number and never reads as free.
    this.lbl_num.text = StringTool.formatNumberThousand(this.count)
  }

  private setLook(isLarge: boolean, hasBack: boolean, hasAdd: boolean) {
    this.c1.page = hasBack ? 0 : 1
    this.c2.page = isLarge ? 1 : 0
    this.c3.page = hasAdd ? 1 : 0
  }

  private setItem(itemid: number, count: number) {
    this.resType = itemid
    this.count = count
    // Id 0 stands for no item and gives an empty picture address.
    this.img_icon.url = smallPicture(itemid ? GData.myBagInfoPool.getItemInfoById(itemid) : null)
  }

  private amountText(count: number) {
    return count || this.showMode === ResInfoShowMode.SHOW_NUM ? StringTool.formatNumberThousand(count) : free
  }

  private onAddTap() {
    if (!this.isClick || !this.resType) return
    GFun.showGetWay({ itemclazz: ItemClazz.PROB, itemid: this.resType, count: this.count })
  }
}
