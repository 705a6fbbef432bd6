import type { WeekEventName } from '../../../src/tables'

/**
 * The orders in which events take turns, each with its first week. To add an event, add an order that begins in a
 * future week, so that the calendar of current events stays the same.
 */
const orders: { from: number; events: WeekEventName[] }[] = [{ from: 0, events: ['mine', 'garden', 'dig'] }]

/** The event of a week, by the week's number in `weekAt`. */
export function eventOf(week: number) {
  const { from, events } = orders.findLast(order => order.from <= week)!
  return events[(week - from) % events.length]!
}
