/*
 * Sets up the page on which the player chooses a portrait frame. LooksPage runs the page; this
 * class hands it the frames from the role pool, their texts, the preview and the request that
 * wears one.
 */
import { RoleAvatarFrameCompUI } from '#gen/ui/Role'
import { portraitPicture } from '../../common/icons/pictures'
import { GData } from '../../core/GData'
import type { Row } from '../../tables'
import { LooksPage } from './LooksPage'
import { RoleProxy } from './RoleProxy'

/** The page of portrait frames. */
export class RoleAvatarFrameComp extends RoleAvatarFrameCompUI {
  page!: LooksPage<Row<'AvatarFrame'>>

  override onCreate() {
    this.page = new LooksPage(this, {
      title: '头像',
      looks: () => GData.myRoleDataPool.roleAvatarFrameInfoList,
      texts: ({ frame_name, frame_desc }) => [frame_name || '不使用头像框', frame_desc],
      draw: look => {
        // The portrait is read at each draw, so the preview puts the frame around the one in use
        // now.
        const { avatar } = GData.myUserInfoPool
        this.img_portrait.url = portraitPicture(GData.aaa.sPortraitDataPool.getLine(avatar))
        this.nd_avatarframe.showAlone(look)
      },
      wear: id => RoleProxy.reqAvatarFrame(id),
    })
  }
}
