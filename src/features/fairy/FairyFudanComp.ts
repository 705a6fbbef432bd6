/*
 * Shows one egg with its picture, level and price. The absolute value of the egg number finds the
 * table row, and its sign tells whether the egg has hatched. An egg that is not new is drawn at
 * once; a new one is drawn by a timer in the middle of its animation.
 */
import { FairyFudanCompUI } from '#gen/ui/Fairy'
import { GAnim } from '../../core/GAnim'
import { GData } from '../../core/GData'
import { GTime } from '../../core/GTime'
import type { Row } from '../../tables'

/**
 * Both delays count from the start of the effect, so the new picture appears 210 milliseconds
 * after the turn begins.
 */
const turnsAfter = 270
const turnedAfter = 480

/** A nest with its egg. */
export class FairyFudanComp extends FairyFudanCompUI {
  index = 0
  /** The egg's level; negative once it has hatched. */
  egg = 0

  /** New eggs appear with an animation. */
  setInfo(index: number, egg: number, isNew: boolean) {
    this.index = index
    this.egg = egg
    // Stops the timers of an earlier reveal, which would otherwise go on over the new contents.
    GTime.clearAll(this)
    if (!isNew || !GData.myFairyDataPool.isEggAnim()) return this.refresh()
    GAnim.playSpineAnimOnce('huangsekapai', this.nd_skin)
    GTime.once(turnsAfter, this, () => this.t0.play({ onEnd: () => this.t1.play() }))
    GTime.once(turnedAfter, this, this.refresh)
  }

  override onDispose() {
    GTime.clearAll(this)
  }

  get row(): Row<'FairyIncubate'> {
    // Levels start at 1 and the rows at 0, so the egg -3 is a hatched one from row 2.
    return GData.myFairyDataPool.fairyEggCfg[Math.abs(this.egg) - 1]!
  }

  private refresh() {
    const isHatched = this.egg < 0
    this.c1.page = isHatched ? 1 : 0
    this.img_egg.url = `ui://Fairy/img_dadan${this.row.id}`
    this.img_egg.grayed = isHatched
    this.lbl_egglevel.setVar('value', this.row.id).flushVars()
    this.showCost()
  }

  showCost() {
    this.nd_res0.setInfoItem(this.row.cost[0]!)
  }
}
