import { MainHUDAttrItemCompUI } from '#gen/ui/MainHUD'
import { SFTween } from '../../core/SFTween'
import { UiKitTool } from '../../core/UiKitTool'
import type { Component } from '../../engine/ui'
import type { MyAttrData } from '../../tables'

const pulse = 1.2
const pulseMs = 200

/** An attribute that tells whether it rose or fell since it was last shown. */
export class MainHUDAttrItemComp extends MainHUDAttrItemCompUI {
  private last?: MyAttrData
  private hasFallen = false
  /** The first value is no change. */
  private hasChanged = false

  setInfo(attribute: MyAttrData) {
    this.hasChanged = !!this.last
    this.hasFallen = !!this.last && this.last.value > attribute.value
    this.last = attribute
    UiKitTool.setAttrShow(this.lbl_attr, attribute, true)
  }

  playChangeAnim() {
    if (this.hasChanged) (this.hasFallen ? this.t1 : this.t0).play()
    SFTween.To(this, { scaleX: pulse, scaleY: pulse }, pulseMs).Next(this, { scaleX: 1, scaleY: 1 }, pulseMs)
  }
}
