/*
 * Fills the rune slots of both fighters, flashes a slot when its rune triggers, and opens a tip on
 * a tap. A slot's place in `sides` equals its index in the fighter's rune list, so both filling
 * and flashing depend on that order.
 */
import type { RespFight } from '#gen/proto'
import { PvpFightFuShiMainCompUI } from '#gen/ui/PvpFight'
import { GView } from '../../core/GView'
import { Handler } from '../../core/Handler'
import type { PvpFightFuShiComp } from './PvpFightFuShiComp'

/** The runes of both fighters. */
export class PvpFightFuShiMainComp extends PvpFightFuShiMainCompUI {
  private get sides() {
    return [
      [this.nd_left0, this.nd_left1, this.nd_left2, this.nd_left3],
      [this.nd_right0, this.nd_right1, this.nd_right2, this.nd_right3],
    ] as const
  }

  override onCreate() {
    for (const slot of this.sides.flat()) slot.on('tap', () => this.showTip(slot))
  }

  setInfo({ units }: RespFight) {
    // Loops over slots, not runes, so that leftover slots are cleared: with two runes, slots 2 and
    // 3 get undefined and hide.
    for (const [side, slots] of this.sides.entries())
      for (const [index, slot] of slots.entries()) slot.setInfo(units[side]?.rune[index])
  }

  addFuShiEffect(index: number, side: number) {
    this.sides[side]?.[index]?.addEffect()
  }

  private showTip({ rune }: PvpFightFuShiComp) {
    if (!rune) return
    this.c1.page = 1
    this.nd_tips.setInfo(rune)
    GView.setCompDownMask(this.nd_tips, Handler.create(this, this.onTipsClose))
  }

  onTipsClose() {
    this.c1.page = 0
  }
}
