import { dayEnd, weekEnd } from '../../clock'
import { roll } from '../../random'
import type { Realm } from '../../realm'
import { tables } from '../../tables'

const day = 24 * 3600
const week = 7 * day
/** From the beginning of Monday until the tower opens. */
const morning = 10 * 3600
const bannedGroups = 3

/** The tower opens on Monday at 10:00 and closes when Sunday ends, by the clock of the server. */
export function towerWeek(realm: Realm) {
  const ends = weekEnd(realm)
  const opens = ends - week + morning
  const isOpen = realm.now >= opens
  return {
    /** Also the number of the week. */
    ends,
    isOpen,
    /** When it closes or opens next. */
    turns: isOpen ? ends : opens,
    /** Midnights since Monday began. */
    midnights: Math.round((dayEnd(realm) - (ends - week)) / day) - 1,
  }
}

/** Until the tower opens again, the ranking is that of the week before. */
export const rankedWeek = ({ now }: Realm) => weekEnd({ now: now - morning })

/** How much of a week of climbing has gone, in days from 1 to 7. */
export const rankedDay = (realm: Realm) =>
  Math.ceil((realm.now - morning - (rankedWeek(realm) - week) + 1) / day)

/** Groups of trophies that nobody meets in a week. Every other half of them has its turn, so none is banned twice on end. */
export function bannedIn(ends: number): number[] {
  const number = Math.round(ends / week)
  const dice = { seed: number }
  const groups = [...new Set(tables.sEndlessTrophyDataPool.getLines().map(({ group }) => group))]
  const turn = groups.filter((_, index) => index % 2 === number % 2)
  while (turn.length > bannedGroups) turn.splice(Math.floor(roll(dice) * turn.length), 1)
  return turn
}
