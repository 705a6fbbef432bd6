import { computeFight } from '../../fights/computeFight'
import { heroOf } from '../../fights/fight'
import { diceOf, isInhabitant, uidsOf } from '../../inhabitants'
import type { Player } from '../../player'
import { roll } from '../../random'
import type { Realm } from '../../realm'
import { legionOf, sittings } from '../legion/legions'
import { cooldown, strike } from './fighter'
import { addPoints, canLose, huntOf, pointsFor, preyOf, rob } from './hunt'
import { duel, suffer } from './snipes'
import { visitOf } from './visit'

/** What the heroes whom the server makes up do about the dragon. */

/** As players get there. */
const leastLevel = 27
/** What is older when it is noted is no news. */
const newsLife = 60
/** By how much one challenge differs from the next. */
const spread = 0.1
/** So many try who could snipe a player. */
const mostRivals = 10

interface Plan {
  at: number
  uid: number
  isSnipe: boolean
}

/** By server, what its heroes do while the dragon is there, and how much of that each of them can take off him. */
const known = new WeakMap<Realm, { since: number; plans: Plan[]; damages: Map<number, number> }>()

function villageOf(realm: Realm) {
  const { since, end } = visitOf(realm)
  let village = known.get(realm)
  if (village?.since !== since) {
    const plans = uidsOf(realm.sid).flatMap(uid => plansFor(uid, since, end))
    village = { since, plans: plans.sort((a, b) => a.at - b.at), damages: new Map() }
    known.set(realm, village)
  }
  return village
}

/** One fight is computed for each hero and visit: hundreds would hold up the players. */
function damageOf(realm: Realm, uid: number) {
  const { damages, since } = villageOf(realm)
  const damage = damages.get(uid) ?? strike(realm.world.find(uid)!, diceOf(uid, since)).damage
  damages.set(uid, damage)
  return damage
}

/** Two to five challenges, if he plays while the dragon is there, and then he looks for somebody to snipe. */
function plansFor(uid: number, since: number, end: number): Plan[] {
  const times = sittings(uid, end).filter(({ at }) => at >= since)
  const deeds = times.length && 3 + Math.floor(4 * roll(diceOf(uid, end + 1)))
  return Array.from({ length: deeds }, (_, index) => ({
    uid,
    at: times[index % times.length]!.at + cooldown * Math.floor(index / times.length),
    isSnipe: index === deeds - 1,
  }))
}

/** They wait until a player may fight who could meet them; what they have done until then is done at once. */
export function wakeVillage(realm: Realm) {
  const hunt = huntOf(realm)
  if (hunt.played || !visitOf(realm).isHere) return false
  hunt.played = visitOf(realm).since
  playVillage(realm)
  return true
}

/** When one of them does something next. */
export function nextDeed(realm: Realm) {
  const { played, ambushes } = huntOf(realm)
  if (!played || !visitOf(realm).isHere) return Number.POSITIVE_INFINITY
  const next = villageOf(realm).plans.find(({ at }) => at > played)
  return Math.min(next?.at ?? Number.POSITIVE_INFINITY, ...ambushes.map(({ at }) => at))
}

export function playVillage(realm: Realm) {
  const hunt = huntOf(realm)
  const { end, isHere } = visitOf(realm)
  if (!hunt.played || !isHere) return
  const until = Math.min(realm.now, end)
  for (const plan of villageOf(realm).plans) if (plan.at > hunt.played && plan.at <= until) act(realm, plan)
  hunt.played = until
  const isDue = ({ at }: { at: number }) => at <= until
  for (const { uid } of hunt.ambushes.filter(isDue)) realm.world.afterwards(uid, ambush)
  hunt.ambushes = hunt.ambushes.filter(plan => !isDue(plan))
}

function act(realm: Realm, { uid, at, isSnipe }: Plan) {
  if (realm.world.find(uid)!.role.level < leastLevel || !legionOf(realm, uid)) return
  const isNews = at > realm.now - newsLife
  const luck = 1 + spread * (2 * roll(diceOf(uid, at)) - 1)
  const damage = damageOf(realm, uid) * luck
  if (!isSnipe) return addPoints(realm, uid, pointsFor(damage), isNews)
  // Players are sniped once a day, when they have fought.
  const prey = preyOf(realm, uid).find(row => isInhabitant(row.uid))
  if (prey && damage > damageOf(realm, prey.uid)) rob(realm, uid, prey.uid, isNews)
}

/** One of them snipes a player, if one near him in the ranking is strong enough. */
function ambush(player: Player) {
  const { realm, uid } = player
  if (!visitOf(realm).isHere || !canLose(realm, uid)) return
  const rivals = preyOf(realm, uid)
    .filter(row => isInhabitant(row.uid))
    .slice(0, mostRivals)
  const defender = heroOf(player)
  const wins = (rival: number) =>
    computeFight({
      battle: duel,
      attacker: heroOf(realm.world.find(rival)!),
      defender,
      dice: diceOf(rival, realm.now),
    }).isWon
  const winner = rivals.find(rival => wins(rival.uid))
  if (winner) suffer(player, winner.uid, rob(realm, winner.uid, uid))
  else if (rivals[0]) suffer(player, rivals[0].uid, 0)
}
