import { ResInfoUI } from '#gen/ui/Common'
import { GData } from '../../core/GData'
import { GFun } from '../../core/GFun'
import { StringTool } from '../../core/StringTool'
import { ItemClazz, JumpType, ResType } from '../CommonConst'
import { CommonFunction } from '../CommonFunction'
import { featurePools } from '../featurePools'
import type { MyResData } from '../MyUserInfoPool'
import { smallPicture } from './pictures'

/** Where a resource is bought: keys of Getway rows. */
const shops: { [res: number]: () => number } = {
  [ResType.DIAMOND]: () => 9,
  [ResType.GOLD]: () => (hasNewGift() ? 119 : 120),
  [ResType.DDJ]: () => 121,
}

function hasNewGift() {
  const bought = featurePools.myActDailyDataPool?.newGiftIndex ?? 0
  return !!GData.aaa.sActPlayerBenefitsDataPool.getLine(bought + 1)
}

/** What the player owns of a resource, with the way to get more. */
export class ResInfo extends ResInfoUI {
  private shown: MyResData = { restype: 0, count: 0 }

  setInfo(res?: MyResData | null) {
    this.shown = { restype: res?.restype ?? 0, count: res?.count ?? 0 }
    this.img_icon.url = smallPicture(res ? GData.myBagInfoPool.getItemInfoById(res.restype) : null)
    this.lbl_num.text = StringTool.formatNumberThousand(this.shown.count)
  }

  /** The owner calls both with its own listeners. */
  addListeners() {
    this.img_icon.on('tap', this.onAddTap, this)
    this.btn_add.on('tap', this.onGetBtnDown, this)
  }

  removeListeners() {
    this.img_icon.off('tap', this.onAddTap, this)
    this.btn_add.off('tap', this.onGetBtnDown, this)
  }

  private onAddTap() {
    const { restype, count } = this.shown
    if (restype) GFun.showGetWay({ itemclazz: ItemClazz.PROB, itemid: restype, count })
  }

  private onGetBtnDown() {
    const getway = shops[this.shown.restype]?.()
    if (getway) CommonFunction.gotoFunction(JumpType.OPEN_PANEL, getway)
  }
}
