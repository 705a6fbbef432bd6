/*
 * Sets up an `Arena` whose ladder is shared by a group of servers, and connects it to the requests
 * of the client. The arena does the matching, fighting and ranking, and calls back here for what
 * differs: where the ladder lives, who fills it, what a fight costs and how the state is sent. The
 * daily counts belong to the player, while the ladder belongs to the realm of the group's first
 * server.
 */
import { configGroups, configNumber, FunctionUnLockType, notices } from '../../src/tables'
import { type Feature, part } from '../feature'
import { uidsOf } from '../inhabitants'
import { take } from '../items'
import { refuse, within } from '../refusal'
import { groupOf, serverGroups } from '../servers'
import { tables } from '../tables'
import { Arena } from './arena/Arena'
import { whenOpen } from './unlock'

/** Today's fights, and how many more the player has bought for today. */
const counts = part('crossFights', () => ({ fought: 0, bought: 0 }))

/** How many inhabitants of each server are on the ladder: those who have been there for longest. */
const strangers = 80

const legendary = new Arena({
  name: 'CrossArena',
  gate: FunctionUnLockType.LegendaryJJC,
  // Every player of a group must get the same realm here, or the group would split into several
  // ladders.
  home: player => player.world.realm(groupOf(player.sid)[0]!),

  strangers: ({ sid }) => groupOf(sid).flatMap(server => uidsOf(server).slice(-strangers)),
  remembered: 4,
  battle: 2,
  goal: 'fightCrossArena',
  refresh: 'crossArenaRefresh',
  reward: 'crossArenaReward',

  pay(player) {
    const today = counts(player)
    // Purchases raise the limit instead of lowering `fought`: with 5 fights a day and 1 bought,
    // the sixth passes and the seventh is refused.
    if (today.fought >= configNumber('crossArenaFights') + today.bought) refuse(notices.usedUp)
    today.fought++
    legendary.sendInfo(player)
  },

  bands: () => tables.sCrossArenaRewardDataPool.getLines(),
  letters: { 1: 4, 2: 4 },

  send(player, { rewards, refreshAt }) {
    const { fought, bought } = counts(player)
    player.send('RespCrossArenaInfo', {
      rewards,
      next_refresh: refreshAt,
      fight_num: fought,
      buy_num: bought,
    })
  },
})

/** The arena that a group of servers shares. */
export const crossArena: Feature = {
  ...legendary.hooks,

  // This and `newDay` come after the spread, so they replace hooks of the same name from the
  // arena.
  login(player) {
    const node = (id: number) => ({ node: id, prefix: `S${id}` })
    player.send('RespCross', {
      MyNode: player.sid,
      Server: serverGroups.map(({ servers: [main, ...others], level }) => ({
        main: node(main!),
        sub: others.map(node),
        level,
      })),
    })
    legendary.sendInfo(player)
  },

  newDay(player) {
    // Clears purchases too, so unused ones don't carry over and prices start from the first again.
    Object.assign(counts(player), { fought: 0, bought: 0 })
    legendary.sendInfo(player)
  },

  requests: whenOpen(FunctionUnLockType.LegendaryJJC, {
    ReqCrossArenaRankList: player => legendary.sendRanks(player),
    ReqCrossArenaRival: (player, { refresh }) => legendary.offer(player, refresh === 1),
    ReqCrossArenaFight: (player, { target }) => legendary.challenge(player, target),
    ReqCrossArenaRecord: player => legendary.sendRecords(player),
    ReqCrossArenaRevenge: (player, { record_id }) => legendary.revenge(player, record_id),
    ReqCrossArenaReward: (player, { reward_type }) => legendary.claim(player, reward_type),

    ReqCrossArenaBuyFight(player) {
      const today = counts(player)
      // The number of earlier purchases picks the price, from index 0. Past the end of the list
      // there is none, which ends buying for the day.
      const [itemclazz, itemid, count] =
        configGroups('crossArenaPrices')[today.bought] ?? refuse(notices.timesUsedUp)
      // Comes before the count, so that a payment that throws doesn't use up a purchase.
      take(player, { itemclazz: itemclazz!, itemid: itemid!, count: count! })
      today.bought++
      legendary.sendInfo(player)
    },
  }),

  commands: {
    'crossarenaend type (1 the day, 2 the week)': (player, type) =>
      legendary.endNow(player, within(type!, 1, 2)),
  },
}
