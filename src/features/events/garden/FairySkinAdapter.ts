import { FairyActYieldCompUI } from '#gen/ui/FairyAct'
import type { FairyEntry } from '../../../common/icons/IconFairy'
import { smallPicture } from '../../../common/icons/pictures'
import { WalkingLook } from '../../../common/looks/WalkingLook'
import { getBodyAnimSpineNode } from '../../../common/unitFigures'
import { GData } from '../../../core/GData'
import type { Handler } from '../../../core/Handler'
import type { Component } from '../../../engine/ui'
import { gardenYield, ResType } from '../../../tables'

/** Design pixels from the feet to a point above the ears of all fairies. */
const headHeight = 200

/** A fairy with her hourly yield above her head. */
export class FiarySkinAdapter extends WalkingLook {
  private readonly sign = FairyActYieldCompUI.create()

  constructor(target: { isMoving: boolean }) {
    super(target)
    // Belongs to the root, as the figure is mirrored when the fairy turns.
    this.rootNode.addChild(this.sign).setPivot(0.5, 1)
    this.sign.setPosition(0, -headHeight)
  }

  override setSkin({ cfg, msg }: FairyEntry) {
    this.setLayer(0, cfg.show_skin)
    this.sign.img_icon.url = smallPicture(GData.myBagInfoPool.getItemInfoById(ResType.GARDENPRIME))
    this.sign.lbl_num.text = `+${this.getGardenEffect({ cfg, msg })}`
  }

  getGardenEffect({ cfg, msg }: Pick<FairyEntry, 'cfg' | 'msg'>) {
    return Math.round(gardenYield([[cfg, msg]]))
  }

  protected load(body: string, parent: Component, complete: Handler) {
    return getBodyAnimSpineNode(body, parent, complete)
  }
}
