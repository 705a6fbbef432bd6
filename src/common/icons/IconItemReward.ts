/*
 * Lays a touch area over an item icon. `callBackEffect` shows or hides that area, and a tap on it
 * runs the handler stored by `setCallBack`.
 */
import { IconItemRewardUI } from '#gen/ui/Common'
import { GLog } from '../../core/GLog'
import { Handler } from '../../core/Handler'
import type { MyItemData } from '../../tables'
import { IconSize } from './IconItem'

/** An item whose tap runs the owner's callback while `callBackEffect` is set. */
export class IconItemReward extends IconItemRewardUI {
  itemData: MyItemData | null = null
  touchHandler?: Handler

  override onCreate() {
    // Registered once at creation, so later calls of `setInfo` or `setCallBack` don't add
    // listeners.
    this.nd_touch.on('tap', this.onTouch, this)
  }

  setInfo(item: MyItemData | null, hasCount = true, hasTip = true) {
    this.itemData = item
    this.nd_item.setInfo(item, IconSize.SIZE100, hasCount, hasTip)
  }

  setCallBack(caller: unknown, method: (...args: never[]) => unknown, args: unknown[] | null = null) {
    this.touchHandler = Handler.create(caller, method, args, false)
  }

  set callBackEffect(isOn: boolean) {
    this.nd_touch.visible = isOn
  }

  private onTouch() {
    // Showing the touch area without an earlier `setCallBack` leads here to a logged error.
    if (this.touchHandler) this.touchHandler.run()
    else GLog.logE('没有正确设置回调函数')
  }
}
