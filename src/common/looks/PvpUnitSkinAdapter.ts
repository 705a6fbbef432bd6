import type { RoleSkin } from '#gen/proto'
import { GData } from '../../core/GData'
import type { Handler } from '../../core/Handler'
import { SkinActionType } from '../../core/SkinAdapter'
import type { Component } from '../../engine/ui'
import type { EquipType, Row } from '../../tables'
import { getBodyAnimSpineNode } from '../unitFigures'
import { heroPieces, triedPieces } from './heroPieces'
import { LayeredLook } from './LayeredLook'

/** From back to front. Monsters and single fashions use only weapon, body and shield. */
enum Layer {
  WING,
  WEAPON,
  BODY,
  FAIRY,
  SHIELD,
}

/** The look of a hero or a monster. */
export class PvpUnitSkinAdapter extends LayeredLook {
  /** `isSelf` marks the player of this device, whose chosen looks replace those of his equipment. */
  setPlayerSkin(skin: RoleSkin | null | undefined, isSelf = false) {
    if (!skin) return
    const { weapon, body, shield } = heroPieces(skin, isSelf)
    const hasWing = skin.wing_level !== 0 && skin.wing_skin !== -1
    const wing = hasWing ? GData.aaa.sWingsSkinDataPool.getLine(skin.wing_skin) : null
    const fairy = GData.aaa.sFairyDataPool.getLine(skin.fairy)
    this.setSkinByType(Layer.WING, wing?.skin)
    this.setSkinByType(Layer.WEAPON, weapon)
    this.setSkinByType(Layer.BODY, body)
    this.setSkinByType(Layer.FAIRY, fairy?.skin)?.setPosition(fairy!.site[0]!, fairy!.site[1]!)
    this.setSkinByType(Layer.SHIELD, shield)
    this.rest()
  }

  /** Shows a fashion alone, or any other figure without equipment. */
  showAvatarQuick({ weapon_id, body_id, dun_id }: Pick<Row<'Avatar'>, 'weapon_id' | 'body_id' | 'dun_id'>) {
    this.showAlone([weapon_id, body_id, dun_id])
  }

  /** Previews a piece on the player's own hero. Wings and fairy stay as they are. */
  setEquipSkinQuick(piece: Row<'Equip'>, slot: EquipType) {
    const { weapon, body, shield } = triedPieces(piece, slot)
    this.setSkinByType(Layer.WEAPON, weapon)
    this.setSkinByType(Layer.BODY, body)
    this.setSkinByType(Layer.SHIELD, shield)
    this.rest()
  }

  /** Previews wings on the player's own hero, at their first level. */
  wearWing(wing: number) {
    const skin = { ...GData.myUserInfoPool.getSelfSkin(), wing_level: 1, wing_skin: wing, fairy: 0 }
    this.setPlayerSkin(skin, true)
  }

  setMonsterSkin(monsterId: number) {
    const monster = GData.aaa.sMonsterDataPool.getLine(monsterId)
    const { body_type, body, weapon_id, body_id, dun_id } = monster ?? {}
    if (body_type === 1) this.showAlone([body])
    else if (body_type === 2) this.showAlone([weapon_id, body_id, dun_id])
    else this.rest()
  }

  /** Also clears the layers that are not used. */
  private showAlone(looks: (string | undefined)[]) {
    for (let at = 0; at <= Layer.SHIELD; at++) this.setSkinByType(at, looks[at])
    this.rest()
  }

  /** Sets one layer by the key of a `Body` row; "" and "-1" clear it. */
  setSkinByType(at: number, body = '') {
    return this.setLayer(at, body === '-1' ? '' : body)
  }

  protected load(body: string, parent: Component, complete: Handler) {
    return getBodyAnimSpineNode(body, parent, complete)
  }

  override playHurt(facing = this.orientation, speed = 1) {
    this.act(SkinActionType.HURT, facing, speed)
  }

  private rest() {
    this.status = SkinActionType.NONE
    this.playIdle()
    this.setGray(false)
  }
}
