import { rivals } from '../fights/rivals'
import { numbered } from '../goods'

export default numbered(
  rivals.map(({ id, foe, level, legion, runes }, place) => ({
    name: foe.name,
    legion,
    level,
    avatar: String(1 + ((place * 5) % 24)),
    battle_id: id,
    runes,
  })),
)
