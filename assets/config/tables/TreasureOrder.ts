/*
 * Merges both kinds of orders into one table, keyed by id.
 */
import { findOrders, kindOrders } from '../treasureOrders'

export default Object.fromEntries([...kindOrders, ...findOrders].map(order => [order.id, order]))
