/*
 * Shows the possible contents of a chest and plays its opening before the reward is requested.
 * Control runs from the button through `open` to the end of the animation, which calls `take`.
 * Removing the panel releases the animation, so the two steps are tied together by `opening`.
 */
import { FYYWBoxPanelUI } from '#gen/ui/FYYW'
import type { AnimationNode } from '../../core/AnimationNode'
import { GAnim } from '../../core/GAnim'
import { Handler } from '../../core/Handler'
import { configItems } from '../../tables'
import { FYYWProxy } from './FYYWProxy'
import type { SealFloorSlot } from './MyFYYWDataPool'
import { SealEventPanel } from './SealEventPanel'

/** A chest that contains one of the displayed treasures. */
export class FYYWBoxPanel extends SealEventPanel<FYYWBoxPanelUI> {
  static view = FYYWBoxPanelUI
  private opening?: AnimationNode

  override addListeners() {
    super.addListeners()
    this.onTap(this.baseui.btn_close, this.removeSelf)
    this.onTap(this.baseui.btn_open, this.open)
  }

  override beforeAdd(place: SealFloorSlot) {
    super.beforeAdd(place)
    // The same panel can be shown for another chest, so the state of the last opening is undone
    // first.
    this.setOpening(false)
    this.baseui.ls_reward.show(configItems('sealBox'), (icon, item) => icon.setInfo(item))
  }

  /** If the player closes the window before the lid is open, the chest stays where it is. */
  override onRemoved() {
    super.onRemoved()
    this.opening?.release()
    this.opening = undefined
  }

  private setOpening(isOpening: boolean) {
    const { btn_open, img_chest } = this.baseui
    // The button is blocked during the animation, so a second tap can't start another one.
    btn_open.touchable = !isOpening
    btn_open.grayed = isOpening
    img_chest.visible = !isOpening
  }

  private open() {
    this.setOpening(true)
    // The request is sent from this handler, not on the tap.
    const complete = Handler.create(this, this.take)
    this.opening = GAnim.playSpineAnimOnceNoRecover('fenyaobaoxiangkai', this.baseui.nd_anim, 0, 0, complete)
  }

  private take() {
    if (FYYWProxy.reqSealEvent(this.place.slot).isTaken) this.closeIn(100)
    else this.setOpening(false)
  }
}
