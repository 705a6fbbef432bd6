import { MoFaZhenMaxItemCompUI } from '#gen/ui/MoFaZhen'
import type { DrawItem } from '../../tables'
import { showChance } from './showChance'

/** The chance of a quality at the highest level. */
export class MoFaZhenMaxItemComp extends MoFaZhenMaxItemCompUI {
  setInfo(cur: DrawItem) {
    showChance(this, cur)
  }
}
