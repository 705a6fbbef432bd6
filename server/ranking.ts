import type { ArenaRole } from '#gen/proto'
import { cardOf } from './people'
import type { Player } from './player'
import type { Realm } from './realm'

/** An entry of a ranking. */
export interface Row {
  uid: number
  score: number
}

const listed = 100

/** The entry at a rank, in the client's format. Empty if the player's file is missing or damaged. */
export function roleAt({ world }: Player, { uid, score }: Row, rank: number): ArenaRole[] {
  const person = world.find(uid)
  return person ? [{ player: cardOf(person), score, rank }] : []
}

const placeOf = (player: Player, rows: readonly Row[]) => {
  const own = rows.findIndex(({ uid }) => uid === player.uid)
  return own < 0 ? undefined : roleAt(player, rows[own]!, own + 1)[0]
}

/** The top of a ranking, and the player's own entry. */
export const rankingFor = (player: Player, rows: readonly Row[], most = listed) => ({
  rank_list: rows.slice(0, most).flatMap((row, index) => roleAt(player, row, index + 1)),
  my_rank: placeOf(player, rows),
})

/** How long a ranking is cached, in seconds. */
const lasting = 5

/**
 * The same with a cache, for rankings that are slow to compute. A server's ranking is computed again after some
 * seconds, or after a call of `forget`, when a player's place has changed.
 */
export function lastingRanking(make: (realm: Realm) => readonly Row[]) {
  const made = new WeakMap<Realm, { turn: number; rows: readonly Row[]; rank_list: ArenaRole[] }>()
  const rankingOf = (player: Player) => {
    const { realm } = player
    const turn = Math.floor(realm.now / lasting)
    let known = made.get(realm)
    if (known?.turn !== turn) {
      const rows = make(realm)
      known = { turn, rows, rank_list: rankingFor(player, rows).rank_list }
      made.set(realm, known)
    }
    return { rank_list: known.rank_list, my_rank: placeOf(player, known.rows) }
  }
  return Object.assign(rankingOf, { forget: (realm: Realm) => void made.delete(realm) })
}
