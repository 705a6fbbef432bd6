import { idOf, ladder } from '../goods'
import { round } from '../growth'

/** Every third stage gives one of these, drawn by weight. */
const spoils = [
  [idOf('dragonScale'), 70],
  [idOf('frostPiece'), 10],
  [idOf('rockPiece'), 10],
  [idOf('phoenixFeather'), 9],
  [idOf('feast'), 1],
]

/** New legion members pass the first stages with a few hits. The last ones need the strongest heroes. */
export default ladder(30, stage => ({
  hp: round(800 * 1.3 ** stage),
  reward: stage % 3 ? [] : spoils,
}))
