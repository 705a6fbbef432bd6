import type { SealStoreItem } from '#gen/proto'
import { StoreType } from '../../../src/tables'
import type { Player } from '../../player'
import { between } from '../../random'
import { tables } from '../../tables'

const brought = 3

/** Only the goods of traders have a discount. */
const goods = (isTraders: boolean) =>
  tables.sShopDataPool
    .getLines()
    .filter(({ shop_type, discount }) => shop_type === StoreType.FYYW && discount > 0 === isTraders)

/** The daily goods. Traders' goods are added behind them, so that a place always keeps its goods. */
export const newStore = (): SealStoreItem[] =>
  goods(false).map(({ id, limit }) => ({ store_id: id, stock: limit }))

/** Restocks the daily goods. */
export function fillUp(store: SealStoreItem[]) {
  for (const { store_id, stock } of newStore()) {
    const place = store.find(place => place.store_id === store_id)
    if (place) place.stock = stock
  }
}

/** Adds a trader's goods to the store, where they stay after he has left. Returns their places. */
export function unload(player: Player, store: SealStoreItem[]): number[] {
  const left = goods(true)
  const chosen = Array.from({ length: Math.min(brought, left.length) }, () =>
    left.splice(between(player, 0, left.length - 1), 1),
  ).flat()
  return chosen.map(({ id, limit }) => {
    const place = store.findIndex(({ store_id }) => store_id === id)
    if (place < 0) return store.push({ store_id: id, stock: limit }) - 1
    store[place]!.stock += limit
    return place
  })
}
