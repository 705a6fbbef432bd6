import { CardType, FunctionUnLockType, notices } from '../../src/tables'
import { type Feature, part } from '../feature'
import { fight } from '../fights/fight'
import { giveQuietly, take } from '../items'
import type { Player } from '../player'
import { refuse, within } from '../refusal'
import { tables } from '../tables'
import { hasCard } from './cards'
import { progress } from './quest'
import { needOpen } from './unlock'

const state = part('wildBoss', () => ({
  /** The next boss to challenge. All earlier ones are beaten. */
  next: 1,
  /** Sweeps today, including the free first one, but not the one from the month card. */
  sweeps: 0,
  hasUsedCard: false,
  /** The number of sweeps from the month card that the client has last received. */
  cardSweeps: 0,
}))

/** The month card gives one more sweep a day. */
const cardSweeps = (player: Player) => (hasCard(player, CardType.MONTH) && !state(player).hasUsedCard ? 1 : 0)

const rowOf = (id: number) => tables.sWildBossDataPool.getLine(id)

function send(player: Player) {
  const { next, sweeps } = state(player)
  const month_card_num = cardSweeps(player)
  state(player).cardSweeps = month_card_num
  player.send('RespBossInfo', { boss_id: next, today_sweep_num: sweeps, month_card_num })
}

function challenge(player: Player, id: number) {
  const row = rowOf(id)
  if (!row || id !== state(player).next) refuse(notices.earlierBossFirst)
  if (player.role.level < row.unlock_level) refuse(`Boss ${id} is unlocked at level ${row.unlock_level}`)
  const { record, isWon } = fight(player, row.battle_id)
  progress(player, 'fightWildBoss')
  if (isWon) {
    record.result.items = giveQuietly(player, row.reward)
    state(player).next++
    send(player)
  }
  player.send('RespFight', record)
}

/** Gives the reward of a beaten boss without a fight. */
function sweep(player: Player, id: number) {
  const boss = state(player)
  const row = rowOf(id)
  if (!row || id >= boss.next) refuse(`Boss ${id} is not beaten yet`)
  if (cardSweeps(player)) boss.hasUsedCard = true
  else {
    take(player, row.price[boss.sweeps] ?? refuse(notices.sweepsUsedUp))
    boss.sweeps++
  }
  progress(player, 'fightWildBoss')
  const items = giveQuietly(player, row.reward_2)
  send(player)
  player.send('RespFight', { battle_id: row.battle_id, units: [], rounds: [], result: { win: 1, items } })
}

export const wildBoss: Feature = {
  login: send,

  /** Tells the client when a month card was bought or has expired. */
  settle(player) {
    if (cardSweeps(player) !== state(player).cardSweeps) send(player)
  },

  newDay(player) {
    Object.assign(state(player), { sweeps: 0, hasUsedCard: false })
    send(player)
  },

  requests: {
    ReqBossFight(player, { boss_id, sweep: isSweep }) {
      needOpen(player, FunctionUnLockType.YEWAI)
      if (isSweep) sweep(player, boss_id)
      else challenge(player, boss_id)
    },
  },

  commands: {
    'boss n'(player, id) {
      state(player).next = within(id!, 1, 1000)
      send(player)
    },
  },
}
