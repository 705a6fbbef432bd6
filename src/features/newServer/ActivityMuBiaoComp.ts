/*
 * Fills the list with one row for each quest in the pool's `targetData`.
 */
import { ActivityMuBiaoCompUI } from '#gen/ui/ActivityXFHD'
import { GData } from '../../core/GData'

/** Targets for the first week. */
export class ActivityMuBiaoComp extends ActivityMuBiaoCompUI {
  setInfo() {
    this.ls_content.show(GData.myActivityDataPool.targetData, (row, quest) => row.setInfo(quest))
  }
}
