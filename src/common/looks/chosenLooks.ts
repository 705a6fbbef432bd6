import { GData } from '../../core/GData'

/** The player's portrait frame: key of an `AvatarFrame` row, 0 for none. */
export const chosenFrame = () => GData.myRoleDataPool?.roleInfocur.avatarFrameCur ?? 0

/**
 * The piece whose look the player has chosen for a slot, independent of what he wears: key of an `Equip` row, 0 for
 * none.
 */
export const chosenPiece = (slot: number) => GData.myRoleDataPool?.getCurSlotEquipSkin(slot)?.equip_id ?? 0
