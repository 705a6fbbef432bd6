import { configItem, FunctionUnLockType, weekCardGoods } from '../../src/tables'
import { daySeconds, midnight, weekSeconds } from '../clock'
import { type Feature, part } from '../feature'
import { give } from '../items'
import type { Player } from '../player'
import { refuse } from '../refusal'
import { tables } from '../tables'
import { isOpen } from './unlock'

/** `start` is when the card's current week began; 0 before the first one. */
const cardOf = part('weekCard', () => ({ start: 0, bought: 0, paidGift: 0, freeGift: 0 }))

function send(player: Player) {
  const { start, bought, paidGift, freeGift } = cardOf(player)
  if (!start) return
  player.send('RespWeekCard', {
    start_time: start,
    end_time: start + weekSeconds,
    bought,
    today_reward: paidGift,
    daily_reward: freeGift,
  })
}

/** The week card of the raw stones: a daily gift for everybody, and a second one for owners of the card. */
export const weekCard: Feature = {
  login: send,

  newDay(player) {
    const card = cardOf(player)
    if (!card.start) return
    const weeks = Math.floor((midnight(player) - card.start) / weekSeconds)
    if (weeks) Object.assign(card, { start: card.start + weeks * weekSeconds, bought: 0 })
    Object.assign(card, { paidGift: 0, freeGift: 0 })
    send(player)
  },

  /** The first week begins when the raw stones are unlocked. */
  settle(player) {
    const card = cardOf(player)
    if (card.start || !isOpen(player, FunctionUnLockType.YUANSHI)) return
    card.start = midnight(player)
    send(player)
  },

  sales: [
    {
      goods: ({ id }) => id === weekCardGoods,
      check(player) {
        const { start, bought } = cardOf(player)
        if (!start || bought) refuse(bought ? 'The card runs already' : 'There is no card yet')
      },
      /** Starts a new week, so that the player doesn't pay for past days. */
      paid(player) {
        Object.assign(cardOf(player), { start: midnight(player), bought: 1, paidGift: 0 })
        send(player)
      },
    },
  ],

  requests: {
    ReqWeekCardDay(player) {
      const card = cardOf(player)
      if (!card.bought || card.paidGift) refuse('No gift of the week card is left today')
      card.paidGift = 1
      send(player)
      const number = (midnight(player) - card.start) / daySeconds + 1
      give(player, tables.sWeeklyCardDataPool.getLine(number)!.reward)
    },

    ReqWeekCardDaily(player) {
      const card = cardOf(player)
      if (!card.start || card.freeGift) refuse('No free gift is left today')
      card.freeGift = 1
      send(player)
      give(player, [configItem('stoneCardGift')])
    },
  },
}
