import { RoleAvatarCompUI } from '#gen/ui/Role'
import { CommonFunction } from '../../common/CommonFunction'
import { PvpUnitSkinAdapter } from '../../common/looks/PvpUnitSkinAdapter'
import { GData } from '../../core/GData'
import { EquipType, type Row } from '../../tables'
import { LooksPage } from './LooksPage'
import { RoleProxy } from './RoleProxy'

/** Fashions. */
export class RoleAvatarComp extends RoleAvatarCompUI {
  page!: LooksPage<Row<'Avatar'>>
  private readonly hero = new PvpUnitSkinAdapter()

  override onCreate() {
    this.nd_root.addChild(this.hero.rootNode)
    this.page = new LooksPage({
      kind: '时装',
      list: this.ls_avatar,
      count: this.lbl_avatarnum,
      status: this.lbl_status,
      state: this.c1,
      time: this.lbl_time,
      hasTime: this.c2,
      attributes: this.ls_attr1,
      use: this.btn_use,
      sum: this.btn_detail,
      looks: () => GData.myRoleDataPool.roleAvatarInfoList,
      show: look => {
        const { avatar_name, quality, fashion_desc } = look.cfg
        this.nd_avatar.showAlone(look)
        this.lbl_name.setVar('value', avatar_name).flushVars()
        this.lbl_name.color = CommonFunction.getQualityColor(quality)
        this.lbl_desc.setVar('value', fashion_desc).flushVars()
        this.hero.showAvatarQuick(look.cfg)
      },
      wear({ cfg }) {
        // A fashion would hide the looks of equipment: they come off.
        for (const slot of [EquipType.WUQI, EquipType.CLOTH, EquipType.SHIELD])
          RoleProxy.reqEquipSkinUse(0, slot)
        RoleProxy.reqRoleAvatar(cfg.id)
      },
    })
  }
}
