/*
 * Lets 2000 players, prepared in a temporary folder, log in to a server in a process of its own.
 * Each then acts on a fixed timetable, and the waits for answers are collected after a warm-up.
 * The result is the wait that 99 of 100 answers keep to.
 */
import { mkdtempSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { startProcess, TestClient } from '../../server/testing'
import { settle } from '../villagers'

const players = 2000
/** Milliseconds between two requests of a player. */
const pause = 3000
/** Milliseconds after the logins that aren't measured yet. */
const warmUp = 6000
const measured = 15_000
/** Number of simultaneous logins. */
const abreast = 50

/** Measures how long many busy players wait for answers while they summon and sell pieces. */
export async function run() {
  const data = mkdtempSync(join(tmpdir(), 'players-'))
  settle(data, players)
  const { url, process } = await startProcess(data)
  try {
    const crowd: TestClient[] = []
    // One of 50 lanes, each logging in its players one by one. Lane 0 takes players 0, 50, 100 and
    // so on, which makes 40 logins a lane.
    const enter = async (first: number) => {
      for (let number = first; number < players; number += abreast)
        crowd.push(await TestClient.login(url, `player${number}`))
    }
    await Promise.all(Array.from({ length: abreast }, (_, first) => enter(first)))

    const waits: number[] = []
    const start = performance.now()
    const end = start + warmUp + measured
    const until = (time: number) => new Promise(resolve => setTimeout(resolve, time - performance.now()))
    const play = async (player: TestClient, index: number) => {
      // Starts are spread evenly over the pause: with 2000 players, 1.5 ms apart. The next time is
      // counted from the timetable and not from the answer, so slow answers don't thin out the
      // load. If the time has already passed, the player acts at once.
      for (let next = start + (index * pause) / players; next < end; next += pause) {
        await until(next)
        const asked = performance.now()
        await act(player)
        if (asked > start + warmUp) waits.push(performance.now() - asked)
      }
    }
    await Promise.all(crowd.map(play))
    const rate = (waits.length * 1000) / measured
    // With 10,000 waits, this is the one at index 9900 in ascending order.
    const slowest = waits.sort((a, b) => a - b)[Math.floor(waits.length * 0.99)]!
    return [
      {
        what: `answers to ${players} players who each act every three seconds, 99 of 100`,
        measured: `${slowest.toFixed(0)} ms, with ${rate.toFixed(0)} rules a second`,
        limit: '100 ms',
        ok: slowest <= 100,
      },
    ]
  } finally {
    process.kill('SIGKILL')
    rmSync(data, { recursive: true, force: true })
  }
}

/**
 * The latest answer decides: pieces that are waiting are all sold together, otherwise one is
 * summoned. A player thus switches between the two requests.
 */
async function act(player: TestClient) {
  const waiting = player.latest('RespEquipGain').equip
  if (!waiting.length) return player.ask('ReqSummonGateSummon', { num: 1, is_auto: 0 }, 'RespEquipGain')
  const equip_id = waiting.map(({ equip }) => equip!.id)
  return player.ask('ReqSummonGateSummonSell', { equip_id }, 'RespEquipGain')
}
