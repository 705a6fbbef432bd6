import {
  configItem,
  counted,
  isDailyOffer,
  isDouble,
  type MyItemData,
  moneyPrice,
  notices,
  ResType,
  type Row,
  StoreType,
  takesDollars,
} from '../../src/tables'
import { type Feature, part } from '../feature'
import { begun, reached } from '../goals'
import { giveQuietly, take, times } from '../items'
import type { Player } from '../player'
import { refuse, within } from '../refusal'
import { tables } from '../tables'
import { useAd, useFreeAd } from './ads'
import { progress } from './quest'

type Goods = Row<'Shop'>

/** Most goods in one purchase. A higher number can only be a mistake. */
const mostAtOnce = 10_000

const state = part('store', () => ({
  /** Number of purchases, by key of the `Shop` row. */
  bought: {} as Record<number, number>,
  /** Yuan paid, in total and today. */
  paid: 0,
  paidToday: 0,
}))

reached.paid = player => state(player).paid
reached.paidToday = player => state(player).paidToday
begun.paidDays = player => (state(player).paidToday ? 1 : 0)

const goodsOf = (id: number): Goods => tables.sShopDataPool.getLine(id) ?? refuse(`No goods ${id}`)

// --- for other features

/** How often the player has bought goods. */
export const boughtCount = (player: Player, id: number) => state(player).bought[id] ?? 0

/** Resets the purchase counts of goods, for example for a new week or another event. */
export function sellAnew(player: Player, ids: readonly number[]) {
  const { bought } = state(player)
  const known = ids.filter(id => bought[id])
  for (const id of known) delete bought[id]
  if (known.length) player.send('RespStore', { reload: known.map(id => ({ id, num: 0 })) })
}

// --- purchases

/** Sends the purchase counts before the costs, as the client redraws its shops when the costs arrive. */
function sell(player: Player, goods: Goods, count: number, cost: readonly MyItemData[]) {
  const { id, limit } = goods
  const sales = player.world.features.flatMap(feature => feature.sales ?? [])
  const sale = sales.find(sale => sale.goods(goods)) ?? refuse(`No feature sells goods ${id}`)
  const bought = boughtCount(player, id)
  if (limit && bought + count > limit)
    refuse(isDailyOffer(goods) ? notices.soldOutToday : notices.purchaseLimit)
  sale.check?.(player, goods, count)

  const contents = sale.contents?.(player, goods, count) ?? times(goods.goods, count)
  state(player).bought[id] = bought + count
  player.send('RespStore', { reload: [{ id, num: bought + count }] })
  if (cost.length) take(player, ...cost)
  const items = contents.length ? giveQuietly(player, contents) : []
  sale.paid?.(player, goods, count)
  if (items.length) player.send('RespItemGain', { items })
  player.send('RespStoreBuy', { id, num: count })
}

/**
 * There is no real payment, so the money counts as paid at once, and always in yuan. A voucher replaces one yuan, or
 * one dollar where prices are in dollars. Vouchers are whole, so the last one may pay for less than that.
 */
function sellForMoney(player: Player, goods: Goods, vouchers: number) {
  const bought = boughtCount(player, goods.id)
  const yuan = moneyPrice(goods, bought)
  const isInDollars = takesDollars(tables.sPlatformDataPool.getLine(player.line?.platform ?? ''))
  const price = moneyPrice(goods, bought, isInDollars)
  if (!price || goods.price.length || goods.ad_id) refuse(`Goods ${goods.id} are not sold for money`)
  within(vouchers, 0, goods.voucher ? Math.ceil(price) : 0)
  countPayment(player, Math.round((yuan * Math.max(0, price - vouchers)) / price))
  const cost = vouchers ? [counted(configItem('voucher').itemid, vouchers)] : []
  sell(player, goods, 1, cost)
}

function countPayment(player: Player, yuan: number) {
  if (!yuan) return
  const store = state(player)
  if (!store.paidToday) progress(player, 'paidDays')
  store.paid += yuan
  store.paidToday += yuan
  sendPaid(player)
}

const sendPaid = (player: Player) => player.send('RespPaidRmb', { rmb: state(player).paid })

function reward(player: Player, ad: number, paysInstead: boolean) {
  const feature = player.world.features.find(feature => feature.ads?.[ad])
  if (!feature) refuse(`Ad ${ad} has no reward`)
  useAd(player, ad, paysInstead)
  feature.ads![ad]!(player)
}

const ownPages: readonly number[] = [StoreType.MEIRI, StoreType.DAOJU, StoreType.JINBI]
/** Key of the goods that only the debug console can buy. */
const testGoods = 1

export const store: Feature = {
  login(player) {
    const { bought } = state(player)
    player.send('RespStore', { reload: Object.entries(bought).map(([id, num]) => ({ id: Number(id), num })) })
    sendPaid(player)
  },

  newDay(player) {
    state(player).paidToday = 0
    const offers = tables.sShopDataPool.getLines().filter(isDailyOffer)
    sellAnew(
      player,
      offers.map(({ id }) => id),
    )
  },

  spent(player, cost) {
    const diamonds = cost.filter(({ itemid }) => itemid === ResType.DIAMOND)
    const sum = diamonds.reduce((sum, { count }) => sum + count, 0)
    if (sum) progress(player, 'spendDiamonds', sum)
  },

  sales: [
    { goods: ({ shop_type }) => ownPages.includes(shop_type) },
    {
      goods: ({ id }) => id === testGoods,
      check: ({ world }) => world.debug || refuse('Only the debug console can buy this'),
    },
    {
      goods: ({ shop_type }) => shop_type === StoreType.ZUANSHI,
      contents: (player, goods) => times(goods.goods, isDouble(goods, boughtCount(player, goods.id)) ? 2 : 1),
    },
  ],

  requests: {
    ReqStoreBuy(player, { id, num }) {
      const goods = goodsOf(id)
      if (goods.ad_id) refuse(`Goods ${id} are paid with an ad`)
      if (!goods.price.length && goods.price_rmb) refuse(`Goods ${id} are paid with money`)
      sell(player, goods, within(num, 1, mostAtOnce), times(goods.price, num))
    },

    ReqStorePay(player, { id, ad, ad_skip_by_item, use_item }) {
      if (!id) return reward(player, ad, !!ad_skip_by_item)
      const goods = goodsOf(id)
      if (!ad) return sellForMoney(player, goods, use_item)
      if (goods.ad_id !== ad) refuse(`Goods ${id} are not paid with ad ${ad}`)
      if (!useFreeAd(player, ad)) useAd(player, ad)
      sell(player, goods, 1, [])
    },
  },

  commands: {
    'pay goods: what the publisher is asked for'(player, id) {
      const goods = goodsOf(within(id!, 1, 2 ** 31))
      const real_price = moneyPrice(goods, boughtCount(player, goods.id))
      player.send('RespStorePay', { id: goods.id, pay_param: `${player.uid}_${goods.id}`, real_price })
    },
  },
}
