import type { Gem } from '#gen/proto'
import { GemCompUI } from '#gen/ui/Gem'
import { GData } from '../../core/GData'
import { GEvent } from '../../core/GEvent'
import { gemGrades } from '../../tables'
import { GemBagType, levelOf } from './MyGemDataPool'

/** Pages of `c1`. */
const [free, set, inUse] = [0, 1, 2]

/** A gem in the bag. */
export class GemComp extends GemCompUI {
  gem!: Gem
  private type = GemBagType.SHOP

  override onCreate() {
    this.on('dragstart', () => {
      this.stopDrag()
      if (this.c1.page === free) GEvent.dispatch('EVENT_START_DRAG', this)
    })
  }

  setInfo(gem: Gem, type = GemBagType.SHOP) {
    this.gem = gem
    this.type = type
    this.draggable = type === GemBagType.MAINUI
    this.nd_gem.setInfo(gem)
    this.lbl_level.text = gemGrades[levelOf(gem) - 1] ?? ''
    // The level has the quality colour of the bag that contained the gem.
    this.element.style.setProperty('--level', `var(--quality-${levelOf(gem) + 2})`)
    this.c1.page = this.page
  }

  /** Marks the gem while the player is dragging it. */
  setUsing(isInHand: boolean) {
    this.c1.page = isInHand ? inUse : this.page
  }

  private get page() {
    const pool = GData.myGemDataPool
    const { id } = this.gem
    if (this.type === GemBagType.MAINUI) return pool.isInFangAn(id) ? set : free
    if (this.type === GemBagType.SHOP) return free
    return pool.isInAllFangAn(id) ? set : pool.isInHeCheng(id) ? inUse : free
  }
}
