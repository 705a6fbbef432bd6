import { GData } from '../../core/GData'

/** The frame around the player's portrait: key of an AvatarFrame row, 0 for none. */
export const chosenFrame = () => GData.myRoleDataPool?.roleInfocur.avatarFrameCur ?? 0

/** The piece whose look the player shows in a slot, whatever he wears there: key of an Equip row, 0 for none. */
export const chosenPiece = (slot: number) => GData.myRoleDataPool?.getCurSlotEquipSkin(slot)?.equip_id ?? 0
