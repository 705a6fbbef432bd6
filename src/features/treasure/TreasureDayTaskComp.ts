/*
 * Shows the orders in a list that folds and unfolds with two animations. `isMoving` makes `toggle`
 * ignore taps until the running animation ends, while `fold` interrupts at once. The listeners are
 * methods and not inline functions, because `off` needs the same function that `on` received.
 */
import { TreasureDayTaskCompUI } from '#gen/ui/Treasure'
import { GData } from '../../core/GData'
import { GView } from '../../core/GView'

enum Page {
  FOLDED,
  OPEN,
}

/** The three orders at the edge of the hunt screen. */
export class TreasureDayTaskComp extends TreasureDayTaskCompUI {
  private isMoving = false

  addListeners() {
    this.btn_suofang.on('tap', this.toggle, this)
    this.nd_detail.on('tap', this.openOrders, this)
  }

  removeListeners() {
    this.btn_suofang.off('tap', this.toggle, this)
    this.nd_detail.off('tap', this.openOrders, this)
  }

  setInfo() {
    this.ls_task.show(GData.myTreasureDataPool.DayTaskList, (row, order) => row.setInfo(order))
  }

  /** Folds the list without an animation, and stops a running one. */
  fold() {
    this.t1.stop()
    this.t2.stop()
    // If a stopped animation doesn't report its end, a flag left set would block `toggle` for
    // good.
    this.isMoving = false
    this.c1.page = Page.FOLDED
  }

  private toggle() {
    if (this.isMoving) return
    this.isMoving = true
    const page = this.c1.page === Page.OPEN ? Page.FOLDED : Page.OPEN
    const motion = page === Page.OPEN ? this.t2 : this.t1
    // When opening, the page changes before the motion; when folding, it changes only in `onEnd`,
    // so the open page stays during both animations.
    if (page === Page.OPEN) this.c1.page = page
    motion.play({
      onEnd: () => {
        motion.stop()
        this.c1.page = page
        this.isMoving = false
      },
    })
  }

  private openOrders() {
    GView.showUI('TreasureDayTaskDetailPanel')
  }
}
