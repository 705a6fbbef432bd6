import { featurePools } from '../featurePools'

/** The frame around the player's portrait: key of an AvatarFrame row, 0 for none. */
export const chosenFrame = () => featurePools.myRoleDataPool?.roleInfocur.avatarFrameCur ?? 0

/** The piece whose look the player shows in a slot, whatever he wears there: key of an Equip row, 0 for none. */
export const chosenPiece = (slot: number) =>
  featurePools.myRoleDataPool?.curUseEquipSkin.find(look => look.slot === slot)?.equip_id ?? 0
