import { type Feature, part } from './feature'
import type { Player } from './player'
import { within } from './refusal'
import { gameServers } from './servers'

/** The day that the player's daily counts belong to, as the time at which it ends, in seconds. */
const day = part('day', player => ({ end: dayEnd(player) }))

export const daySeconds = 24 * 3600
export const weekSeconds = 7 * daySeconds
/** Of the game's days, wherever the machine stands; the client counts down in the same zone. */
const zoneSeconds = 8 * 3600

/** Midnight after the current time of a player or a server, in seconds: what is counted by the day begins anew then. */
export function dayEnd({ now }: { now: number }) {
  const days = Math.floor((now + zoneSeconds) / daySeconds)
  return (days + 1) * daySeconds - zoneSeconds
}

/** A number that is another one each day, from the moment at which daily counts begin anew. */
export const today = (player: Player) => day(player).end

/** When that day began, in seconds. */
export const midnight = (player: Player) => today(player) - daySeconds

/** The same for weeks, which begin on Monday. */
export const thisWeek = (player: Player) => weekOf(today(player))

/** Of a day, by the time at which it ends. */
export function weekOf(end: number) {
  const days = Math.floor((end + zoneSeconds) / daySeconds)
  // The first day of all was a Thursday.
  return Math.floor((days + 2) / 7)
}

/** The week that a time lies in, from Monday on, or from a later day: its number, and when it began. */
export function weekAt(time: number, firstDay = 0) {
  // The first day of all was a Thursday.
  const offset = ((4 + firstDay) % 7) * daySeconds - zoneSeconds
  const number = Math.floor((time - offset) / weekSeconds)
  return { number, start: offset + number * weekSeconds }
}

/** Whether a time, in seconds, is on the last day of a week. */
export function isSunday(time: number) {
  const end = dayEnd({ now: time })
  return weekOf(end) < weekOf(end + daySeconds)
}

export function sendClock(player: Player, mergeTime = 0) {
  const opened = gameServers.find(server => server.id === player.sid)?.opens
  const openTime = opened ? Date.parse(opened) / 1000 : 0
  player.send('RespSysConf', { serverTime: player.now, openTime, mergeTime })
}

export const clock: Feature = {
  nextAt: player => day(player).end,

  /** The clock may have been ahead, and is right now: the days until then are not lost. */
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
      // Whoever waits for a time on this clock looks at it anew.
      for (const other of world.present) if (other.realm === realm) world.afterwards(other.uid, () => {})
    },
  },
}
