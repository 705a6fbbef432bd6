import { type Feature, part, shared, sharedEach } from '../feature'
import { isInhabitant } from '../inhabitants'
import type { Player } from '../player'
import type { Realm } from '../realm'

interface Kind {
  name: string
  home(player: Player): Realm
  pay(player: Player, owed: never, at: number): void
}

/** Of each kind. Who has been away for longer gets the last ones. */
const kept = 40
/** Milliseconds from one player to the next, of those who are online: all others are answered between them. */
const pause = 50

const kinds: Kind[] = []

/** How many payouts of each kind there have been. */
const settled = shared('payouts', () => ({ counts: {} as Record<string, number> }))
/** What each player is owed, by uid: written once, at the settlement. */
const owed = sharedEach('payout', (_realm, _id: string) => ({ players: {} as Record<number, object>, at: 0 }))

/** The number of the last payout that the player has got, of each kind. A new one is owed nothing yet. */
const paid = part('payouts', player => ({
  last: Object.fromEntries(
    kinds.map(kind => [kind.name, player.world.has(player.uid) ? 0 : countOf(player, kind)]),
  ),
}))

const countOf = (player: Player, { name, home }: Kind) => settled.read(home(player)).counts[name] ?? 0

/** A count that was lost begins anew: nothing of it has been paid yet. */
function lastOf(player: Player, kind: Kind) {
  const last = paid(player).last[kind.name] ?? 0
  return last > countOf(player, kind) ? 0 : last
}

/** Those online whose turn comes. */
const waiting = new WeakSet<Player>()

/**
 * Pays many players at one time, such as all who stand on a ladder:
 *
 *     const prizes = payout<{ rank: number }>('dragon', (player, { rank }, sentAt) => sendMail(player, …))
 *     prizes(realm, rows.map(({ uid }, index) => ({ uid, rank: index + 1 })))
 *
 * What each is owed stands in what the server's players share as soon as the rule has succeeded. Who is online gets it
 * in the next moments, everybody else when he comes next: each once, dated the time of the settlement. `home` is the server that settles for a player.
 */
export function payout<Owed extends object>(
  name: string,
  pay: (player: Player, owed: Owed, at: number) => void,
  home = (player: Player) => player.realm,
) {
  if (kinds.some(kind => kind.name === name)) throw new Error(`Two payouts are called "${name}"`)
  kinds.push({ name, pay, home })
  return (realm: Realm, list: readonly (Owed & { uid: number })[], at = realm.now) => {
    const players = list.filter(({ uid }) => uid > 0 && !isInhabitant(uid))
    if (!players.length) return
    const { counts } = settled(realm)
    const number = (counts[name] ?? 0) + 1
    counts[name] = number
    Object.assign(owed(realm, `${name}_${number % kept}`), {
      players: Object.fromEntries(players.map(({ uid, ...owed }) => [uid, owed])),
      at,
    })
    realm.world.changes.tell(() => payInTurn(realm.world.present.filter(player => isOwed(player))))
  }
}

/** Numbers of the payouts of a kind that the player has not got, the first of them first. */
function missing(player: Player, kind: Kind) {
  const count = countOf(player, kind)
  const last = Math.max(lastOf(player, kind), count - kept)
  return Array.from({ length: Math.max(0, count - last) }, (_, index) => last + 1 + index)
}

/** It is asked after every rule, and of all who are online. */
const isOwed = (player: Player) => kinds.some(kind => countOf(player, kind) > lastOf(player, kind))

function payInTurn(players: Player[]) {
  for (const player of players) waiting.add(player)
  const next = () => {
    const player = players.shift()
    if (!player) return
    waiting.delete(player)
    // Who has left meanwhile gets it when he comes back.
    if (player.line) player.catchUp()
    setTimeout(next, pause).unref()
  }
  setTimeout(next).unref()
}

export const payouts: Feature = {
  last: true,

  nextAt: player => (!(player.line && waiting.has(player)) && isOwed(player) ? 0 : undefined),

  due(player) {
    for (const kind of kinds) {
      const home = kind.home(player)
      for (const number of missing(player, kind)) {
        const { players, at } = owed.read(home, `${kind.name}_${number % kept}`)
        const own = players[player.uid]
        if (own) kind.pay(player, structuredClone(own) as never, player.fromRealm(at))
        paid(player).last[kind.name] = number
      }
    }
  },
}
