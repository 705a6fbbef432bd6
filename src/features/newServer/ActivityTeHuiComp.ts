import { ActivityTeHuiCompUI } from '#gen/ui/ActivityXFHD'
import { GData } from '../../core/GData'
import { GRedPoint } from '../../hud/GRedPoint'
import { RedPoint } from '../../hud/RedPoint'

/** Pages of `c1`. */
enum Page {
  PACKS,
  PAID,
  MORE_PACKS,
}

/** Two pages with packs for sale, and between them a page with rewards for the total amount paid. */
export class ActivityTeHuiComp extends ActivityTeHuiCompUI {
  override onCreate() {
    GRedPoint.show(RedPoint.MODULE_NEWACT_DISCOUNTGIFT_RECHARGE, this.combox_b.img_red)
  }

  show() {
    this.refresh()
    this.nd_tehui_a.scrollTo(0)
    this.nd_tehui_b.scrollTo(0)
  }

  refresh() {
    const pool = GData.myActivityDataPool
    if (this.c1.page === Page.PAID)
      this.nd_tehui_a.show(pool.rechargeTask, (row, quest) => row.setInfo(quest))
    else {
      const packs = pool.getGiftData(this.c1.page === Page.PACKS ? 1 : 2)
      this.nd_tehui_b.show(packs, (row, goods) => row.setInfo(goods))
    }
  }
}
