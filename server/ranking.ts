import type { ArenaRole } from '#gen/proto'
import { cardOf } from './people'
import type { Player } from './player'
import type { Realm } from './realm'

/** A place in a ranking. */
export interface Row {
  uid: number
  score: number
}

const listed = 100

/** Who stands at a rank, as the client reads it; nobody for who is lost. */
export function roleAt({ world }: Player, { uid, score }: Row, rank: number): ArenaRole[] {
  const person = world.find(uid)
  return person ? [{ player: cardOf(person), score, rank }] : []
}

const placeOf = (player: Player, rows: readonly Row[]) => {
  const own = rows.findIndex(({ uid }) => uid === player.uid)
  return own < 0 ? undefined : roleAt(player, rows[own]!, own + 1)[0]
}

/** The best of a ranking, and the player's own place. */
export const rankingFor = (player: Player, rows: readonly Row[], most = listed) => ({
  rank_list: rows.slice(0, most).flatMap((row, index) => roleAt(player, row, index + 1)),
  my_rank: placeOf(player, rows),
})

/** Seconds for which a long ranking stays as it is, however many look at it. */
const lasting = 5

/**
 * The same for a ranking that takes long to make: each server's is made anew after some seconds, or once `forget` says
 * that a player has a new place.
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
