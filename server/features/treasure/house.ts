import { configNumber, ResType } from '../../../src/tables'
import { addCounts, countOf, give } from '../../items'
import type { Player } from '../../player'
import { refuse } from '../../refusal'
import { tables } from '../../tables'
import { TimedLevel } from '../../timedLevel'
import { finishQuests } from '../quest'
import { huntOf, mapRow, sendHouse, sendSets, treasureRow } from './state'
import { Skill, skill } from './tools'

const houseRow = (level: number) => tables.sTreasureHouseDataPool.getLine(level)

export const houseLevel = new TimedLevel({
  state: player => huntOf(player).house,
  row: houseRow,
  send: sendHouse,
})

// --- artifacts in the house

/** Number of open places for artifacts of a kind, 1 to 4. */
export const placesFor = (player: Player, kind: number) =>
  houseRow(huntOf(player).house.level)!.collage[kind - 1] ?? 0

/** The artifact in a place. Each kind has places of its own. */
export const keptAt = (player: Player, kind: number, slot: number) =>
  huntOf(player).kept.find(other => other.slot === slot && treasureRow(other.tid).treasure_type === kind)

export function activateSet(player: Player, id: number) {
  const { sets, records } = huntOf(player)
  const row = tables.sTreasureHandbookDataPool.getLine(id) ?? refuse(`No set ${id}`)
  if (sets.includes(id)) refuse(`Set ${id} is already active`)
  if (row.combination.some(member => !(member in records))) refuse(`Set ${id} is not complete`)
  sets.push(id)
  sendSets(player)
}

// --- maps

/** Opens a map, and pays the rewards of the quests that it requires. */
export function openMap(player: Player, id: number) {
  const { maps } = huntOf(player)
  const row = mapRow(id) ?? refuse(`No map ${id}`)
  if (maps.includes(id)) refuse(`Map ${id} is already unlocked`)
  if (!maps.includes(id - 1)) refuse(`Map ${id - 1} is locked`)
  const reward = finishQuests(player, row.unlock)
  maps.push(id)
  sendHouse(player)
  if (reward.length) give(player, reward)
}

export function travel(player: Player, id: number) {
  const hunt = huntOf(player)
  if (!hunt.maps.includes(id)) refuse(`Map ${id} is locked`)
  hunt.map = id
  sendHouse(player)
}

// --- map pieces grow back

const longestWait = 1200
const shortestWait = 60
const wait = (player: Player) =>
  Math.max(shortestWait, Math.round(longestWait * (1 - skill(player, Skill.pace) / 10_000)))

const missing = (player: Player) => configNumber('mapPiecesKept') - countOf(player, ResType.MAPFRAGMENT)

/** Starts the timer when the first piece is missing, and stops it when none is. */
export function watchPieces(player: Player) {
  const hunt = huntOf(player)
  const grows = missing(player) > 0
  if (grows === !!hunt.regrows) return
  hunt.regrows = grows ? player.now + wait(player) : 0
  sendHouse(player)
}

/** Adds all pieces that have regrown by now, even after many hours of absence. */
export function regrow(player: Player) {
  const hunt = huntOf(player)
  const grown = 1 + Math.floor((player.now - hunt.regrows) / wait(player))
  const left = Math.max(0, missing(player))
  addCounts(player, [{ id: ResType.MAPFRAGMENT, num: Math.min(grown, left) }])
  hunt.regrows = grown < left ? hunt.regrows + grown * wait(player) : 0
  sendHouse(player)
}
