/*
 * Sets up the arena in which players of one server compete, and connects it to requests, debug
 * commands and the daily reset. The ladder, fights and rewards are handled by `Arena`, to which
 * this code gives its prices, tables and messages. Tickets are managed here: a fight uses one up,
 * while a new day and lucky summons bring more, both through `addTickets` and its limit.
 */
import { CardType, configGroups, configItem, FunctionUnLockType } from '../../src/tables'
import type { Feature } from '../feature'
import { uidsOf } from '../inhabitants'
import { addCounts, countOf, take } from '../items'
import type { Player } from '../player'
import { random } from '../random'
import { within } from '../refusal'
import { tables } from '../tables'
import { Arena } from './arena/Arena'
import { hasCard } from './cards'
import { isOpen, whenOpen } from './unlock'

const jjc = new Arena({
  name: 'Arena',
  gate: FunctionUnLockType.JJC,
  home: player => player.realm,
  // Bots from the table get negative uids, which keeps them apart from players: the arena looks up
  // a bot's own battle when the uid is below 0.
  strangers: ({ sid }) => [...uidsOf(sid), ...tables.sArenaBotDataPool.getLines().map(({ id }) => -id)],
  remembered: 12,
  battle: 1,
  goal: 'fightArena',
  refresh: 'arenaRefresh',
  reward: 'arenaReward',
  pay: player => take(player, configItem('arenaTicket')),
  bands: () => tables.sArenaRewardDataPool.getLines(),
  letters: { 1: 2, 2: 3 },

  // The client expects the remaining seconds.
  send: (player, { rewards, refreshAt }) =>
    player.send('RespArenaInfo', { rewards, next_refresh: Math.max(-1, refreshAt - player.now) }),
})

/** On average, one ticket is found in this many summons. */
const summonsPerTicket = 20

/** The player gets free tickets only up to this number. The permanent card raises it. */
const mostTickets = (player: Player) =>
  configGroups('arenaTicketsMost')[hasCard(player, CardType.FOREVER) ? 1 : 0]![0]!

function addTickets(player: Player, wanted: number) {
  const { itemid } = configItem('arenaTicket')
  // With a limit of 10 and 9 tickets held, 3 wanted ones become 1. A player above the limit gets a
  // negative number here, so he gains and loses nothing.
  const num = Math.min(wanted, mostTickets(player) - countOf(player, itemid))
  if (num > 0) addCounts(player, [{ id: itemid, num }])
}

/** Gives a ticket for some of these summons, up to the limit. */
export function findTickets(player: Player, summons: number) {
  if (!isOpen(player, FunctionUnLockType.JJC)) return
  // Each summon has its own roll, so ten summons bring half a ticket on average.
  const found = Array.from({ length: summons }, () => random(player)).filter(
    chance => chance < 1 / summonsPerTicket,
  )
  addTickets(player, found.length)
}

/** The arena of a single server. */
export const arena: Feature = {
  ...jjc.hooks,

  details: player => ({ arena_score: jjc.scoreOf(player) }),

  newDay(player) {
    // Wanting infinitely many leaves only the limit to decide, so this fills up whatever is
    // lacking.
    if (isOpen(player, FunctionUnLockType.JJC)) addTickets(player, Number.POSITIVE_INFINITY)
  },

  requests: whenOpen(FunctionUnLockType.JJC, {
    ReqArenaRankList: player => jjc.sendRanks(player),
    ReqArenaRival: (player, { refresh }) => jjc.offer(player, refresh === 1),
    ReqArenaFight: (player, { target }) => jjc.challenge(player, target),
    ReqArenaRecord: player => jjc.sendRecords(player),
    ReqArenaRevenge: (player, { record_id }) => jjc.revenge(player, record_id),
    ReqArenaReward: (player, { reward_type }) => jjc.claim(player, reward_type),
  }),

  commands: {
    'arenaend type (1 the day, 2 the week)': (player, type) => jjc.endNow(player, within(type!, 1, 2)),
    'arenascore n': (player, score) => jjc.setScore(player, within(score!, 0, 10 ** 8)),
  },
}
