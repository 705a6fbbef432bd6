import { GemHeChengCompUI } from '#gen/ui/Gem'
import { GData } from '../../core/GData'

/** The slot of one of the three gems to compose. */
export class GemHeChengComp extends GemHeChengCompUI {
  /** 0 empties the slot. */
  setInfo(gemId: number) {
    const gem = GData.myGemDataPool.getGem(gemId)
    this.c1.page = gem ? 1 : 0
    if (gem) this.nd_gem.setInfo(gem)
  }
}
