/*
 * Lets a player pick targets near him in the ranking, snipe them and avenge snipes he has
 * suffered. Both `snipe` and `avenge` check their own condition and then share `attack`, which
 * spends a try, fights, moves points through `rob` and records the result on both sides. The
 * targets, tries and records live in the state from `fighterOf`; the points live in the realm's
 * hunt.
 */
import { notices } from '../../../src/tables'
import { fight } from '../../fights/fight'
import type { Player } from '../../player'
import { roleAt } from '../../ranking'
import { refuse } from '../../refusal'
import { some } from '../arena/ladder'
import {
  expectRivals,
  fighterOf,
  needDragon,
  needLegion,
  type Snipe,
  sendData,
  sendRanking,
  snipes,
  spend,
  topListed,
} from './fighter'
import { preyOf, ranking, rob } from './hunt'
import { visitOf } from './visit'

/** Row of BattleId for a snipe. */
export const duel = 4

const preyOffered = 5
/** Targets are chosen from this many players, the nearest in the ranking. */
const reach = 12
const preyPause = 60
const recordsKept = 30

/**
 * Sends the players whom he can snipe. He can request others once a minute. The list also changes when one of them can
 * lose no more points.
 */
export function offerPrey(player: Player, wantsOthers: boolean) {
  const own = fighterOf(player)
  // Empty while the dragon is away, which also empties the stored list below.
  const near = visitOf(player.realm).isHere ? preyOf(player.realm, player.uid) : []
  const isThere = (uid: number) => near.some(row => row.uid === uid)
  const isNew = wantsOthers && player.isDue(own.preyAt)
  if (isNew) own.preyAt = player.now + preyPause
  // A list of fewer than five is drawn again on every call, but only a granted request starts the
  // pause.
  if (isNew || own.prey.length < preyOffered || !own.prey.every(isThere)) {
    const others = near.slice(0, reach)
    const fresh = some(
      player,
      others.filter(({ uid }) => !own.prey.includes(uid)),
      preyOffered,
    )
    // Fills up with players already listed: if six are near and five of them were listed, at most
    // one is fresh and four stay.
    const known = others.filter(row => !fresh.includes(row)).slice(0, preyOffered - fresh.length)
    own.prey = [...fresh, ...known].map(({ uid }) => uid)
  }
  const list = ranking(player.realm).flatMap((row, index) =>
    own.prey.includes(row.uid) ? roleAt(player, row, index + 1) : [],
  )
  player.send('RespLegionBossHuntList', { list, next_refresh_time: own.preyAt })
}

export function snipe(player: Player, victim: number) {
  if (!fighterOf(player).prey.includes(victim)) refuse(`Player ${victim} is not on the list of targets`)
  attack(player, victim)
}

export function avenge(player: Player, id: number) {
  const record = fighterOf(player).suffered.find(({ record_id }) => record_id === id)
  if (!record || record.win || record.revenged) refuse(`Record ${id} has nothing to avenge`)
  // A lost fight leaves the record open, so he can try again with another try.
  if (!attack(player, record.rival)) return
  record.revenged = 1
  player.send('RespLegionBossRevenge', { record_id: id })
}

function attack(player: Player, victim: number): boolean {
  const { realm, uid, world } = player
  needLegion(player)
  needDragon(player)
  const own = fighterOf(player)
  spend(player, own.hunt, snipes)
  // The stored list may be outdated, and a revenge does not use it: the victim may have lost
  // points three times by now.
  if (!preyOf(realm, uid).some(row => row.uid === victim)) refuse(notices.noPrey)
  const { record, isWon } = fight(player, duel, { rival: world.find(victim) ?? refuse(notices.noPrey) })
  // Must come before `rob`, which gives the player points and so hides that this is his first
  // fight.
  expectRivals(player)
  const taken = isWon ? rob(realm, uid, victim) : 0
  own.done = remember(player, own.done, victim, isWon, taken)
  world.afterwards(victim, other => suffer(other, uid, taken))
  sendData(player)
  sendRanking(player, topListed)
  player.send('RespFight', record)
  return isWon
}

/** Stores a snipe against the player. `taken` is 0 if it has failed. */
export function suffer(player: Player, rival: number, taken: number) {
  const own = fighterOf(player)
  // `rob` takes at least 1 point, so 0 can only mean that the player has defended himself.
  own.suffered = remember(player, own.suffered, rival, !taken, -taken)
  sendData(player)
}

function remember(player: Player, list: Snipe[], rival: number, isWon: boolean, score_change: number) {
  const snipe = {
    record_id: player.newId(),
    rival,
    win: isWon ? 1 : 0,
    score_change,
    revenged: 0,
    date: player.now,
  }
  return [snipe, ...list].slice(0, recordsKept)
}
