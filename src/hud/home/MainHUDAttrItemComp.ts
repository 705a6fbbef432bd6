/*
 * Shows one attribute and remembers the one before it, so `setInfo` has to run before
 * `playChangeAnim` for the animation to fit the new value.
 */
import { MainHUDAttrItemCompUI } from '#gen/ui/MainHUD'
import { SFTween } from '../../core/SFTween'
import { UiKitTool } from '../../core/UiKitTool'
import type { Component } from '../../engine/ui'
import type { MyAttrData } from '../../tables'

/** An attribute that shows whether it has risen or fallen. */
export class MainHUDAttrItemComp extends MainHUDAttrItemCompUI {
  private last?: MyAttrData
  private hasFallen = false
  /** The first value is no change. */
  private hasChanged = false

  setInfo(attribute: MyAttrData) {
    this.hasChanged = !!this.last
    // From 100 to 80 counts as fallen and selects `t1`; an unchanged value does not, and selects
    // `t0`.
    this.hasFallen = !!this.last && this.last.value > attribute.value
    this.last = attribute
    UiKitTool.setAttrShow(this.lbl_attr, attribute, true)
  }

  playChangeAnim() {
    // The pulse below runs even when there was no earlier value to compare with.
    if (this.hasChanged) (this.hasFallen ? this.t1 : this.t0).play()
    pulse(this)
  }
}

function pulse(item: Component) {
  const halfMs = 200
  SFTween.To(item, { scaleX: 1.2, scaleY: 1.2 }, halfMs).Next(item, { scaleX: 1, scaleY: 1 }, halfMs)
}
