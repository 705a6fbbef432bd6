import type { LegionBossNum } from '#gen/proto'
import { type ConfigName, configGroups, counted, notices, ResType } from '../../../src/tables'
import { part } from '../../feature'
import { computeFight } from '../../fights/computeFight'
import { heroOf, monsterOf } from '../../fights/fight'
import { giveQuietly, take } from '../../items'
import { cardOf } from '../../people'
import type { Player } from '../../player'
import { type Dice, dice, draw } from '../../random'
import { rankingFor } from '../../ranking'
import { refuse } from '../../refusal'
import { tables } from '../../tables'
import { rankOf } from '../arena/ladder'
import { legionIdOf, membership } from '../legion/legions'
import { progress } from '../quest'
import { addPoints, deedsOf, huntOf, legionRanking, pointsFor, ranking, scoreOf } from './hunt'
import { dragonOf, visitOf } from './visit'

/** Seconds between two challenges, and between two snipes. */
export const cooldown = 300

const challenges = {
  none: notices.usedUp,
  rests: notices.challengeRests,
  prices: 'legionBossPrices',
} as const
export const snipes = {
  none: notices.noSnipes,
  rests: notices.snipeRests,
  prices: 'legionSnipePrices',
} as const

const mostListed = 100
/** Length of the ranking that is sent with a fight. */
export const topListed = 10
/** Seconds from a player's first fight until an inhabitant snipes him. */
const peace = 2 * 3600

export interface Snipe {
  record_id: number
  /** Uid of the opponent. */
  rival: number
  /** 1 if the player has won, as attacker or defender. */
  win: number
  score_change: number
  revenged: number
  date: number
}

const tries = (num: number): LegionBossNum => ({ num, num_bought: 0, regen: 0, cooldown: 0 })

/** A player's state in the hunt for the dragon. */
export const fighterOf = part('dragon', () => ({
  /** The `since` of the visit that the player's tries were given for; -1 before the first one. */
  since: -1,
  fight: tries(0),
  hunt: tries(0),
  /** Uids of the players whom he can snipe, and when he can request others. */
  prey: [] as number[],
  preyAt: 0,
  /** Snipes against the player, and his own. The latest comes first. */
  suffered: [] as Snipe[],
  done: [] as Snipe[],
  /** The legion whose deeds the client has received, and `since` of the last visit that `meetOthers` has handled. */
  legion: 0,
  met: -1,
}))

/** Gives the player his tries for the day when the dragon has come, and takes them when he has left. */
export function renewTries(player: Player) {
  const { since, isHere } = visitOf(player.realm)
  const { battle_count, hunt_count } = dragonOf(player.realm).row
  Object.assign(fighterOf(player), {
    since,
    fight: tries(isHere ? battle_count : 0),
    hunt: tries(isHere ? hunt_count : 0),
    prey: [],
    preyAt: 0,
  })
}

/**
 * Called when a player has left the legion `last`, or has joined one. A pause before the next legion shows that he has
 * left it himself.
 */
export function noteLegion(player: Player, last: number) {
  const { left } = huntOf(player.realm)
  const { id, restsUntil } = membership(player)
  if (id) delete left[player.uid]
  else left[player.uid] = { legion: last, hasQuit: restsUntil > player.now }
}

// --- messages

export function sendData(player: Player) {
  const { realm, uid } = player
  const { end, isHere } = visitOf(realm)
  const { row, spells } = dragonOf(realm)
  const { fight, hunt } = fighterOf(player)
  player.send('RespLegionBossData', {
    boss_info: { boss_id: row.id, spells, open: isHere ? 1 : 0, close_time: player.fromRealm(end) },
    fight,
    hunt,
    my_score: scoreOf(realm, uid),
  })
}

export function sendDeeds(player: Player) {
  const { realm } = player
  const id = legionIdOf(player)
  player.send('RespLegionBossTrends', { server: deedsOf(realm, 0), legion: id ? deedsOf(realm, id) : [] })
}

const listed = (wanted: number) => (wanted > 0 ? Math.min(wanted, mostListed) : mostListed)

