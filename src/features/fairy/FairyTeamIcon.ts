import { FairyTeamIconUI } from '#gen/ui/Fairy'
import { CommonFunction } from '../../common/CommonFunction'
import { fairyPicture, framePicture } from '../../common/icons/pictures'
import type { FairyKind } from './MyFairyDataPool'

/** A member of a team. Only a shadow shows if the player has never owned her. */
export class FairyTeamIcon extends FairyTeamIconUI {
  kind!: FairyKind

  setInfo(kind: FairyKind) {
    const { cfg, Roster: isKnown } = kind
    this.kind = kind
    this.img_bd.url = framePicture(cfg.quality)
    this.img_fairy.url = fairyPicture(cfg.icon) + (isKnown ? '' : '_1')
    this.lbl_name.setVar('value', isKnown ? cfg.name : '???').flushVars()
    this.lbl_name.color = isKnown ? CommonFunction.getQualityColor(cfg.quality) : ''
  }
}
