import { idOf, ladder } from '../goods'
import { round } from '../growth'

/** What one of every third stage brings, by weight. */
const spoils = [
  [idOf('dragonScale'), 70],
  [idOf('frostPiece'), 10],
  [idOf('rockPiece'), 10],
  [idOf('phoenixFeather'), 9],
  [idOf('feast'), 1],
]

/** A hero who has just joined passes the first stages with a few blows; the last ones take the strongest. */
export default ladder(30, stage => ({
  hp: round(800 * 1.3 ** stage),
  reward: stage % 3 ? [] : spoils,
}))
