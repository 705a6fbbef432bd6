import { equipmentId } from '../equipment'
import { ladder } from '../goods'
import qualities from './EquipQuality'

const slots = 12

/** Pieces that are given, not summoned: quality, level, and what each of them is good at. */
const sets = [
  [4, 10, 8],
  [5, 25, 9],
  [6, 40, 11],
] as const

/** Piece 1 of a set is the weapon; the next set goes on after the last piece of the one before. */
export default ladder(sets.length * slots, piece => {
  const [quality, level, talent] = sets[Math.floor((piece - 1) / slots)]!
  const slot = ((piece - 1) % slots) + 1
  const { attr, random_attr_1 } = qualities[quality]!
  return {
    equip_id: equipmentId(slot, quality),
    level,
    quality,
    fixed_attr: attr.map(([id, first, growth]) => [id, first! + growth! * (level - 1)]),
    random_attr: random_attr_1.filter(([id]) => id === talent).map(([id, , most]) => [id, most]),
  }
})
