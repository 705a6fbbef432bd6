/*
 * Shows a feature of another player as a button and opens its panel on a tap. If the player has no
 * data for it, a silhouette appears and a tap does nothing.
 */
import type { RoleOfflineData } from '#gen/proto'
import { RoleOtherFunctionBtnCompUI } from '#gen/ui/Role'
import { silhouetteOf } from '../../common/icons/featureLooks'
import { framePicture } from '../../common/icons/pictures'
import { GView } from '../../core/GView'
import type { OtherFeature } from './otherFeatures'

/** The button for a feature of another player, such as his wings. */
export class RoleOtherFunctionBtnComp extends RoleOtherFunctionBtnCompUI {
  private open?: () => void

  override onCreate() {
    // The listener is added once and reads `open` at each tap, so setInfo can run again without
    // stacking listeners.
    this.on('tap', () => this.open?.())
  }

  setInfo({ type, panel, look }: OtherFeature, blocks: RoleOfflineData[]) {
    const block = blocks.find(({ offline_type }) => offline_type === type)
    const { icon, quality } = (block && look(block)) ?? { icon: silhouetteOf(type), quality: 0 }
    this.icon = icon
    // A look without a quality has no frame, while quality 0 still shows one.
    this.img_bd.visible = quality !== undefined
    this.img_bd.url = framePicture(quality)
    this.open = block && (() => GView.showUI(panel, { param: block }))
  }
}
