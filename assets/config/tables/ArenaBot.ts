/*
 * Makes an arena opponent of each rival, with the rival's own id as `battle_id`.
 */
import { rivals } from '../fights/rivals'
import { numbered } from '../goods'

export default numbered(
  rivals.map(({ id, foe, level, legion, portrait, runes }) => ({
    name: foe.name,
    legion,
    level,
    avatar: String(portrait),
    battle_id: id,
    runes,
  })),
)
