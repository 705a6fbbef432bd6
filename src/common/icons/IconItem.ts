/*
 * Shows an item with its frame, picture and count, and opens its tip at a tap. `setInfo` resolves
 * the static data that the name, frame and tip depend on, and puts the count back to its plain
 * look. `setCost` and `setFYYWCost` then replace the count with a comparison, so they come after
 * `setInfo`.
 */
import './icon.css'
import { IconItemUI } from '#gen/ui/Common'
import { GData } from '../../core/GData'
import { GLog } from '../../core/GLog'
import { StringTool } from '../../core/StringTool'
import type { MyItemData } from '../../tables'
import type { ItemStaticInfo } from '../itemInfo'
import { openItemTip } from './itemTip'
import { costColor, framePicture, itemPicture } from './pictures'

export enum IconSize {
  SIZE100,
  SIZE80,
}

/**
 * Longest cost text kept on one line. `1234/500` has 8 characters and stays whole, while
 * `12345/500` has 9 and may break after the slash.
 */
const mostInLine = 8

/** The standard icon of an item of any class. A tap opens its tip. */
export class IconItem extends IconItemUI {
  iconSize = IconSize.SIZE100
  itemData: MyItemData | null = null
  staticItemData: ItemStaticInfo | null = null

  setInfo(item: MyItemData | null, size = IconSize.SIZE100, hasCount = true, hasTip = true) {
    this.itemData = item
    this.staticItemData = item && GData.myBagInfoPool.getItemStaticInfo(item)
    // An item without a table row is logged and then drawn like an empty slot, without count or
    // tip.
    if (item && !this.staticItemData) GLog.logE('配置表读取错误', item)
    // Must be set before `setQuality`, which picks the frame for this size.
    this.iconSize = size
    this.element.classList.toggle('small', size === IconSize.SIZE80)
    this.setQuality(this.staticItemData?.quality ?? 0)
    this.setIcon(this.staticItemData ? itemPicture(this.staticItemData) : '')
    this.nd_count.visible = hasCount && !!this.staticItemData
    // Removes what an earlier `showCost` left behind when the icon is reused.
    this.nd_count.element.classList.remove('cost')
    this.lbl_count.color = ''
    this.lbl_count.text = StringTool.formatNumberThousand(item?.count ?? 0)
    if (hasTip) this.on('tap', this.onClickIconItem, this)
    else this.off('tap', this.onClickIconItem, this)
  }

  setQuality(quality: number) {
    this.img_bg.url = framePicture(quality, this.iconSize === IconSize.SIZE80)
  }

  setIcon(url: string) {
    this.img_icon.url = url
  }

  /** Marks the item as claimed. */
  setGetted(isGetted = false) {
    this.c1.page = isGetted ? 1 : 0
  }

  /** Shows the item's count against the required one. */
  setCost(needed: number) {
    // An empty slot counts as 0. The count is shown only if `setInfo` left it visible, as nothing
    // here changes that.
    const count = this.itemData?.count ?? 0
    this.showCost(`${StringTool.formatNumberThousand(count)}/${needed}`, count >= needed)
  }

  /** Shows the player's count against the item's. */
  setFYYWCost() {
    // Requires an item from `setInfo`. Here its `count` is the required amount, and the owned
    // amount comes from the player's resources.
    const { itemid, count } = this.itemData!
    const owned = GData.myUserInfoPool.getRes(itemid).count
    this.showCost(`${owned}/${count}`, owned >= count)
  }

  private showCost(text: string, isEnough: boolean) {
    this.nd_count.element.classList.add('cost')
    // A long text breaks into two lines.
    this.lbl_count.text = text.length > mostInLine ? text.replace('/', '/\u200b') : text
    this.lbl_count.color = costColor(isEnough)
  }

  setHasKuang(hasFrame: boolean) {
    // `setInfo` changes only the address of the frame, so a hidden frame stays hidden until this
    // is called with true.
    this.img_bg.visible = hasFrame
  }

  private onClickIconItem() {
    if (this.staticItemData) openItemTip(this.staticItemData)
  }
}
