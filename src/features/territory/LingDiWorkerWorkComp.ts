/*
 * Shows one place with its owner, resource and farmers, and asks the server to recall them on a
 * tap; setInfo must run first, since the tap sends the land_id stored there.
 */
import type { LandRes } from '#gen/proto'
import { LingDiWorkerWorkCompUI } from '#gen/ui/LingDi'
import { GView } from '../../core/GView'
import { LingDiProxy } from './LingDiProxy'

/** A place where the player's farmers work, with a button to recall them. */
export class LingDiWorkerWorkComp extends LingDiWorkerWorkCompUI {
  private land_id = 0

  override onCreate() {
    this.btn_zhaohui.on('tap', () => {
      // Nothing is sent while GView.isRead is false.
      if (GView.isRead) LingDiProxy.reqLandGatherCancel(this.land_id)
    })
  }

  setInfo(place: LandRes) {
    this.land_id = this.about = place.land_id
    this.lbl_name.setVar('value', place.owner?.name ?? '自己').flushVars()
    this.nd_res.setInfo(place)
    this.lbl_workercount.text = `×${place.worker_num}`
  }
}
