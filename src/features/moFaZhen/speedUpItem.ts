import { GData } from '../../core/GData'
import { configGroups, counted } from '../../tables'

/** The hourglass: its item, how many the player has, and the seconds that one takes off. */
export function speedUpItem() {
  const [itemid, seconds] = configGroups('hourglass')[0] as [number, number]
  return { item: counted(itemid, 1), held: GData.myUserInfoPool.getRes(itemid).count, seconds }
}
