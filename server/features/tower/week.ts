import { dayEnd, daySeconds, weekAt, weekSeconds } from '../../clock'
import { roll } from '../../random'
import type { Realm } from '../../realm'
import { tables } from '../../tables'

/** From the beginning of Monday until the tower opens. */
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
    /** When it closes or opens next. */
    turns: isOpen ? start + weekSeconds : opens,
    /** Midnights since Monday began. */
    midnights: Math.round((dayEnd(realm) - start) / daySeconds) - 1,
  }
}

/**
 * The week that the ranking is about: until the tower opens again, that is the last one. `day` says how much of it has
 * gone, from 1 to 7.
 */
export function rankedWeek({ now }: Realm) {
  const { number, start } = weekAt(now - morning)
  return {
    number,
    ends: start + weekSeconds,
    day: 1 + Math.floor((now - morning - start) / daySeconds),
  }
}

/** Groups of trophies that nobody meets in a week. Every other half of them has its turn, so none is banned twice on end. */
export function bannedIn(number: number): number[] {
  const dice = { seed: number }
  const groups = [...new Set(tables.sEndlessTrophyDataPool.getLines().map(({ group }) => group))]
  const turn = groups.filter((_, index) => index % 2 === number % 2)
  while (turn.length > bannedGroups) turn.splice(Math.floor(roll(dice) * turn.length), 1)
  return turn
}
