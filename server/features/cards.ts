import type { ActMonthCardData } from '#gen/proto'
import { CardType, cardExperience } from '../../src/tables'
import { daySeconds } from '../clock'
import { type Feature, part } from '../feature'
import { give } from '../items'
import type { Player } from '../player'
import { refuse } from '../refusal'
import { tables } from '../tables'
import { tellWorld } from './chat/lines'

const endless = -1
const period = 30 * daySeconds

const held = part('cards', () => ({}) as Record<number, ActMonthCardData>)

const rowOf = (id: number) => tables.sActMonthlyCardDataPool.getLine(id)

const running = (player: Player) =>
  Object.values(held(player)).filter(({ deadline }) => deadline === endless || deadline > player.now)

/** Whether the player has a valid card of a kind: `hasCard(player, CardType.MONTH)`. */
export const hasCard = (player: Player, id: number) => running(player).some(({ card_id }) => card_id === id)

/** When a card expires or has expired: -1 for never, 0 if the player has never had it. */
export const cardEnd = (player: Player, id: number) => held(player)[id]?.deadline ?? 0

/** With one of these cards, the player gets the rewards of ads without watching them. */
export const skipsAds = (player: Player) =>
  hasCard(player, CardType.MONTH) || hasCard(player, CardType.FOREVER)

/** Leaves out expired cards, as the client treats every card that it receives as valid. */
function send(player: Player, data = running(player)) {
  if (data.length) player.send('RespActMonthCard', { data })
}

/** Adds a card, or extends the one that the player has. */
function extend(player: Player, card_id: number) {
  const known = running(player).find(card => card.card_id === card_id)
  const deadline = card_id === CardType.FOREVER ? endless : (known?.deadline ?? player.now) + period
  const card = { card_id, deadline, today_dealed: known?.today_dealed ?? 0 }
  held(player)[card_id] = card
  send(player, [card])
  // The rows of `ShowTxt` that announce cards have the same ids as the cards.
  if (!known) tellWorld(player, card_id)
}

const cardOfGoods = (goods: number) =>
  tables.sActMonthlyCardDataPool.getLines().find(({ shop_id }) => shop_id === goods)

export const cards: Feature = {
  login: player => send(player),

  newDay(player) {
    for (const card of Object.values(held(player))) card.today_dealed = 0
    send(player)
  },

  experience: player =>
    cardExperience * [CardType.MONTH, CardType.FOREVER].filter(id => hasCard(player, id)).length,

  sales: [
    {
      goods: ({ id }) => !!cardOfGoods(id),
      paid: (player, { id }) => extend(player, cardOfGoods(id)!.id),
    },
  ],

  requests: {
    ReqActMonthCard(player, { card_id }) {
      const card = running(player).find(card => card.card_id === card_id) ?? refuse(`No card ${card_id}`)
      if (card.today_dealed) refuse(`Today's gift of card ${card_id} is already claimed`)
      card.today_dealed = 1
      send(player, [card])
      give(player, rowOf(card_id)!.daily_reward)
    },
  },
}
