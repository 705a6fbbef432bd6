import type { EquipSkinUsed, RespBattle, RespEquipSkinUse, RespRenameFree, RespUniform } from '#gen/proto'
import type { PlayerPool } from '../../core/GData'

const nothingChosen = { titleCur: 0, roleAvatarCur: 0, avatarFrameCur: 0 }

/** How strong the hero is, and how he shows himself. */
export class MyRoleDataPool implements PlayerPool {
  /** His power, and what it was before; -1 until it was sent. */
  curBattleEffe = -1
  lastBattleEffe = -1
  /** The title, fashion and portrait frame that he wears; 0 for none. */
  roleInfocur = { ...nothingChosen }
  /** The looks that he shows in place of what he wears, at most one a slot. */
  curUseEquipSkin: EquipSkinUsed[] = []
  /** How often he may still take another name for nothing. */
  renameFreeNum = 0

  init() {
    this.curBattleEffe = -1
    this.lastBattleEffe = -1
    this.roleInfocur = { ...nothingChosen }
    this.curUseEquipSkin = []
    this.renameFreeNum = 0
  }

  onRespBattle({ battle }: RespBattle) {
    this.lastBattleEffe = this.curBattleEffe
    this.curBattleEffe = battle
  }

  /** A title stays on: none in the message changes nothing. */
  onRespUniform({ title_cur, role_avatar_cur, avatar_frame_cur }: RespUniform) {
    this.roleInfocur = {
      titleCur: title_cur || this.roleInfocur.titleCur,
      roleAvatarCur: role_avatar_cur,
      avatarFrameCur: avatar_frame_cur,
    }
  }

  onRespEquipSkinUse({ skins }: RespEquipSkinUse) {
    const kept = this.curUseEquipSkin.filter(({ slot }) => !skins.some(skin => skin.slot === slot))
    this.curUseEquipSkin = [...kept, ...skins]
  }

  onRespRenameFree({ free }: RespRenameFree) {
    this.renameFreeNum = free
  }
}
