import { MainHUDFunctionBtnCompUI } from '#gen/ui/MainHUD'
import type { FeatureLook } from '../../common/icons/featureLooks'
import { framePicture, lastFrame } from '../../common/icons/pictures'

/** A feature beside the equipment, with the player's progress in it. */
export class MainHUDFunctionBtnComp extends MainHUDFunctionBtnCompUI {
  setLook({ icon, quality = 0, stage }: FeatureLook) {
    this.icon = icon
    this.img_bd.url = framePicture(Math.min(quality, lastFrame))
    this.lbl_level.visible = stage !== undefined
    this.lbl_level.setVar('value', stage ?? 0).flushVars()
  }

  /** The feature is not unlocked yet. */
  setUnuse() {
    this.img_bd.url = framePicture()
    this.lbl_unuse.visible = true
  }
}
