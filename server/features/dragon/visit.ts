import { dayEnd, daySeconds } from '../../clock'
import { shared } from '../../feature'
import { diceOf } from '../../inhabitants'
import { drawBy } from '../../random'
import type { Realm } from '../../realm'
import { tables } from '../../tables'

const skillsAtOnce = 3

interface Visit {
  /** When he came, or left. */
  since: number
  /** The midnight of his day, which also names it. */
  end: number
  isHere: boolean
}

/** The legion's dragon is there from noon to midnight. This part is small: it is read after every rule. */
export const visitOf = shared('dragonVisit', (realm): Visit => {
  const end = dayEnd(realm)
  return isAfternoon(realm) ? came(end) : { since: end - daySeconds, end: end - daySeconds, isHere: false }
})

const noonOf = (end: number) => end - daySeconds / 2
const isAfternoon = (realm: Realm) => realm.now >= noonOf(dayEnd(realm))
const came = (end: number): Visit => ({ since: noonOf(end), end, isHere: true })

/** The clock was ahead, and is right now. */
const wasAhead = (realm: Realm) => visitOf(realm).end > dayEnd(realm)

/** When he comes or leaves next, on the clock of the server. */
export function nextTurn(realm: Realm) {
  const { end, isHere } = visitOf(realm)
  return wasAhead(realm) ? 0 : isHere ? end : end + daySeconds / 2
}

/** Whether it is time for him to leave. */
export const hasToLeave = (realm: Realm) =>
  visitOf(realm).isHere && (wasAhead(realm) || realm.now >= visitOf(realm).end)

export function leave(realm: Realm) {
  const end = wasAhead(realm) ? dayEnd(realm) - daySeconds : visitOf(realm).end
  Object.assign(visitOf(realm), { since: realm.now, end, isHere: false })
}

/** Lets him come when it is time; true when he has. Noons that the server has slept through are over. */
export function comeInTime(realm: Realm) {
  const visit = visitOf(realm)
  if (visit.isHere || nextTurn(realm) > realm.now) return false
  const end = dayEnd(realm)
  if (isAfternoon(realm)) Object.assign(visit, came(end))
  else visit.end = end - daySeconds
  return visit.isHere
}

/** Brings him at any hour. */
export function bring(realm: Realm) {
  Object.assign(visitOf(realm), { since: realm.now, end: dayEnd(realm), isHere: true })
}

/** Which dragon it is, and what he can do: both follow from the day. */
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
