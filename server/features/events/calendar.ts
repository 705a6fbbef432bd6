import type { WeekEventName } from '../../../src/tables'

/**
 * The events in their order, each order from the week on with which it begins. A new event comes with a new order that
 * begins in a week to come: the calendar of those that are running moves for nobody.
 */
const orders: { from: number; events: WeekEventName[] }[] = [{ from: 0, events: ['mine', 'garden', 'dig'] }]

/** Whose turn a week is, by its number in `weekAt`. */
export function eventOf(week: number) {
  const { from, events } = orders.findLast(order => order.from <= week)!
  return events[(week - from) % events.length]!
}
