import { type Feature, part } from './feature'
import type { Player } from './player'
import { within } from './refusal'
import { gameServers } from './servers'

/** The day that the player's daily counts belong to, stored as the time at which it ends, in seconds. */
const day = part('day', player => ({ end: dayEnd(player) }))

export const daySeconds = 24 * 3600
export const weekSeconds = 7 * daySeconds
/** Time zone of the game's days, wherever the server runs. The client's countdowns use the same one. */
const zoneSeconds = 8 * 3600

/** The next midnight for a player or a server, in seconds. All daily counts are reset then. */
export function dayEnd({ now }: { now: number }) {
  const days = Math.floor((now + zoneSeconds) / daySeconds)
  return (days + 1) * daySeconds - zoneSeconds
}

/** A number that differs from day to day. It changes when the daily counts are reset. */
export const today = (player: Player) => day(player).end

/** When the player's current day began, in seconds. */
export const midnight = (player: Player) => today(player) - daySeconds

/** A number that differs from week to week. Weeks begin on Monday. */
export const thisWeek = (player: Player) => weekOf(today(player))

/** The week of a day. `end` is the time at which that day ends. */
export function weekOf(end: number) {
  const days = Math.floor((end + zoneSeconds) / daySeconds)
  // 1 January 1970 was a Thursday.
  return Math.floor((days + 2) / 7)
}

/** The number of the week that contains `time`, and when it began. Weeks begin on Monday, or `firstDay` days later. */
export function weekAt(time: number, firstDay = 0) {
  // 1 January 1970 was a Thursday.
  const offset = ((4 + firstDay) % 7) * daySeconds - zoneSeconds
  const number = Math.floor((time - offset) / weekSeconds)
  return { number, start: offset + number * weekSeconds }
}

/** Whether a time, in seconds, is on a Sunday. */
export function isSunday(time: number) {
  const end = dayEnd({ now: time })
  return weekOf(end) < weekOf(end + daySeconds)
}

/** The message that sets a client's clock. */
export function clockOf({ sid, now }: Player, mergeTime = 0) {
  const opened = gameServers.find(server => server.id === sid)?.opens
  const openTime = opened ? Date.parse(opened) / 1000 : 0
  return { serverTime: now, openTime, mergeTime }
}

export function sendClock(player: Player, mergeTime = 0) {
  player.send('RespSysConf', clockOf(player, mergeTime))
}

export const clock: Feature = {
  nextAt: player => day(player).end,

  /**
   * If the clock was ahead and has been corrected, the stored day ends too late. This corrects it, so that no day is
   * skipped.
   */
  settle(player) {
    day(player).end = Math.min(day(player).end, dayEnd(player))
  },

  due(player) {
    day(player).end = dayEnd(player)
    for (const feature of player.world.features) feature.newDay?.(player)
    player.send('RespDailyReset', {})
  },

  commands: {
    'timemock time (Unix seconds; 0: the real time)'(player, time) {
      const wanted = within(time!, 0, 2 ** 32)
      player.state.ahead = wanted ? wanted - Date.now() / 1000 : 0
      sendClock(player)
    },
    'merged time (Unix seconds; 0: never): when the server was merged with others'(player, time) {
      sendClock(player, within(time!, 0, 2 ** 32))
    },
    'servertime time (Unix seconds; 0: the real time): the clock of what players share'(player, time) {
      const { world, realm } = player
      realm.setClock(within(time!, 0, 2 ** 32))
      // The empty rule makes each player compute his deadlines again, as some depend on this clock.
      for (const other of world.present) if (other.realm === realm) world.afterwards(other.uid, () => {})
    },
  },
}