export function sendRanking(player: Player, wanted: number) {
  player.send('RespLegionBossRank', rankingFor(player, ranking(player.realm), listed(wanted)))
}

export function sendLegionRanking(player: Player, wanted: number) {
  const rows = legionRanking(player.realm).map(({ legion: { id, name }, score }, index) => ({
    legion: { legion_id: id, name },
    score,
    rank: index + 1,
  }))
  const mine = rows.find(({ legion }) => legion.legion_id === legionIdOf(player))
  player.send('RespLegionBossLegionRank', {
    rank_list: rows.slice(0, listed(wanted)),
    my_rank: mine ?? { score: 0, rank: 0 },
  })
}

/** Sends the snipes against the player, or his own if `hunt` is 1. */
export function sendRecords(player: Player, hunt: number) {
  const { suffered, done } = fighterOf(player)
  const records = (hunt ? done : suffered).flatMap(({ rival, ...record }) => {
    const other = player.world.find(rival)
    return other ? [{ ...record, attacker: cardOf(other) }] : []
  })
  player.send('RespLegionBossRecord', { hunt, records })
}

// --- the dragon

export function needLegion(player: Player) {
  if (!legionIdOf(player)) refuse(notices.joinLegionFirst)
}

export function needDragon(player: Player) {
  if (!visitOf(player.realm).isHere) refuse(notices.dragonAway)
}

export function spend(
  player: Player,
  held: LegionBossNum,
  { none, rests }: typeof challenges | typeof snipes,
) {
  if (held.num <= 0) refuse(none)
  if (!player.isDue(held.cooldown)) refuse(rests)
  held.num--
  held.cooldown = player.now + cooldown
}

/** Computes a fight between a hero and the dragon. */
export function strike(hero: Player, dice: Dice) {
  const { row, spells } = dragonOf(hero.realm)
  const defender = { ...monsterOf(row.battle_id), spells }
  return computeFight({ battle: row.battle_id, attacker: heroOf(hero), defender, dice })
}

export function challenge(player: Player) {
  const { realm, uid } = player
  needLegion(player)
  needDragon(player)
  spend(player, fighterOf(player).fight, challenges)
  const { record, damage } = strike(player, dice(player))
  record.result.items = giveQuietly(player, spoils(player, damage))
  expectRivals(player)
  addPoints(realm, uid, pointsFor(damage))
  progress(player, 'fightLegionBoss')
  sendData(player)
  sendRanking(player, topListed)
  player.send('RespFight', record)
}

/** One random reward for each stage of the damage meter that the player has passed. Some stages have none. */
const spoils = (player: Player, damage: number) =>
  tables.sBossRankDataPool
    .getLines()
    .filter(({ hp, reward }) => damage >= hp && reward.length)
    .map(({ reward }) => counted(draw(player, reward, ({ prob }) => prob).id, 1))

/**
 * When a player fights for the first time, plans a snipe against him by an inhabitant, so that he has something to
 * avenge.
 */
export function expectRivals({ realm, uid }: Player) {
  const { rows, ambushes } = huntOf(realm)
  if (!rankOf(rows, uid) && !ambushes.some(plan => plan.uid === uid))
    ambushes.push({ uid, at: realm.now + peace })
}

// --- more tries

/** Adds a try, unless the player has as many as at the beginning of the visit. */
function addTry(player: Player, isSnipe: boolean) {
  needLegion(player)
  needDragon(player)
  const { battle_count, hunt_count } = dragonOf(player.realm).row
  const { fight, hunt } = fighterOf(player)
  const held = isSnipe ? hunt : fight
  if (held.num >= (isSnipe ? hunt_count : battle_count)) refuse(notices.enoughTries)
  held.num++
  return held
}

export function buyTry(player: Player, isSnipe: boolean) {
  const held = addTry(player, isSnipe)
  const name: ConfigName = (isSnipe ? snipes : challenges).prices
  const price = configGroups(name)[0]![held.num_bought] ?? refuse(notices.timesUsedUp)
  held.num_bought++
  take(player, counted(ResType.DIAMOND, price))
  sendData(player)
}

export function earnChallenge(player: Player) {
  addTry(player, false)
  sendData(player)
}
