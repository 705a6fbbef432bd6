import { GData } from '../../core/GData'

interface RolePool {
  roleInfocur: { avatarFrameCur: number }
  curUseEquipSkin: readonly { slot: number; equip_id: number }[]
}

/** Not there before the player's looks are known: then he has chosen nothing. */
const rolePool = () => (GData as unknown as { myRoleDataPool?: RolePool }).myRoleDataPool

/** The frame around the player's portrait: key of an AvatarFrame row, 0 for none. */
export const chosenFrame = () => rolePool()?.roleInfocur.avatarFrameCur ?? 0

/** The piece whose look the player shows in a slot, whatever he wears there: key of an Equip row, 0 for none. */
export const chosenPiece = (slot: number) =>
  rolePool()?.curUseEquipSkin.find(look => look.slot === slot)?.equip_id ?? 0
