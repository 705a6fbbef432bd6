import { mainLine } from '../../assets/config/progress'
import { tables } from '../../server/tables'
import { TaskType } from '../../src/tables/tasks'
import { evenLook } from './fights'
import { look } from './hero'
import { mainPlace, own, questRow, quests, type Tally } from './state'

// Checks that each week offers enough, so that a player always finds something to do. A ! marks values that fail.

export const cells = (...values: (number | string)[]) =>
  values.map(value => String(value).padStart(8)).join('')
export const percent = (part: number, whole: number, digits = 1) =>
  `${((100 * part) / (whole || 1)).toFixed(digits)}%`
const marked = (value: number | string, holds: boolean) => `${value}${holds ? '' : '!'}`

const daysOfWeek = 7
const weeksOfPass = 4
/** Friday. Rewards that end with the week should leave something to do for the last two days. */
const almostOver = 5

const head = `${cells(
  ...['week', 'stages', 'arena', 'legend', 'even', 'names'],
  ...['quest', 'longest', 'event', 'seal', 'pass', 'gold'],
)}  rank in arena, legendary arena, tower, seal trial`
const newWeek = () => ({
  stages: 0,
  arena: { won: 0, lost: 0 },
  legend: { won: 0, lost: 0 },
  names: new Set<number>(),
  longest: 0,
  left: ['', '', ''],
})
let week = newWeek()
const lines = [head]

/**
 * How many tasks of an event he hasn't done yet, or "-" without an event. With `mayEnd`, all may be done, as in the
 * last week.
 */
function tasksLeft(kinds: number[], mayEnd = false) {
  const given = quests().filter(({ id }) => kinds.includes(questRow(id).typp))
  const left = given.filter(({ count, id }) => count < questRow(id).count).length
  return given.length ? marked(left, left > 0 || mayEnd) : '-'
}

function sealLeft() {
  const { floor } = own('seal')
  const last = tables.sDevilDataPool.getLines().length
  return marked(`${floor}/${last}`, floor < last)
}

/** The share of fights that he has won, which should be about two thirds. A few fights say nothing. */
function shareOf({ won, lost }: { won: number; lost: number }) {
  const fights = won + lost
  const share = won / fights
  return fights ? marked(percent(won, fights, 0), fights < 10 || (share >= 0.6 && share <= 0.8)) : '-'
}

function even() {
  const look = evenLook()
  return marked(look.toFixed(2), look >= 0.9 && look <= 1.2)
}

/**
 * His ranks in all rankings. There should always be somebody ahead of him. Rankings in which he doesn't appear yet show
 * "-".
 */
function ranks() {
  const known = [
    look('ReqArenaRankList', 'RespArenaRankList')?.me?.rank,
    look('ReqCrossArenaRankList', 'RespCrossArenaRankList')?.me?.rank,
    look('ReqEndlessRank', 'RespEndlessRank')?.my_rank?.rank,
    look('ReqSealRank', 'RespSealRank')?.my_rank?.rank,
  ]
  return known.map(rank => (rank ? marked(rank, rank > 1) : '-')).join(', ')
}

/**
 * Adds a day to the week. `hours` is the longest time that he has needed for a main quest that day, including the
 * current one.
 */
export function note(day: number, { stages, Arena, CrossArena, names }: Tally, hours: number, gold: number) {
  if (stages) week.stages++
  week.arena.won += Arena.won
  week.arena.lost += Arena.lost
  week.legend.won += CrossArena.won
  week.legend.lost += CrossArena.lost
  for (const name of names) week.names.add(name)
  week.longest = Math.max(week.longest, hours)
  const dayOfWeek = ((day - 1) % daysOfWeek) + 1
  if (dayOfWeek === almostOver)
    week.left = [
      tasksLeft([TaskType.FAIRY_TASK, TaskType.SHIMO_TASK, TaskType.DIG_TASK]),
      sealLeft(),
      tasksLeft([TaskType.ACTPASS_TASK], Math.ceil(day / daysOfWeek) % weeksOfPass === 0),
    ]
  if (dayOfWeek < daysOfWeek) return
  const place = mainPlace()
  const line = cells(
    ...[day / daysOfWeek, marked(week.stages, week.stages >= 5)],
    ...[shareOf(week.arena), shareOf(week.legend), even(), week.names.size],
    ...[marked(place, place <= mainLine.length), marked(`${week.longest}h`, week.longest <= 24)],
    ...[...week.left, `${Math.round(gold / 1000)}k`],
  )
  lines.push(`${line}  ${ranks()}`)
  week = newWeek()
}

export const weeks = () => lines.join('\n')
