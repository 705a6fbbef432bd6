import type { TreasureOrder } from '#gen/proto'
import { configItem, notices, type Row } from '../../../src/tables'
import { give, take } from '../../items'
import type { Player } from '../../player'
import { pick } from '../../random'
import { refuse, within } from '../../refusal'
import { tables } from '../../tables'
import { progress } from '../quest'
import { huntOf, mapRow, sendOrders } from './state'

const rowOf = ({ order_id }: TreasureOrder) => tables.sTreasureOrderDataPool.getLine(order_id)!

const isFull = (order: TreasureOrder) => order.count >= rowOf(order).param1
/** Whether the player can claim the reward. Until he has, the order isn't replaced. */
const isDue = (order: TreasureOrder) => isFull(order) && !order.rewarded

/** Whether an order still needs a find, either any of its kind or this very artifact. */
function fits(order: TreasureOrder, { id, treasure_type }: Row<'Treasure'>) {
  const { order_type, param2 } = rowOf(order)
  return !isFull(order) && param2 === (order_type === 1 ? treasure_type : id)
}

/** The order that gets the find. One that asks for this very artifact comes before one that takes any of its kind. */
export function orderFor(player: Player, artifact: Row<'Treasure'>) {
  const asking = huntOf(player).orders.filter(order => fits(order, artifact))
  return asking.find(order => rowOf(order).order_type !== 1) ?? asking[0]
}

/** Replaces these orders by new ones of the current map, no two the same. Orders with an unclaimed reward stay. */
export function renewOrders(player: Player, slots = [0, 1, 2]) {
  const hunt = huntOf(player)
  const old = hunt.orders.filter(order => slots.includes(order.slot) && !isDue(order))
  const taken = hunt.orders.map(({ order_id }) => order_id)
  for (const order of old) {
    const order_id = pick(
      player,
      mapRow(hunt.map)!.order.filter(id => !taken.includes(id)),
    )
    taken.push(order_id)
    Object.assign(order, { order_id, count: 0, rewarded: 0 })
  }
  sendOrders(player, old)
}

export function claimOrder(player: Player, slot: number) {
  const order = huntOf(player).orders[within(slot, 0, 2)]!
  if (!isDue(order)) refuse(`Order ${slot} has no reward to claim`)
  order.rewarded = 1
  sendOrders(player, [order])
  give(player, rowOf(order).reward)
  progress(player, 'treasureOrder')
}

/** Replaces the order in a slot, or all of them for -1, and takes the price. */
export function resetOrders(player: Player, slot: number) {
  const slots = within(slot, -1, 2) < 0 ? [0, 1, 2] : [slot]
  if (slots.every(slot => isDue(huntOf(player).orders[slot]!))) refuse(notices.claimOrderFirst)
  take(player, configItem(slot < 0 ? 'ordersRefresh' : 'orderRefresh'))
  renewOrders(player, slots)
}
