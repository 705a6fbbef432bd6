import type { ServitorRecruitInfo } from '#gen/proto'
import { type DrawItem, notices } from '../../../src/tables'
import { part } from '../../feature'
import { begun } from '../../goals'
import { take } from '../../items'
import type { Player } from '../../player'
import { draw } from '../../random'
import { refuse } from '../../refusal'
import { tables } from '../../tables'
import { progress } from '../quest'
import { type Kept, makeServitor, toMessage } from './kinds'
import { addServitors, needRoom } from './team'

/** The two rows of candidates. */
const Row = { normal: 1, high: 2 } as const
const candidatesInRow = 3
/** Seconds between two free redraws. */
const pause = 30 * 60
/**
 * From this quality on, the client asks before a redraw replaces a candidate. A guaranteed candidate has at least this
 * quality.
 */
const fine = 6

interface Candidates {
  /** Number of redraws today. In the normal row, they are free. */
  daily: number
  /** Redraws since the last guaranteed candidate. */
  profit: number
  next: number
  list: { servitor: Kept; recruited: number }[]
}

const state = part('recruits', player => ({
  [Row.normal]: begin(player, Row.normal),
  [Row.high]: begin(player, Row.high),
}))

const begin = (player: Player, row: number): Candidates => ({
  daily: 0,
  profit: 0,
  next: 0,
  list: drawn(player, row),
})

const rowOf = (row: number) => tables.sServitorRecruitDataPool.getLine(row) ?? refuse(`No candidates ${row}`)

function drawn(player: Player, row: number, isSure = false) {
  const { incubate } = rowOf(row)
  const one = (chances: readonly DrawItem[]) => ({
    servitor: makeServitor(player, draw(player, chances, ({ prob }) => prob).id),
    recruited: 0,
  })
  const list = Array.from({ length: candidatesInRow }, () => one(incubate))
  const isFine = ({ servitor }: { servitor: Kept }) => servitor.conf_id >= fine
  if (isSure && !list.some(isFine)) list[0] = one(incubate.filter(({ id }) => id >= fine))
  // Best quality first.
  return list.sort((a, b) => b.servitor.conf_id - a.servitor.conf_id)
}

/** The quest counts earlier recruits, as there may be no candidates left when it begins. */
begun.recruit = player =>
  Object.values(state(player)).flatMap(({ list }) => list.filter(({ recruited }) => recruited)).length

const candidatesOf = (player: Player, row: number) =>
  (state(player) as Record<number, Candidates>)[row] ?? refuse(`No candidates ${row}`)

function toInfo(player: Player, row: number, isRedrawn: boolean): ServitorRecruitInfo {
  const { daily, profit, next, list } = candidatesOf(player, row)
  return {
    id: row,
    daily,
    profit,
    next_recruit_time: next,
    is_refresh: isRedrawn ? 1 : 0,
    servitors: list.map(({ servitor, recruited }) => ({ servitors: toMessage(servitor), recruited })),
  }
}

function send(player: Player, rows: readonly number[], isRedrawn = false) {
  player.send('RespServitorRecruitInfo', { infoes: rows.map(row => toInfo(player, row, isRedrawn)) })
}

export const sendCandidates = (player: Player) => send(player, [Row.normal, Row.high])

export function beginRecruitDay(player: Player) {
  for (const row of [Row.normal, Row.high]) candidatesOf(player, row).daily = 0
  sendCandidates(player)
}

export function recruit(player: Player, row: number, pid: number) {
  const candidate = candidatesOf(player, row).list.find(({ servitor }) => servitor.pid === pid)
  if (!candidate || candidate.recruited) refuse(`No candidate ${pid}`)
  needRoom(player)
  candidate.recruited = 1
  addServitors(player, candidate.servitor)
  send(player, [row])
  progress(player, 'recruit')
}

export function redraw(player: Player, row: number) {
  if (row === Row.high) {
    take(player, ...rowOf(row).cost)
    redrawHigh(player)
    return
  }
  const candidates = candidatesOf(player, row)
  if (candidates.daily >= rowOf(row).times) refuse(notices.noneNow)
  if (!player.isDue(candidates.next)) refuse(notices.servitorsOnTheirWay)
  candidates.daily++
  candidates.next = player.now + pause
  candidates.list = drawn(player, row)
  send(player, [row], true)
}

/** Redraws the high row after payment by item or ad. Both count towards the next guaranteed candidate. */
export function redrawHigh(player: Player) {
  const candidates = candidatesOf(player, Row.high)
  const isSure = candidates.profit + 1 >= rowOf(Row.high).baodi
  candidates.profit = isSure ? 0 : candidates.profit + 1
  candidates.daily++
  candidates.list = drawn(player, Row.high, isSure)
  send(player, [Row.high], true)
}
