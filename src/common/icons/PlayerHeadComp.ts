import type { PlayerAvatar } from '#gen/proto'
import { PlayerHeadCompUI } from '#gen/ui/Common'
import { GData } from '../../core/GData'
import { chosenFrame } from '../looks/chosenLooks'
import { queryRole } from '../queryRole'
import { framePicture, portraitPicture } from './pictures'

/** The portrait of any player. All of them have the frame chosen by the player of this device. */
export class PlayerHeadComp extends PlayerHeadCompUI {
  private roleData?: PlayerAvatar

  /** A tap opens the player's page. */
  setInfo(player: PlayerAvatar, hasTap = true) {
    if (hasTap) this.on('tap', this.onAvaterTap, this)
    else this.off('tap', this.onAvaterTap, this)
    this.roleData = player
    this.refresh(player)
  }

  refresh({ level, avatar }: PlayerAvatar) {
    const portrait = GData.aaa.sPortraitDataPool.getLine(avatar)
    const frame = GData.aaa.sAvatarFrameDataPool.getLine(chosenFrame())
    this.lbl_lv.setVar('value', level).flushVars()
    this.img_avatarframe.url = `ui://IconCommon/${frame?.pic_name ?? 'touxiangkuang_0'}`
    this.img_bg.url = framePicture(portrait?.quality)
    this.img_head.url = portraitPicture(portrait)
  }

  private onAvaterTap() {
    queryRole(this.roleData!.uid)
  }
}
