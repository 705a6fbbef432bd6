import type { Servitor } from '#gen/proto'
import { type Feature, part } from '../feature'
import type { Player } from '../player'
import { refuse, within } from '../refusal'
import { config, tables } from '../tables'
import { reached } from './quest'
import { heroTalents, type Kept, makeServitor, raise, statsOf, toMessage } from './shiMo/kinds'

const firstQuality = 2
const restRule = 42
/** Rows of Notice. */
const [noPlace, twin, noRoom, lastOfTeam] = [213, 214, 215, 216]

/** The servitors that a player has, own and borrowed, and the team: a `pid` for each place, 0 for none. */
const state = part('servitors', player => {
  const first = makeServitor(player, firstQuality)
  return { list: [first], team: [first.pid], places: 1 }
})

const servitorOf = (player: Player, pid: number) =>
  state(player).list.find(servitor => servitor.pid === pid) ?? refuse(`No servitor ${pid}`)

const isInTeam = (player: Player, pid: number) => state(player).team.includes(pid)

/** The servitors of the team, in the order of their places. */
export const teamOf = (player: Player): Servitor[] =>
  state(player)
    .team.filter(pid => pid)
    .map(pid => toMessage(servitorOf(player, pid)))

/** Places that the summoning circle's level opens. */
function openPlaces(player: Player) {
  const level = reached.circleLevel?.(player, 0) ?? 0
  return tables.sServitorMagicCircleDataPool.getLine(level)?.upper ?? 1
}

export const hasRoom = (player: Player) =>
  state(player).list.filter(({ pid }) => !isInTeam(player, pid)).length < config(restRule)[0]![0]!

export function sendServitors(player: Player, servitors: Kept[]) {
  player.send('RespServitor', { servitors: servitors.map(toMessage) })
}

const sendTeam = (player: Player) => player.send('RespServitorEquipped', { equipped: state(player).team })

export function addServitors(player: Player, ...servitors: Kept[]) {
  state(player).list.push(...servitors)
  sendServitors(player, servitors)
}

reached.servitorsInTeam = player => teamOf(player).length
reached.servitorLevel = player =>
  Math.max(
    ...state(player)
      .list.filter(({ share_info }) => !share_info)
      .map(({ level }) => level),
  )

export const shiMo: Feature = {
  after: ['unlock', 'moFaZhen'],

  login(player) {
    sendServitors(player, state(player).list)
    sendTeam(player)
  },

  /** A place that has just opened is told with the team. */
  settle(player) {
    const places = openPlaces(player)
    if (places === state(player).places) return
    state(player).places = places
    sendTeam(player)
  },

  attributes: player => teamOf(player).flatMap(servitor => [...statsOf(servitor), ...heroTalents(servitor)]),

  details: player => ({ equipped_servitor: teamOf(player) }),

  requests: {
    ReqServitorEquip(player, { pid }) {
      const { team } = state(player)
      const { sp_id, share_info } = servitorOf(player, pid)
      if (isInTeam(player, pid)) refuse(`Servitor ${pid} is in the team`)
      const isTwin = (other: Servitor) => other.sp_id === sp_id && !other.share_info
      if (sp_id && !share_info && teamOf(player).some(isTwin)) refuse(twin)
      const places = Array.from({ length: openPlaces(player) }, (_, place) => team[place] ?? 0)
      const free = places.indexOf(0)
      if (free < 0) refuse(noPlace)
      places[free] = pid
      state(player).team = [...places, ...team.slice(places.length)]
      sendTeam(player)
    },

    ReqServitorUnequip(player, { pid }) {
      if (!isInTeam(player, pid)) refuse(`Servitor ${pid} is not in the team`)
      if (teamOf(player).length === 1) refuse(lastOfTeam)
      if (!hasRoom(player)) refuse(noRoom)
      const { team } = state(player)
      team[team.indexOf(pid)] = 0
      sendTeam(player)
    },
  },

  commands: {
    'servitor quality level'(player, quality, level) {
      const servitor = makeServitor(player, within(quality!, 1, 8))
      raise(player, servitor, within(level ?? 1, 1, 160))
      addServitors(player, servitor)
    },
  },
}
