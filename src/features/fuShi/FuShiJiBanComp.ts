/*
 * Lists the bonds by ascending group, as the pool delivers them, including those still at level 0.
 */
import { FuShiJiBanCompUI } from '#gen/ui/FuShi'
import { GData } from '../../core/GData'

/** All bonds. */
export class FuShiJiBanComp extends FuShiJiBanCompUI {
  setInfo() {
    this.ls_jiban.show(GData.myFuShiDataPool.jibanInfoList, (row, bond) => row.setInfo(bond))
  }
}
