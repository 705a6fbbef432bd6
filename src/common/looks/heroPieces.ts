import type { RoleSkin } from '#gen/proto'
import { GData } from '../../core/GData'
import { EquipType, type Row } from '../../tables'
import { chosenPiece } from './chosenLooks'

/** Visible equipment of a hero: keys of `Body` rows, "" for none. */
interface Pieces {
  weapon: string
  body: string
  shield: string
}

/** The hero without equipment. */
const bareHero = () => GData.aaa.sRoleInformationDataPool.getLine(1)!

function lookOf(equipId: number) {
  const look = GData.aaa.sEquipDataPool.getLine(equipId)?.avatar
  return look && look !== '-1' ? look : ''
}

function wornPieces({ weapon, armor, shield }: RoleSkin, isSelf: boolean): Pieces {
  const look = (slot: EquipType, worn: number) => lookOf((isSelf && chosenPiece(slot)) || worn)
  return {
    weapon: look(EquipType.WUQI, weapon),
    body: look(EquipType.CLOTH, armor) || bareHero().body_id,
    shield: look(EquipType.SHIELD, shield),
  }
}

/** A fashion hides all equipment. */
export function heroPieces(skin: RoleSkin, isSelf: boolean): Pieces {
  const fashion = GData.aaa.sAvatarDataPool.getLine(skin.fashion)
  if (!fashion) return wornPieces(skin, isSelf)
  return { weapon: fashion.weapon_id, body: fashion.body_id, shield: fashion.dun_id }
}

/** The player's visible equipment with another piece as a preview. The row "-1" restores the real look. */
export function triedPieces({ avatar }: Row<'Equip'>, slot: EquipType): Pieces {
  const skin = GData.myUserInfoPool.getSelfSkin()
  const pieces = wornPieces(skin, true)
  const tried = avatar === '-1' ? undefined : avatar
  if (slot === EquipType.WUQI) pieces.weapon = tried ?? (lookOf(skin.weapon) || pieces.weapon)
  if (slot === EquipType.CLOTH) pieces.body = tried ?? (lookOf(skin.armor) || bareHero().body_id)
  if (slot === EquipType.SHIELD) pieces.shield = tried ?? (lookOf(skin.shield) || bareHero().dun_id)
  return pieces
}
