/*
 * Sorts packs by whether they are sold out, on a copy so that the caller's array keeps its order,
 * and finds packs that cost nothing.
 */
import { GData } from '../../../core/GData'
import type { Row } from '../../../tables'

type Pack = Row<'Shop'>

const isSoldOut = (pack: Pack) => GData.myStoreDataPool.isSoldOut(pack)

/** What is sold out comes last. */
export const inOrder = (packs: readonly Pack[]) =>
  [...packs].sort((a, b) => Number(isSoldOut(a)) - Number(isSoldOut(b)))

/**
 * Free means an empty `price` list and also no price from the store pool.
 */
export const hasFreePack = (packs: readonly Pack[]) =>
  packs.some(pack => !pack.price.length && !GData.myStoreDataPool.getPriceByShopCfg(pack) && !isSoldOut(pack))
