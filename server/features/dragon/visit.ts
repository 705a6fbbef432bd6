import { dayEnd, daySeconds } from '../../clock'
import { shared } from '../../feature'
import { diceOf } from '../../inhabitants'
import { drawBy } from '../../random'
import type { Realm } from '../../realm'
import { tables } from '../../tables'

const skillsAtOnce = 3

interface Visit {
  /** When the dragon has come or left. */
  since: number
  /** The midnight at which the day of the visit ends. It identifies the day. */
  end: number
  isHere: boolean
}

/**
 * The current visit, or the last one: the dragon is there from noon to midnight. This state is kept small, as it is
 * read after every change.
 */
export const visitOf = shared('dragonVisit', (realm): Visit => {
  const end = dayEnd(realm)
  return isAfternoon(realm) ? came(end) : { since: end - daySeconds, end: end - daySeconds, isHere: false }
})

const noonOf = (end: number) => end - daySeconds / 2
const isAfternoon = (realm: Realm) => realm.now >= noonOf(dayEnd(realm))
const came = (end: number): Visit => ({ since: noonOf(end), end, isHere: true })

/** Whether the clock has been set back, so that the stored day lies in the future. */
const wasAhead = (realm: Realm) => visitOf(realm).end > dayEnd(realm)

/** When the dragon comes or leaves next, on the server's clock. */
export function nextTurn(realm: Realm) {
  const { end, isHere } = visitOf(realm)
  return wasAhead(realm) ? 0 : isHere ? end : end + daySeconds / 2
}

export const hasToLeave = (realm: Realm) =>
  visitOf(realm).isHere && (wasAhead(realm) || realm.now >= visitOf(realm).end)

export function leave(realm: Realm) {
  const end = wasAhead(realm) ? dayEnd(realm) - daySeconds : visitOf(realm).end
  Object.assign(visitOf(realm), { since: realm.now, end, isHere: false })
}

/** Brings the dragon if it is time, and returns whether he has come. Noons missed by a stopped server are skipped. */
export function comeInTime(realm: Realm) {
  const visit = visitOf(realm)
  if (visit.isHere || nextTurn(realm) > realm.now) return false
  const end = dayEnd(realm)
  if (isAfternoon(realm)) Object.assign(visit, came(end))
  else visit.end = end - daySeconds
  return visit.isHere
}

/** Brings the dragon at once, at any hour. */
export function bring(realm: Realm) {
  Object.assign(visitOf(realm), { since: realm.now, end: dayEnd(realm), isHere: true })
}

/** The current dragon and his spells. Both depend only on the day. */
export function dragonOf(realm: Realm) {
  const { end } = visitOf(realm)
  const dragons = tables.sBossDataPool.getLines()
  const row = dragons[Math.floor(end / daySeconds) % dragons.length]!
  const dice = diceOf(end, 0)
  const spells: number[] = []
  while (spells.length < skillsAtOnce) {
    const others = row.random_skill.filter(({ id }) => !spells.includes(id))
    spells.push(drawBy(dice, others, ({ prob }) => prob).id)
  }
  return { row, spells }
}
