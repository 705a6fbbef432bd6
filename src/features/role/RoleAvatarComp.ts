import { RoleAvatarCompUI } from '#gen/ui/Role'
import { PvpUnitSkinAdapter } from '../../common/looks/PvpUnitSkinAdapter'
import { GData } from '../../core/GData'
import { EquipType, type Row } from '../../tables'
import { LooksPage } from './LooksPage'
import { RoleProxy } from './RoleProxy'

/** The page of fashions. */
export class RoleAvatarComp extends RoleAvatarCompUI {
  page!: LooksPage<Row<'Avatar'>>
  private readonly hero = new PvpUnitSkinAdapter()

  override onCreate() {
    this.nd_root.addChild(this.hero.rootNode)
    this.page = new LooksPage(this, {
      title: '时装',
      looks: () => GData.myRoleDataPool.roleAvatarInfoList,
      texts: ({ avatar_name, fashion_desc }) => [avatar_name || '不使用时装', fashion_desc],
      draw: look => {
        this.nd_avatar.showAlone(look)
        // Shows the hero with his wings. If no fashion is selected, he wears his equipment.
        this.hero.setPlayerSkin({ ...GData.myUserInfoPool.getSelfSkin(), fashion: look.cfg.id }, true)
      },
      wear(id) {
        // A fashion would hide the looks of equipment, so they are taken off first.
        for (const slot of [EquipType.WUQI, EquipType.CLOTH, EquipType.SHIELD])
          RoleProxy.reqEquipSkinUse(0, slot)
        RoleProxy.reqRoleAvatar(id)
      },
    })
  }
}
