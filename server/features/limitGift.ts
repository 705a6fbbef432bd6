/*
 * Records when each gift was offered and derives everything else from that: a request from the
 * client starts an offer, the sale is possible while it runs, and payment ends it. No timer is
 * needed, as an offer simply lapses when the clock passes its end.
 */
import { FunctionUnLockType, notices } from '../../src/tables'
import { midnight } from '../clock'
import { type Feature, part } from '../feature'
import type { Player } from '../player'
import { refuse } from '../refusal'
import { tables } from '../tables'
import { isOpen } from './unlock'

const hour = 3600

/** When each gift was last offered, and whether it was bought then, by row of `ActTimelyGift`. */
const offers = part('limitGift', () => ({}) as Record<number, { at: number; bought: boolean }>)

/**
 * Serves as both deadline and flag: 0 means never offered, bought or over. An offer made at 1000
 * gives 4600 while the time is below 4600, and 0 from then on.
 */
const endOf = (player: Player, gift: number) => {
  const offer = offers(player)[gift]
  return offer && !offer.bought && offer.at + hour > player.now ? offer.at + hour : 0
}

const send = (player: Player, gifts: number[]) =>
  player.send('RespActLimitedTimeGift', {
    gifts: gifts.map(gift_id => ({ gift_id, deadline: endOf(player, gift_id) })),
  })

const giftOfGoods = (goods: number) =>
  tables.sActTimelyGiftDataPool.getLines().find(({ shop_id }) => shop_id === goods)

/** When a player runs short of something, he is offered a pack of it for an hour, once a day. */
export const limitGift: Feature = {
  login(player) {
    const running = Object.keys(offers(player))
      .map(Number)
      .filter(gift => endOf(player, gift))
    if (running.length) send(player, running)
  },

  sales: [
    {
      goods: ({ id }) => !!giftOfGoods(id),
      check: (player, { id }) => endOf(player, giftOfGoods(id)!.id) || refuse(notices.noLimitedGifts),
      paid(player, { id }) {
        const gift = giftOfGoods(id)!.id
        // Needs a recorded offer, which `check` ensures. The message sent next then has deadline
        // 0.
        offers(player)[gift]!.bought = true
        send(player, [gift])
      },
    },
  ],

  requests: {
    ReqActLimitedTimeGiftEvent(player, { id }) {
      const isKnown =
        isOpen(player, FunctionUnLockType.ACT_LIMIT_GIFT) && tables.sActTimelyGiftDataPool.getLine(id)
      const last = offers(player)[id]
      // The running offer is tested separately because it can reach past midnight: one made at
      // 23:30 still blocks a new one at 00:10, but not at 00:40.
      if (!isKnown || endOf(player, id) || (last && last.at >= midnight(player))) return
      offers(player)[id] = { at: player.now, bought: false }
      send(player, [id])
    },
  },
}
