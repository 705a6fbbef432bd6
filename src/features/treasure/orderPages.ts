import { GData } from '../../core/GData'
import type { Row } from '../../tables'
import { kindPicture } from './kinds'
import type { DayTaskEntry } from './MyTreasureDataPool'

/** How far an order is, as the pages of its rows. */
export enum OrderPage {
  RUNNING,
  FULL,
  CLAIMED,
}

export function pageOf(order: DayTaskEntry): OrderPage {
  if (order.msg?.rewarded) return OrderPage.CLAIMED
  return GData.myTreasureDataPool.isComplete(order) ? OrderPage.FULL : OrderPage.RUNNING
}

/** A new order would throw away what was handed in for it. */
export const isBegun = (order: DayTaskEntry) => pageOf(order) === OrderPage.RUNNING && !!order.msg?.count

/** An order for one certain artifact; the others take any of a kind. */
export const isForOne = ({ order_type }: Row<'TreasureOrder'>) => order_type === 2

/** What it asks for. */
export const askedPicture = (order: Row<'TreasureOrder'>) =>
  isForOne(order)
    ? `ui://IconXunbao/${GData.aaa.sTreasureDataPool.getLine(order.param2)!.icon}`
    : kindPicture(order.param2)
