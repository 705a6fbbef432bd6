/*
 * Shows a marked-up text in a chosen style, ignores taps, and can be reset for another use after
 * fading.
 */
import { MessageCompUI } from '#gen/ui/Common'

/** One line of a toast. */
export class MessageComp extends MessageCompUI {
  override onCreate() {
    this.touchable = false
    this.setPivot(0.5, 0)
  }

  setInfo(text: string, style: number) {
    this.lbl_text.markup = text
    this.c1.page = style
  }

  reset() {
    this.removeFromParent()
    this.alpha = 1
    this.setScale(1)
  }
}
