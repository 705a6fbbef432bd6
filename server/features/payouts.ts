import { type Feature, part, shared, sharedEach } from '../feature'
import { isInhabitant } from '../inhabitants'
import type { Player } from '../player'
import type { Realm } from '../realm'

interface Kind {
  name: string
  home(player: Player): Realm
  pay(player: Player, owed: never, at: number): void
}

/** How many payouts of each kind are kept. A player who has missed more gets only the latest. */
const kept = 40
/** Milliseconds between the payments to two online players, so that requests are answered meanwhile. */
const pause = 50

const kinds: Kind[] = []

/** Number of payouts so far, by kind. */
const settled = shared('payouts', () => ({ counts: {} as Record<string, number> }))
/** The data that a payout owes each player, by uid. Written once, at the settlement. */
const owed = sharedEach('payout', (_realm, _id: string) => ({ players: {} as Record<number, object>, at: 0 }))

/**
 * Number of the last payout that the player has received, by kind. A new player starts with the current number, as he
 * is owed nothing yet.
 */
const paid = part('payouts', player => ({
  last: Object.fromEntries(
    kinds.map(kind => [kind.name, player.world.has(player.uid) ? 0 : countOf(player, kind)]),
  ),
}))

const countOf = (player: Player, { name, home }: Kind) => settled.read(home(player)).counts[name] ?? 0

/** If the server's count was lost, it has started again from 0, and the player has received none of the new payouts. */
function lastOf(player: Player, kind: Kind) {
  const last = paid(player).last[kind.name] ?? 0
  return last > countOf(player, kind) ? 0 : last
}

/** Online players who are queued for payment. */
const waiting = new WeakSet<Player>()

/**
 * Pays many players at once, for example everybody in a ranking:
 *
 *     const prizes = payout<{ rank: number }>('dragon', (player, { rank }, sentAt) => sendMail(player, …))
 *     prizes(realm, rows.map(({ uid }, index) => ({ uid, rank: index + 1 })))
 *
 * As soon as the rule has succeeded, the server's shared state holds what each player is owed. Online players are paid
 * within moments, all others when they return. Everybody is paid once, with the time of the settlement. `home` returns
 * the server that settles for a player.
 */
export function payout<Owed extends object>(
  name: string,
  pay: (player: Player, owed: Owed, at: number) => void,
  home = (player: Player) => player.realm,
) {
  if (kinds.some(kind => kind.name === name)) throw new Error(`Two payouts use the name "${name}"`)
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

/** Numbers of the payouts of a kind that the player hasn't received, earliest first. */
function missing(player: Player, kind: Kind) {
  const count = countOf(player, kind)
  const last = Math.max(lastOf(player, kind), count - kept)
  return Array.from({ length: Math.max(0, count - last) }, (_, index) => last + 1 + index)
}

/** Has to be fast: it runs after every rule, and for all online players. */
const isOwed = (player: Player) => kinds.some(kind => countOf(player, kind) > lastOf(player, kind))

function payInTurn(players: Player[]) {
  for (const player of players) waiting.add(player)
  const next = () => {
    const player = players.shift()
    if (!player) return
    waiting.delete(player)
    // Players who have left meanwhile are paid when they return.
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
