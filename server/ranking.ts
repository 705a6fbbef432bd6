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

/** The best of a ranking, and the player's own place. */
export function rankingFor(player: Player, rows: readonly Row[], most = listed) {
  const own = rows.findIndex(({ uid }) => uid === player.uid)
  return {
    rank_list: rows.slice(0, most).flatMap((row, index) => roleAt(player, row, index + 1)),
    my_rank: own < 0 ? undefined : roleAt(player, rows[own]!, own + 1)[0],
  }
}

/** Seconds for which a long ranking stays as it is, however many look at it. */
const lasting = 5

/** The ranking of each server, made anew after some seconds, or once `forget` says that a player has a new place. */
export function lastingRanking(make: (realm: Realm) => readonly Row[]) {
  const made = new WeakMap<Realm, { turn: number; rows: readonly Row[] }>()
  const rowsOf = (realm: Realm) => {
    const turn = Math.floor(realm.now / lasting)
    const known = made.get(realm)
    if (known?.turn === turn) return known.rows
    const rows = make(realm)
    made.set(realm, { turn, rows })
    return rows
  }
  return Object.assign(rowsOf, { forget: (realm: Realm) => void made.delete(realm) })
}
