import { BaseProxy } from '../../net/BaseProxy'

export class RoleProxy extends BaseProxy {
  static reqTitle(id: number) {
    this.send('ReqTitle', { id })
  }

  /** 0 takes the fashion off. */
  static reqRoleAvatar(id: number) {
    this.send('ReqRoleAvatar', { id })
  }

  /** 0 takes the frame off. */
  static reqAvatarFrame(id: number) {
    this.send('ReqAvatarFrame', { id })
  }

  static reqAvatar(avatar: number) {
    this.send('ReqAvatar', { avatar })
  }

  /** Shows the look of another piece in a slot. With `equip_id` 0, shows the piece that the hero really wears. */
  static reqEquipSkinUse(equip_id: number, slot: number) {
    this.send('ReqEquipSkinUse', { equip_id, slot })
  }
}
