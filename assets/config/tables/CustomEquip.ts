import { equipmentId } from '../equipment'
import { ladder } from '../goods'
import { stagesPerStep, stepsPerPiece } from '../questLists'
import qualities from './EquipQuality'

const slots = 12
/** Quality and special attribute of every four pieces. */
const sets = [
  [4, 8],
  [5, 9],
  [6, 11],
] as const

/** Pieces that the adventure quests give, one for each slot, at the level that heroes have by then. */
export default ladder(slots, slot => {
  const [quality, talent] = sets[Math.floor((slot - 1) / 4)]!
  const stage = slot * stagesPerStep * stepsPerPiece
  const level = Math.round(5 + 0.35 * stage)
  const { attr, random_attr_1 } = qualities[quality]!
  return {
    equip_id: equipmentId(slot, quality),
    level,
    quality,
    fixed_attr: attr.map(([id, first, growth]) => [id, first! + growth! * (level - 1)]),
    random_attr: random_attr_1.filter(([id]) => id === talent).map(([id, , most]) => [id, most]),
  }
})
