/*
 * Shows how much of a resource the player has and rolls the number when it changes. `setInfo`
 * compares the new value with the copy in `shown`, and the tap handlers use that same copy. Taps
 * work only between `addListeners` and `removeListeners`.
 */
import { ResInfoUI } from '#gen/ui/Common'
import { GData } from '../../core/GData'
import { GFun } from '../../core/GFun'
import { StringTool } from '../../core/StringTool'
import type { Tween } from '../../engine/tween'
import { ItemClazz, JumpType, ResType, Way } from '../../tables'
import { CommonFunction } from '../CommonFunction'
import { rollNumber } from '../effects/rollNumber'
import type { MyResData } from '../MyUserInfoPool'
import { smallPicture } from './pictures'

/** The `Getway` row for buying a resource. */
const shops: { [res: number]: () => number } = {
  [ResType.DIAMOND]: () => Way.diamonds,
  // Looked up at each tap, as the new gift shop may have data at one time and none at another.
  [ResType.GOLD]: () => (GData.myNewGiftDataPool?.newGiftShopData ? Way.newGift : Way.gold),
  [ResType.DDJ]: () => Way.vouchers,
}

/** The player's count of a resource, with a button for more. A new count is animated. */
export class ResInfo extends ResInfoUI {
  private shown: MyResData = { restype: 0, count: 0 }
  private roll?: Tween

  setInfo(res?: MyResData | null) {
    const { restype, count } = res ?? { restype: 0, count: 0 }
    const before = this.shown
    // A copy, not the given object. If the caller changed a shared object in place, the comparison
    // below would find no difference.
    this.shown = { restype, count }
    if (restype === before.restype && count === before.count) return
    this.img_icon.url = smallPicture(restype ? GData.myBagInfoPool.getItemInfoById(restype) : null)
    // Two rolls at once would write to the same label in turn.
    this.roll?.kill()
    // For the same resource, 100 to 150 rolls up from 100. After a change of resource it starts at
    // the new count, as the old one belongs to something else.
    this.roll = rollNumber(restype === before.restype ? before.count : count, count, value => {
      this.lbl_num.text = StringTool.formatNumberThousand(value)
    })
  }

  /** The owner calls `addListeners` and `removeListeners` together with its own. */
  addListeners() {
    this.img_icon.on('tap', this.onAddTap, this)
    this.btn_add.on('tap', this.onGetBtnDown, this)
  }

  /**
   * Must name the same methods and owner as `addListeners` so that the listeners are found.
   */
  removeListeners() {
    this.img_icon.off('tap', this.onAddTap, this)
    this.btn_add.off('tap', this.onGetBtnDown, this)
  }

  private onAddTap() {
    const { restype, count } = this.shown
    if (restype) GFun.showGetWay({ itemclazz: ItemClazz.PROB, itemid: restype, count })
  }

  private onGetBtnDown() {
    // A resource without an entry in `shops` gives undefined, and the tap does nothing.
    const getway = shops[this.shown.restype]?.()
    if (getway) CommonFunction.gotoFunction(JumpType.OPEN_PANEL, getway)
  }
}
