import type { SealStoreItem } from '#gen/proto'
import { StoreType } from '../../../src/tables'
import type { Player } from '../../player'
import { between } from '../../random'
import { tables } from '../../tables'

const brought = 3

/** The trader asks less for his goods than the store would. */
const goods = (isTraders: boolean) =>
  tables.sShopDataPool
    .getLines()
    .filter(({ shop_type, discount }) => shop_type === StoreType.FYYW && discount > 0 === isTraders)

/** What is sold every day. Behind it come the goods of traders, so no place changes what it holds. */
export const newStore = (): SealStoreItem[] =>
  goods(false).map(({ id, limit }) => ({ store_id: id, stock: limit }))

/** The goods of the day are all there again. */
export function fillUp(store: SealStoreItem[]) {
  for (const { store_id, stock } of newStore()) {
    const place = store.find(place => place.store_id === store_id)
    if (place) place.stock = stock
  }
}

/** A trader has come. What he doesn't sell himself stays in the store: returns the places of his goods. */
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
