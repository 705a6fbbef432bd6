import { RoleAvatarFrameCompUI } from '#gen/ui/Role'
import { CommonFunction } from '../../common/CommonFunction'
import { portraitPicture } from '../../common/icons/pictures'
import { GData } from '../../core/GData'
import type { Row } from '../../tables'
import { LooksPage } from './LooksPage'
import { RoleProxy } from './RoleProxy'

/** Frames for portraits. */
export class RoleAvatarFrameComp extends RoleAvatarFrameCompUI {
  page!: LooksPage<Row<'AvatarFrame'>>

  override onCreate() {
    this.page = new LooksPage({
      kind: '头像',
      list: this.ls_avatarframe,
      count: this.lbl_avatarframenum,
      status: this.lbl_status,
      state: this.c1,
      time: this.lbl_time,
      hasTime: this.c2,
      attributes: this.ls_attr1,
      use: this.btn_use,
      sum: this.btn_detail,
      looks: () => GData.myRoleDataPool.roleAvatarFrameInfoList,
      show: look => {
        const { frame_name, quality, frame_desc } = look.cfg
        const { avatar } = GData.myUserInfoPool
        this.img_portrait.url = portraitPicture(GData.aaa.sPortraitDataPool.getLine(avatar))
        this.nd_avatarframe.showAlone(look)
        this.lbl_name.setVar('value', frame_name).flushVars()
        this.lbl_name.color = CommonFunction.getQualityColor(quality)
        this.lbl_desc.text = frame_desc
      },
      wear: ({ cfg }) => RoleProxy.reqAvatarFrame(cfg.id),
    })
  }
}
