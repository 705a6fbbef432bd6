/*
 * Runs the game's world in this process with thousands of players and moves its clock to just
 * before midnight, then to just before noon. While the world updates its players, requests go out
 * at a steady pace, and the processor time until each answer is taken. Logins are timed on the way
 * in. Time can only go forward here, so midnight has to be measured before noon.
 */
import { mkdtempSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { dayEnd } from '../../server/clock'
import { features } from '../../server/features'
import { Files } from '../../server/files'
import type { Player } from '../../server/player'
import { enter } from '../../server/testing'
import { World } from '../../server/world'
import type { MessageName } from '../../src/proto'
import { settle } from '../villagers'

const known = 25_000
const online = 2000
/** Milliseconds between two requests, each from another player. */
const pause = 20
/**
 * In seconds, like the realm's time: 43,200.
 */
const half = 12 * 3600

/**
 * Measures how long players wait for answers while a new day begins for all. Counts only processor time, as other
 * programs run as well.
 */
export async function run() {
  const data = mkdtempSync(join(tmpdir(), 'players-'))
  settle(data, known, true)
  const now = Date.now
  let ahead = 0
  // Shifts the clock of the whole process. Raising ahead, which is in milliseconds, makes the
  // world's time jump.
  Date.now = () => now() + ahead
  const world = new World(features, new Files(data), false)
  try {
    const heard = new Map<Player, (name: MessageName) => void>()
    const logins: number[] = []
    // Takes every twelfth number, from player0 to player23988, which stays below the 25,000 known
    // ones.
    const players = Array.from({ length: online }, (_, place) => {
      const start = process.cpuUsage()
      const player: Player = enter(world, `player${place * 12}`, {
        send: (name, index) => {
          if (player && index % 10 === 0) world.acknowledge(player, index)
          if (player) heard.get(player)?.(name)
        },
        close: () => {},
      })
      logins.push(since(start))
      return player
    })

    /** The longest wait for an answer from just before a midnight or noon until all players have been updated. */
    const across = async (what: string, time: number) => {
      const realm = players[0]!.realm
      // Earlier deadlines run first, so that they aren't measured.
      for (const left of [60, 4]) {
        // Realm time is in seconds. The first pass lands 60 seconds before the deadline, the
        // second 4 seconds before it.
        ahead += (time - left - realm.now) * 1000
        for (const realm of world.realms.values()) realm.catchUp()
        for (const player of players) player.proceed()
        world.changes.saveNow()
      }
      const waits: number[] = []
      const ask = async (player: Player) => {
        const start = process.cpuUsage()
        await new Promise<void>(resolve => {
          // Has to be set before the request is made, as the answer could otherwise come unheard.
          heard.set(player, name => name === 'RespMyLegion' && resolve())
          player.answer('ReqMyLegion', () => world.requests.ReqMyLegion!(player, {}))
        })
        waits.push(since(start))
      }
      const asked: Promise<void>[] = []
      // Goes on from 4 seconds before until 3 seconds after the deadline, at most some 350
      // requests, and longer while turns are still busy.
      for (let place = 0; realm.now < time + 3 || world.turns.isBusy; place++) {
        // Isn't awaited, so a slow answer doesn't hold back later requests. As 7 and 2000 have no
        // common divisor, all players get their turn before one is asked again.
        asked.push(ask(players[(place * 7) % online]!))
        await new Promise(resolve => setTimeout(resolve, pause))
      }
      await Promise.all(asked)
      const longest = Math.max(...waits)
      return { what, measured: `${longest.toFixed(0)} ms`, limit: '200 ms', ok: longest <= 200 }
    }
    const midnight = dayEnd(players[0]!.realm)
    const there = `${online} players are online of ${known} in legions`
    // Index 1980 of 2000 sorted times, so 19 logins may be slower without counting.
    const slowest = logins.sort((a, b) => a - b)[Math.floor(online * 0.99)]!
    return [
      {
        what: `a login where ${there}, 99 of 100`,
        measured: `${slowest.toFixed(0)} ms`,
        limit: '50 ms',
        ok: slowest <= 50,
      },
      await across(`longest wait at midnight, when ${there}`, midnight),
      await across('the same at noon, when the dragon comes', midnight + half),
    ]
  } finally {
    // The clock belongs to the whole process, so it is put back even if a measurement fails.
    Date.now = now
    world.close()
    rmSync(data, { recursive: true, force: true })
  }
}

/**
 * Turns microseconds into milliseconds: 4500 of user and 500 of system time give 5.
 */
const since = (start: NodeJS.CpuUsage) => {
  const { user, system } = process.cpuUsage(start)
  return (user + system) / 1000
}
