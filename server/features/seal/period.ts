import { weekAt, weekSeconds } from '../../clock'
import type { Realm } from '../../realm'

const weeks = 2

/** The trial restarts every other Monday, on the server's clock. */
export function sealPeriod({ now }: Realm) {
  const { number, start } = weekAt(now)
  return {
    number: Math.floor(number / weeks),
    ends: start + (weeks - (number % weeks)) * weekSeconds,
  }
}
