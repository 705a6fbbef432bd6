import { ActivityXianShiCompUI } from '#gen/ui/ActivityXFHD'
import { GData } from '../../core/GData'
import { chains } from './MyActivityDataPool'

/** Two chains of tasks, of which each shows its current step. */
export class ActivityXianShiComp extends ActivityXianShiCompUI {
  setInfo() {
    for (const [index, card] of [this.nd_task1, this.nd_task2].entries())
      card.setInfo(GData.myActivityDataPool.getXianShiTask(chains[index]!))
  }
}
