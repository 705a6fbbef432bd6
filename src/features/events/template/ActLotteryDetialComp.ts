import { ActLotteryDetialCompUI } from '#gen/ui/ActDig'
import type { Prize } from '../../../tables'
import type { EventProfile } from './EventProfile'

/** A cell of the wheel. Several grand prizes share a chest, and a tap on it lists them. */
export class ActLotteryDetialComp extends ActLotteryDetialCompUI {
  isChest = false

  /** `turn` is its place on the ring, 0 to 1 from the top. */
  setInfo(prizes: readonly Prize[], turn: number, { pool, counted }: EventProfile) {
    const [first] = prizes
    this.isChest = prizes.length > 1
    this.element.style.setProperty('--turn', `${turn}turn`)
    this.c2.page = first?.isGrand ? 1 : 0
    const item = (this.isChest ? first?.icon[0] : first?.reward[0]) ?? null
    this.nd_item.setInfo(item, undefined, !this.isChest, !this.isChest)
    this.lbl_limit.visible = counted === 'all' || (counted === 'grand' && !!first?.isGrand)
    const limit = prizes.reduce((sum, prize) => sum + prize.limit, 0)
    this.lbl_limit
      .setVar('cur', pool.getLeft(...prizes))
      .setVar('max', limit)
      .flushVars()
  }
}
