import { dayEnd, daySeconds, weekAt, weekSeconds } from '../../clock'
import { roll } from '../../random'
import type { Realm } from '../../realm'
import { tables } from '../../tables'

/** Seconds from the start of Monday until the tower opens. */
const morning = 10 * 3600
const bannedGroups = 3

/** The tower opens on Monday at 10:00 and closes when Sunday ends, by the clock of the server. */
export function towerWeek(realm: Realm) {
  const { number, start } = weekAt(realm.now)
  const opens = start + morning
  const isOpen = realm.now >= opens
  return {
    number,
    isOpen,
    /** When the tower closes or opens next. */
    turns: isOpen ? start + weekSeconds : opens,
    /** Midnights since Monday began. */
    midnights: Math.round((dayEnd(realm) - start) / daySeconds) - 1,
  }
}

/**
 * The week of the ranking. Until the tower opens on Monday, this is still the last week. `day` is the day of that week,
 * from 1 to 7.
 */
export function rankedWeek({ now }: Realm) {
  const { number, start } = weekAt(now - morning)
  return {
    number,
    ends: start + weekSeconds,
    day: 1 + Math.floor((now - morning - start) / daySeconds),
  }
}

/**
 * Groups of trophies that aren't offered in a week. Two halves of the groups take turns, so none is banned twice in a
 * row.
 */
export function bannedIn(number: number): number[] {
  const dice = { seed: number }
  const groups = [...new Set(tables.sEndlessTrophyDataPool.getLines().map(({ group }) => group))]
  const turn = groups.filter((_, index) => index % 2 === number % 2)
  while (turn.length > bannedGroups) turn.splice(Math.floor(roll(dice) * turn.length), 1)
  return turn
}
