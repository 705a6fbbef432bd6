/*
 * Draws one box from the pool's data and opens the panel for choosing a prize when a box that
 * still needs one is tapped.
 */
import { ActForestBoxLotteryCompUI } from '#gen/ui/ActForestBox'
import { GModule } from '../../core/GModule'
import type { BoxInfo } from './MyForestBoxDataPool'

/**
 * The values are page numbers of `c2`, so their order must match the pages.
 */
enum Kind {
  FIXED,
  TO_CHOOSE,
  CHOSEN,
}

/** One of the boxes: closed, waiting for a choice, or open. */
export class ActForestBoxLotteryComp extends ActForestBoxLotteryCompUI {
  private box?: BoxInfo

  override onCreate() {
    this.on('tap', this.choose, this)
  }

  setInfo(box: BoxInfo) {
    const { cfg, item, isDone } = box
    this.box = box
    // A box with rewards in its row is fixed, whatever its item. Only the others depend on whether
    // an item has been chosen.
    this.c2.page = cfg.reward.length ? Kind.FIXED : item ? Kind.CHOSEN : Kind.TO_CHOOSE
    this.c3.page = isDone ? 1 : 0
    this.img_box.url = `ui://ActForestBox/${isDone ? 'open' : item ? 'closed' : 'waiting'}`
    this.nd_icon.setInfo(item ?? null)
    this.nd_icon.setGetted(isDone)
  }

  private choose() {
    if (this.c2.page === Kind.TO_CHOOSE)
      GModule.openPanel('ActForestBox', 'ActForestBoxSelectPanel', { param: this.box!.cfg })
  }
}
