/*
 * Checks that a rule which changes shared state and several players is saved as a whole or not at
 * all. A small boss feature serves as the example: a hit adds the same amount to the boss's loss,
 * the attacker's damage and gold, and the tribute of an offline leader. The tests run such rules,
 * let some fail, then load a new world from the same folder and compare these sums.
 */
import { spawn } from 'node:child_process'
import { once } from 'node:events'
import { mkdtempSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { afterEach, beforeEach, expect, it, onTestFinished, vi } from 'vitest'
import type { MessageName } from '../src/proto'
import { clock } from './clock'
import { Files } from './files'
import { countOf } from './items'
import type { Player } from './player'
import { refuse } from './refusal'
import { enter } from './testing'
import { boss, bossOf, dealt, hit } from './testingBoss'
import { World } from './world'

const gold = 1
const diamond = 2

let data: string
let world: World
let ann: Player
let ben: Player
let leader: number
let heard: string[]

/**
 * Stands in for a connection and notes who is sent what. It looks up `heard` at each call, so the
 * list can be replaced between steps.
 */
const listen = (who: string) => ({
  send: (name: MessageName) => void heard.push(`${who} ${name}`),
  close: () => {},
})

beforeEach(() => {
  data = mkdtempSync(join(tmpdir(), 'players-'))
  heard = []
  world = new World([clock, boss], new Files(data), true)
  ann = enter(world, 'ann', listen('ann'))
  ben = enter(world, 'ben', listen('ben'))
  // The leader has no connection and leaves again, so tribute has to reach a player who is
  // offline.
  const away = enter(world, 'leader')
  leader = away.uid
  away.run(() => {
    bossOf(away.realm).leader = leader
  })
  world.leave(away)
  // Forgets the messages from entering, so tests see just those of their own rules.
  heard = []
})
afterEach(() => {
  vi.restoreAllMocks()
  vi.useRealTimers()
  world.close()
  rmSync(data, { recursive: true, force: true })
})

/** Restarts the server. Returns what each player has, and what the boss has lost. */
function restarted() {
  world.close()
  world = new World([clock, boss], new Files(data), true)
  const [a, b, c] = [ann.uid, ben.uid, leader].map(uid => world.find(uid)!)
  return {
    lost: bossOf(a!.realm).lost,
    dealt: [a, b].map(player => dealt(player!).damage),
    gold: [a, b, c].map(player => countOf(player!, gold)),
    tribute: countOf(c!, diamond) - 200,
  }
}

it('saves shared state and effects on other players together with the rule', () => {
  ann.run(() => hit(ann, 30))
  expect(heard).toEqual(['ann RespCoin', 'ann RespSysNotify', 'ben RespSysNotify'])
  // The refusal comes in the middle of the hit. Neither its 500 points nor a message may remain,
  // so the total is 30 + 12 = 42.
  expect(() => ben.run(() => hit(ben, 500, () => refuse('half way')))).toThrow('half way')
  expect(heard).toHaveLength(3)
  ben.run(() => hit(ben, 12))
  expect(restarted()).toEqual({ lost: 42, dealt: [30, 12], gold: [30, 12, 0], tribute: 42 })
})

it('undoes only the step that fails for another player, and refuses a rule within a rule', () => {
  const report = vi.spyOn(console, 'error').mockImplementation(() => {})
  ann.run(() => {
    hit(ann, 30)
    // Ben's step fails and is undone alone, with a report instead of an exception. Ann's hit and
    // her own later step stay, which gives 30 + 1 = 31.
    world.afterwards(ben.uid, () => hit(ben, 7, () => refuse('fails for Ben')))
    world.afterwards(ann.uid, () => hit(ann, 1))
  })
  expect(report).toHaveBeenCalledOnce()
  expect(() => ann.run(() => hit(ann, 500, () => ben.run(() => hit(ben, 5))))).toThrow('A rule is running')
  expect(() => ann.run(() => hit(ben, 5))).toThrow('another player')
  expect(() => ann.run(() => ben.role.level++)).toThrow('changed role.level')
  ben.run(() => {})
  expect(restarted()).toEqual({ lost: 31, dealt: [31, 0], gold: [31, 0, 0], tribute: 31 })
})

it('keeps a single copy of a player, even if others access him', () => {
  const before = world.find(leader)!
  ann.run(() => hit(ann, 30))
  // Uses the reference from before the tribute. If it were a second copy, saving it could
  // overwrite the 30 diamonds that the leader has just received.
  before.run(() => dealt(before))
  expect(countOf(enter(world, 'leader'), diamond)).toBe(230)
})

it("shared deadlines follow the server's clock, which a debug command can move", () => {
  // Fakes `Date` along with the timers, so the server's clock moves exactly as far as the test
  // advances it.
  vi.useFakeTimers()
  ann.run(() => {
    bossOf(ann.realm).returns = ann.realm.now + 3600
  })
  vi.advanceTimersByTime(3_599_000)
  expect(bossOf(ann.realm).deaths).toBe(0)
  vi.advanceTimersByTime(1000)
  expect(bossOf(ann.realm).deaths).toBe(1)

  ann.run(() => {
    bossOf(ann.realm).returns = ann.realm.now + 3600
  })
  // The keys of the commands are usage texts, so the command is found by how its key begins.
  const move = Object.entries(clock.commands!).find(([usage]) => usage.startsWith('servertime'))![1]
  const { now } = ann
  ann.run(() => move(ann, String(now + 4000)))
  // Moving the clock by 4000 seconds passes the deadline at 3600, so its timer is due without any
  // wait. The player's own clock stays where it was.
  vi.advanceTimersByTime(0)
  expect(ann.now).toBe(now)
  expect(ann.fromRealm(ann.realm.now)).toBe(now)
  expect(restarted().gold).toEqual([2000, 2000, 2000])
})

it("a rule fails at once if it leaves a value that can't be saved", () => {
  // JSON would accept these values but change them silently: NaN becomes null, a date a string and
  // a map an empty object. A property that is undefined is simply left out, so the last rule
  // passes.
  for (const wrong of [Number.NaN, new Date(), [undefined], new Map()]) {
    const spoil = () => Object.assign(bossOf(ann.realm), { wrong: { deep: wrong } })
    expect(() => ann.run(spoil)).toThrow('state.wrong.deep')
  }
  ann.run(() => Object.assign(bossOf(ann.realm), { left: undefined }))
})

it('loses and doubles nothing when the server is killed at work', async () => {
  for (let round = 0; round < 5; round++) {
    // The child needs the folder for itself. `restarted` closes this world once more, so closing
    // twice must do no harm.
    world.close()
    const child = spawn(process.execPath, ['--import', 'tsx', 'server/testingBoss.ts', data], {
      stdio: ['ignore', 'pipe', 'inherit'],
    })
    onTestFinished(() => void child.kill('SIGKILL'))
    // The first output shows that the child is at work. The kill then follows after 20 to 48
    // milliseconds, at another moment in each round.
    await once(child.stdout, 'data')
    await new Promise(resolve => setTimeout(resolve, 20 + 7 * round))
    child.kill('SIGKILL')
    await once(child, 'exit')
    const { lost, dealt, gold, tribute } = restarted()
    expect(lost).toBeGreaterThan(12)
    // The folder is kept between rounds, so the sums grow, but they must agree after every kill:
    // each lost point was dealt, paid in gold and paid as tribute exactly once.
    expect([dealt[0]! + dealt[1]!, gold[0]! + gold[1]!, tribute]).toEqual([lost, lost, lost])
  }
})
