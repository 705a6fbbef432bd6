/*
 * Shows whether a slot is open and who works in it, each on its own controller. Without a worker
 * the picture is cleared, because the icon may have shown somebody before.
 */
import { FairyLaborIconUI } from '#gen/ui/Fairy'
import { fairyPicture, framePicture } from '../../common/icons/pictures'
import { fairyGrade } from '../../tables'
import type { OwnFairy } from './MyFairyDataPool'

/** The fairy who works in a slot. */
export class FairyLaborIcon extends FairyLaborIconUI {
  setInfo(isOpen: boolean, worker?: OwnFairy) {
    this.c1.page = isOpen ? 1 : 0
    this.c2.page = worker ? 1 : 0
    this.img_bd.url = framePicture(worker?.cfg.quality)
    this.img_fairy.url = worker ? fairyPicture(worker.cfg.icon) : ''
    if (worker) this.lbl_level.setVar('value', fairyGrade(worker.msg)).flushVars()
  }
}
