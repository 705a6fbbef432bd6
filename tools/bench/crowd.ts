import { mkdtempSync, readFileSync, rmSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { features } from '../../server/features'
import { Files } from '../../server/files'
import { loadTables } from '../../server/tables'
import { enter, startProcess, TestClient } from '../../server/testing'
import { World } from '../../server/world'
import { type Draft, decode, encode, type Messages, type RequestName } from '../../src/proto'
import { idOn, numberOf } from '../../src/tables'

const players = 2000
/** Milliseconds between two requests of a player. */
const pause = 3000
/** The first rounds after all those logins don't count. */
const warmUp = 6000
const measured = 15_000
/** Logins under way at the same time. */
const abreast = 50

/** What many busy players wait for their answers: each summons pieces, and sells them. */
export async function run() {
  const data = mkdtempSync(join(tmpdir(), 'players-'))
  fill(data)
  const { url, process } = await startProcess(data)
  try {
    const crowd: TestClient[] = []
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
      for (let next = start + (index * pause) / players; next < end; next += pause) {
        await until(next)
        const asked = performance.now()
        await act(player)
        if (asked > start + warmUp) waits.push(performance.now() - asked)
      }
    }
    await Promise.all(crowd.map(play))
    const rate = (waits.length * 1000) / measured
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

async function act(player: TestClient) {
  const waiting = player.latest('RespEquipGain').equip
  if (!waiting.length) return player.ask('ReqSummonGateSummon', { num: 1, is_auto: 0 }, 'RespEquipGain')
  const equip_id = waiting.map(({ equip }) => equip!.id)
  return player.ask('ReqSummonGateSummonSell', { equip_id }, 'RespEquipGain')
}

/** The files of players who have been here for two weeks, all the same. */
function fill(data: string) {
  loadTables()
  const world = new World(features, new Files(data), true, true)
  const hero = enter(world, 'hero')
  const ask = <N extends RequestName>(name: N, message: Draft<Messages[N]>) =>
    hero.run(() => world.requests[name]!(hero, decode(name, encode(name, message)) as never))
  const worn = Array.from({ length: 12 }, (_, slot) => `piece ${slot + 1} 5`)
  const gems = Array.from({ length: 20 }, (_, index) => `gem ${1 + (index % 4)} 1`)
  for (const gmCmd of [...wealth, ...gems]) ask('ReqGmCmd', { gmCmd })
  for (const gmCmd of worn) {
    ask('ReqGmCmd', { gmCmd })
    const { waiting } = hero.state.circle as { waiting: { equip: { id: number } }[] }
    ask('ReqSummonGateSummonReplace', { equip_id: waiting[0]!.equip.id })
  }
  world.close()
  const path = (uid: number) => join(data, 'players', `${uid}.jsonl`)
  const [head, state] = readFileSync(path(hero.uid), 'utf8').split('\n')
  for (let number = 0; number < players; number++) {
    const uid = idOn(hero.sid, numberOf(hero.uid) + number + 1)
    const own = JSON.stringify({ ...JSON.parse(head!), uid, account: `player${number}` })
    writeFileSync(path(uid), `${own}\n${state}\n\n`)
  }
}

const wealth = [
  'unlock, level 40, stage 90, circle 10, house 6, wing 3, vip 3, item 1 4 100000',
  'servitor 3 10, servitor 3 8, servitor 4 9, servitor 2 10, servitor 2 3, servitor 2 5',
  'fairy 2 14, fairy 3 12, fairy 5 9, rune 1 5, rune 2 5, rune 5 3, treasures',
].flatMap(line => line.split(', '))
