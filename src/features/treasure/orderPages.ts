import { GData } from '../../core/GData'
import type { Row } from '../../tables'
import { kindPicture } from './kinds'
import type { DayTaskEntry } from './MyTreasureDataPool'

/** The state of an order, which is also the page of rows that show it. */
enum OrderPage {
  RUNNING,
  FULL,
  CLAIMED,
}

export function pageOf(order: DayTaskEntry): OrderPage {
  if (order.msg?.rewarded) return OrderPage.CLAIMED
  return GData.myTreasureDataPool.isComplete(order) ? OrderPage.FULL : OrderPage.RUNNING
}

/** Whether something has been handed in for an unfinished order. It would be lost if the order were reset. */
export const isBegun = (order: DayTaskEntry) => pageOf(order) === OrderPage.RUNNING && !!order.msg?.count

/** Whether the order asks for one certain artifact. The others accept any artifact of a type. */
export const isForOne = ({ order_type }: Row<'TreasureOrder'>) => order_type === 2

/** The picture of what an order asks for. */
export const askedPicture = (order: Row<'TreasureOrder'>) =>
  isForOne(order)
    ? `ui://IconXunbao/${GData.aaa.sTreasureDataPool.getLine(order.param2)!.icon}`
    : kindPicture(order.param2)
