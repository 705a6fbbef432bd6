import { ActivityXianShiCompUI } from '#gen/ui/ActivityXFHD'
import { GData } from '../../core/GData'
import { chains } from './MyActivityDataPool'

/** The current steps of the two task chains. */
export class ActivityXianShiComp extends ActivityXianShiCompUI {
  setInfo() {
    for (const [index, card] of [this.nd_task1, this.nd_task2].entries())
      card.setInfo(GData.myActivityDataPool.getXianShiTask(chains[index]!))
  }
}
