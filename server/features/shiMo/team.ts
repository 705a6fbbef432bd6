import { configNumber, notices, servitorStats } from '../../../src/tables'
import { part } from '../../feature'
import { reached } from '../../goals'
import type { Player } from '../../player'
import { refuse } from '../../refusal'
import { tables } from '../../tables'
import { highestLevel, type Kept, makeServitor, raise, toMessage } from './kinds'

const firstQuality = 2

/** The player's servitors, own and borrowed, and the team: a `pid` for each place, 0 for an empty one. */
const state = part('servitors', player => {
  const first = makeServitor(player, firstQuality)
  return { list: [first], team: [first.pid], places: 1 }
})

export const allServitors = (player: Player): readonly Kept[] => state(player).list

export const ownServitors = (player: Player) => allServitors(player).filter(({ share_info }) => !share_info)

export function ownServitor(player: Player, pid: number) {
  return ownServitors(player).find(servitor => servitor.pid === pid) ?? refuse(`No servitor ${pid}`)
}

export const isInTeam = (player: Player, pid: number) => state(player).team.includes(pid)

/** The servitors of the team, in the order of their places. */
export const teamOf = (player: Player): Kept[] =>
  state(player).team.flatMap(pid => allServitors(player).find(other => other.pid === pid) ?? [])

/** Refuses if the player has no room for another servitor outside the team. */
export function needRoom(player: Player) {
  const atRest = allServitors(player).filter(({ pid }) => !isInTeam(player, pid))
  if (atRest.length >= configNumber('servitorsAtRest')) refuse(notices.servitorBagFull)
}

export function sendServitors(player: Player, servitors: readonly Kept[]) {
  player.send('RespServitor', { servitors: servitors.map(toMessage) })
}

export const sendTeam = (player: Player) =>
  player.send('RespServitorEquipped', { equipped: state(player).team })

export function addServitors(player: Player, ...servitors: Kept[]) {
  state(player).list.push(...servitors)
  sendServitors(player, servitors)
}

export function removeServitors(player: Player, pids: readonly number[]) {
  const { list, team } = state(player)
  state(player).list = list.filter(({ pid }) => !pids.includes(pid))
  if (team.some(pid => pids.includes(pid))) {
    state(player).team = team.map(pid => (pids.includes(pid) ? 0 : pid))
    sendTeam(player)
  }
  for (const pid of pids) player.send('RespServitorBanish', { pid })
}

/** Number of team places that the level of the summoning circle opens. */
function openPlaces(player: Player) {
  const level = reached.circleLevel?.(player, 0) ?? 0
  return tables.sServitorMagicCircleDataPool.getLine(level)?.upper ?? 1
}

/** Sends the team again when a new place has opened, as the client only looks for it then. */
export function tellNewPlaces(player: Player) {
  const places = openPlaces(player)
  if (places === state(player).places) return
  state(player).places = places
  sendTeam(player)
}

export function equip(player: Player, pid: number) {
  const servitor = allServitors(player).find(other => other.pid === pid) ?? refuse(`No servitor ${pid}`)
  if (isInTeam(player, pid)) refuse(`Servitor ${pid} is in the team`)
  const { sp_id, share_info } = servitor
  if (sp_id && !share_info && teamOf(player).some(other => other.sp_id === sp_id && !other.share_info))
    refuse(notices.twinInTeam)
  const { team } = state(player)
  const free = Array.from({ length: openPlaces(player) }, (_, place) => team[place] ?? 0).indexOf(0)
  if (free < 0) refuse(notices.teamFull)
  team[free] = pid
  sendTeam(player)
}

/**
 * The team may be empty after borrowed servitors have gone home, and then nothing can be summoned. So the strongest
 * servitor joins it.
 */
export function fillTeam(player: Player) {
  if (teamOf(player).length) return
  const scoreOf = (servitor: Kept) => servitorStats(servitor).reduce((sum, { value }) => sum + value, 0)
  const [strongest] = ownServitors(player).sort((a, b) => scoreOf(b) - scoreOf(a))
  if (strongest) equip(player, strongest.pid)
}

export function unequip(player: Player, pid: number) {
  if (!isInTeam(player, pid)) refuse(`Servitor ${pid} is not in the team`)
  needOthersInTeam(player, pid)
  needRoom(player)
  const { team } = state(player)
  team[team.indexOf(pid)] = 0
  sendTeam(player)
}

/** Refuses if this servitor is the last one in the team. */
export function needOthersInTeam(player: Player, pid: number) {
  if (isInTeam(player, pid) && teamOf(player).length === 1) refuse(notices.lastOfTeam)
}

/** Gives an inhabitant a team that fits his level. */
export function fitOutTeam(player: Player) {
  const { level } = player.role
  const quality = Math.min(8, 2 + Math.floor(level / 20))
  const servitors = Array.from({ length: Math.min(12, 1 + Math.floor(level / 10)) }, () => {
    const servitor = makeServitor(player, quality)
    raise(player, servitor, Math.min(level, highestLevel(quality)))
    return servitor
  })
  Object.assign(state(player), { list: servitors, team: servitors.map(({ pid }) => pid) })
}
