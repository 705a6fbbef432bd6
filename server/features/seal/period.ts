import { weekAt, weekSeconds } from '../../clock'
import type { Realm } from '../../realm'

const weeks = 2

/** The trial begins anew every other Monday, by the clock of the server. */
export function sealPeriod({ now }: Realm) {
  const { number, start } = weekAt(now)
  return {
    number: Math.floor(number / weeks),
    ends: start + (weeks - (number % weeks)) * weekSeconds,
  }
}
