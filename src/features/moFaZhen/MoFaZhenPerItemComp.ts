import { MoFaZhenPerItemCompUI } from '#gen/ui/MoFaZhen'
import type { DrawItem } from '../../tables'
import { chanceBar, showChance } from './showChance'

/** The chance of a quality on the current level, and on the next one. */
export class MoFaZhenPerItemComp extends MoFaZhenPerItemCompUI {
  setInfo(cur: DrawItem, next: DrawItem) {
    showChance(this, cur)
    this.img_1.url = chanceBar('duantiao', cur.id)
    this.lbl_pernext.setVar('value', next.prob / 100).flushVars()
  }
}
