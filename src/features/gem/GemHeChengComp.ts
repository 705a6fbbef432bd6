import { GemHeChengCompUI } from '#gen/ui/Gem'
import { GData } from '../../core/GData'

/** A place for one of the three gems that are to be composed. */
export class GemHeChengComp extends GemHeChengCompUI {
  /** 0 leaves it empty. */
  setInfo(gemId: number) {
    const gem = GData.myGemDataPool.getGem(gemId)
    this.c1.page = gem ? 1 : 0
    if (gem) this.nd_gem.setInfo(gem)
  }
}
