/*
 * Makes a row for each dragon fight. The dragons differ in title and fight only: they share the
 * reward and the full list of skills, all weighted 1.
 */
import { dragonSkills } from '../dragonSkills'
import { dragonFights } from '../fights/dragons'
import { numbered, pack } from '../goods'

export default numbered(
  dragonFights.map(({ id, title }) => ({
    name: title,
    battle_id: id,
    battle_count: 5,
    hunt_count: 6,
    random_skill: dragonSkills.map(skill => [skill.id, 1]),
    reward: pack({ dragonScale: 10, phoenixFeather: 5, frostPiece: 2, rockPiece: 2, feast: 1 }),
  })),
)
