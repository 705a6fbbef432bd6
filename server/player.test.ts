/*
 * Tests how players, their world and their files work together: rules that are undone or saved in
 * batches, deadlines and new days, resumed sessions and damaged files. Before each test, a world
 * on a new temporary folder starts at a fixed noon, with a small feature that counts rings and
 * days. The login helpers use one shared fake line, which decodes messages into `sent`, so those
 * of several players appear there in the order of sending. A second `World` on the same folder
 * plays the part of a restarted server.
 */
import { mkdirSync, mkdtempSync, readFileSync, rmSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { decode, encode, type MessageName } from '../src/proto'
import { ResType } from '../src/tables'
import { clock, dayEnd } from './clock'
import { type Feature, part } from './feature'
import { role } from './features/role'
import { Files } from './files'
import { addCounts, countOf, give, take } from './items'
import { dice, draw, random } from './random'
import { refuse } from './refusal'
import { newPlayer } from './testing'
import { Tickets } from './tickets'
import { World } from './world'

/**
 * The last argument completes entries of the saved list: one that lacks `times` is read with 1.
 */
const bell = part(
  'bell',
  () => ({ rings: 0, next: 0, days: 0, heard: [] as { by: string; times: number }[] }),
  { heard: { times: 1 } },
)

const feature: Feature = {
  // 0 means that no bell is set. It becomes `undefined`, as it would otherwise be a time long
  // past.
  nextAt: player => bell(player).next || undefined,
  due(player) {
    bell(player).rings++
    // Without this, the deadline would still be due after it has been met, which counts as a
    // failure.
    bell(player).next = 0
    player.send('RespStage', { stageId: bell(player).rings })
  },
  newDay: player => {
    bell(player).days++
  },
  reconnect: player => player.send('RespStage', { stageId: bell(player).rings }),
  // In percent, and added to the bonuses of other features.
  experience: () => 10,
  receive: { 4: player => player.send('RespRune', {}) },
}

let data: string
let world: World
let sent: [MessageName, object][]

beforeEach(() => {
  vi.useFakeTimers({ now: new Date(2026, 5, 1, 12) })
  data = mkdtempSync(join(tmpdir(), 'players-'))
  world = new World([clock, feature], new Files(data), true)
  sent = []
})
afterEach(() => {
  vi.restoreAllMocks()
  vi.useRealTimers()
  rmSync(data, { recursive: true, force: true })
})

/**
 * Encoding and decoding gives the world a message in the form in which a client's login arrives.
 */
const login = (account = 'ann', sid = 1) => decode('ReqLogin', encode('ReqLogin', { account, sid }))
const line = {
  send: (name: MessageName, _index: number, body: Uint8Array) => void sent.push([name, decode(name, body)]),
  close: () => {},
}
function logIn(account?: string, sid?: number) {
  const player = world.login(line, login(account, sid))!
  // A login is saved and answered a moment later. Saving now puts its messages, such as the token,
  // into `sent` before the test goes on.
  world.changes.saveNow()
  return player
}
function enter(account?: string, sid?: number) {
  const player = logIn(account, sid)
  // Empties the same array instead of replacing it, so a test sees only what follows the login.
  sent.length = 0
  return player
}

it('undoes everything that a failed rule has done', () => {
  const player = enter()
  player.run(() => addCounts(player, [{ id: 1, num: 10 }]))
  sent.length = 0
  // Makes a rule that first changes items and name and then ends in the given way, so there is
  // something to undo each time.
  const fail = (end: () => void) => () =>
    player.run(() => {
      give(player, [{ itemclazz: 1, itemid: 1, count: 5 }])
      player.role.name = 'changed'
      end()
    })
  expect(fail(() => refuse('no'))).toThrow('no')
  // The rule has just added 5 to the saved 10, so taking 16 from 15 fails by one.
  expect(fail(() => take(player, { itemclazz: 1, itemid: 1, count: 16 }))).toThrow('Not enough')
  expect(fail(() => (undefined as unknown as object).toString())).toThrow(TypeError)
  // Messages about changes that couldn't be saved are never sent.
  vi.spyOn(world.files, 'write').mockImplementationOnce(() => {
    throw new Error('The disk is full')
  })
  // Here the rule itself succeeds and only the saving fails, which must undo just as much.
  expect(fail(() => {})).toThrow('The disk is full')
  expect(sent).toEqual([])
  expect(countOf(player, 1)).toBe(10)
  expect(player.role.name).not.toBe('changed')
  // The world's record of taken names must go back too, or the name would stay blocked.
  expect(world.hasName(1, 'changed')).toBe(false)
})

it('saves the requests of one moment together, or undoes them all', () => {
  const [ann, ben] = [enter('ann'), enter('ben')]
  const write = vi.spyOn(world.files, 'write')
  const pay = () => {
    for (const player of [ann, ben, ann]) player.answer('Req', () => addCounts(player, [{ id: 1, num: 5 }]))
    // This request fails between others that wait to be saved. It must undo its own changes only,
    // so the 10 of ann and the 5 of ben remain.
    expect(() => ann.answer('Req', () => refuse('no'))).toThrow('no')
    return [countOf(ann, 1), countOf(ben, 1), sent.length, write.mock.calls.length]
  }
  // The changes can be read at once, but nothing is written or sent yet.
  expect(pay()).toEqual([10, 5, 0, 0])
  vi.advanceTimersByTime(50)
  // One write covers three requests, and each gets its answer after it.
  expect([sent.length, write.mock.calls.length]).toEqual([3, 1])

  vi.spyOn(console, 'error').mockImplementation(() => {})
  write.mockImplementationOnce(() => {
    throw new Error('The disk is full')
  })
  sent.length = 0
  // The one write counted here is that of the first round.
  expect(pay()).toEqual([20, 10, 0, 1])
  vi.advanceTimersByTime(50)
  // Each of the three waiting requests gets an error instead of its answer, and both players
  // return to the last saved counts.
  expect(sent.map(([name]) => name)).toEqual(['RespErr', 'RespErr', 'RespErr'])
  expect([countOf(ann, 1), countOf(ben, 1)]).toEqual([10, 5])

  // A broadcast comes after the answers to all earlier requests.
  sent.length = 0
  ann.answer('Req', () => addCounts(ann, [{ id: 1, num: 5 }]))
  ben.answer('Req', () => ben.realm.announce('RespSysNotify', { notify_id: 1 }))
  // The clock hasn't moved since the two requests, so the announcement itself makes ann's waiting
  // answer go out first. It then reaches both players.
  expect(sent.map(([name]) => name)).toEqual(['RespCoin', 'RespSysNotify', 'RespSysNotify'])
})

it('sends counted items first, then the other classes, then the gain', () => {
  const player = enter()
  // Class 4 goes to the test feature's `receive`. The rune is listed first, yet its message comes
  // after that of the coins.
  const rune = { itemclazz: 4, itemid: 7, count: 1 }
  player.run(() => give(player, [rune, { itemclazz: 1, itemid: 1, count: 2 ** 31 - 1 }], 50))
  expect(sent.map(([name]) => name)).toEqual(['RespCoin', 'RespRune', 'RespItemGain'])
  player.run(() => give(player, [{ itemclazz: 1, itemid: 1, count: 5 }]))
  // A count stops at the largest signed 32-bit number, so the 5 more are lost instead of
  // overflowing.
  expect(countOf(player, 1)).toBe(2 ** 31 - 1)
})

it("raises even small gains of experience by the sum of all features' bonuses", () => {
  // Two features give 10 percent each, so 20 together. A gain of 1 becomes 1.2 and is rounded up
  // to 2, while 10 becomes 12 and 100 becomes 120.
  const player = newPlayer(role, feature, { experience: () => 10 })
  const gained = [1, 10, 100].map(count => {
    player.run(() => give(player, [{ itemclazz: 1, itemid: ResType.EXP_ROLE, count }]))
    return countOf(player, ResType.EXP_ROLE)
  })
  expect(gained).toEqual([2, 2 + 12, 2 + 12 + 120])
})

it('runs a deadline on time, or when the player comes back', () => {
  const player = enter()
  const ringIn = (seconds: number) =>
    player.run(() => {
      bell(player).next = player.now + seconds
    })
  ringIn(60)
  vi.advanceTimersByTime(59_000)
  expect(sent).toEqual([])
  vi.advanceTimersByTime(1001)
  expect(sent).toEqual([['RespStage', { stageId: 1 }]])

  ringIn(60)
  // A player who is away has no timer, so the bell stays silent for an hour. The next login makes
  // up for it.
  world.leave(player)
  vi.advanceTimersByTime(3_600_000)
  expect(bell(player).rings).toBe(1)
  expect(bell(enter()).rings).toBe(2)
})

it('begins the new day for one player after the other, but always before their next request', () => {
  const players = ['ann', 'ben', 'cid'].map(name => enter(name))
  const days = () => players.map(player => bell(player).days)
  const asked = () => {
    const seen: number[] = []
    // The first player asks nothing, so his new day has to wait for a timer.
    for (const player of players.slice(1)) player.answer('Req', () => void seen.push(bell(player).days))
    return seen
  }
  // Midnight has passed, but the server was too busy to run a timer.
  vi.setSystemTime(dayEnd(players[0]!) * 1000 + 500)
  // The second round shows that a day begins once, not with each request. The first player still
  // has 0.
  expect([asked(), asked(), days()]).toEqual([
    [1, 1],
    [1, 1],
    [0, 1, 1],
  ])
  // Now the timers run. The first player catches up, and the other two don't count the same day
  // twice.
  vi.advanceTimersByTime(13 * 3600_000)
  expect(days()).toEqual([1, 1, 1])

  // A new day that can't be saved begins later.
  vi.spyOn(console, 'error').mockImplementation(() => {})
  // Stops one second before midnight, so that the next two seconds cross it while the disk fails.
  vi.advanceTimersByTime((dayEnd(players[0]!) - players[0]!.now - 1) * 1000)
  const write = vi.spyOn(world.files, 'write').mockImplementation(() => {
    throw new Error('The disk is full')
  })
  vi.advanceTimersByTime(2000)
  expect(days()).toEqual([1, 1, 1])
  write.mockRestore()
  vi.advanceTimersByTime(60_000)
  // Exactly one more day: the failed attempts have left no trace in the count.
  expect(days()).toEqual([2, 2, 2])
})

it('begins a new day at midnight, by the player’s own clock', () => {
  const player = enter()
  vi.advanceTimersByTime((dayEnd(player) - player.now - 1) * 1000)
  expect(bell(player).days).toBe(0)
  vi.advanceTimersByTime(1001)
  expect(sent).toEqual([['RespDailyReset', {}]])
  const command = Object.values(clock.commands!)[0]!
  // Sets the player's clock to five seconds before his next midnight, which then comes after five
  // real seconds.
  player.run(() => command(player, String(dayEnd(player) - 5)))
  vi.advanceTimersByTime(5000)
  expect(bell(player).days).toBe(2)
})

it('skips no days after the clock was ahead once', () => {
  const month = 30 * 86400_000
  const now = Date.now()
  vi.setSystemTime(now + month)
  // Saves a player whose last day lies a month in the future, as seen after the clock is set back.
  world.leave(enter())
  vi.setSystemTime(now)
  const player = enter()
  // Read after the login, so that a day which the login itself begins isn't counted below.
  const { days } = bell(player)
  vi.advanceTimersByTime(86400_000)
  expect(bell(player).days).toBe(days + 1)
})

it('retries a failed deadline later, while everything else goes on', () => {
  const report = vi.spyOn(console, 'error').mockImplementation(() => {})
  const player = enter()
  // A `due` that does nothing leaves `next` in the past. The deadline stays due, which is reported
  // as a failure.
  vi.spyOn(feature, 'due').mockImplementation(() => {})
  player.run(() => {
    bell(player).next = player.now + 1
  })
  vi.advanceTimersByTime(50_000)
  expect(report).toHaveBeenCalledTimes(1)
  vi.advanceTimersByTime(50_000)
  // One report after 50 seconds and two after 100 show that the retry waits, instead of running
  // again at once.
  expect(report).toHaveBeenCalledTimes(2)
})

it('a player can log in after features have changed', () => {
  const report = vi.spyOn(console, 'error').mockImplementation(() => {})
  const player = enter()
  player.run(() => {
    // A state as an older feature could have left it: `next`, `days` and the entry's `times` are
    // missing. JSON also leaves out the undefined `power`.
    player.state.bell = { rings: 3, heard: [{ by: 'ben' }] }
    Object.assign(player.role, { power: undefined })
  })
  // Its `settle` fails each time, but is reported once, as the player then skips this feature. The
  // feature after it still works.
  const broken = { settle: () => refuse('broken') }
  world = new World([clock, broken, feature], new Files(data), true)
  const away = world.find(player.uid)!
  // Rules also run on a player who isn't connected. These 10 and the 10 after the login make 20.
  away.run(() => addCounts(away, [{ id: 1, num: 10 }]))
  const back = enter()
  expect(report).toHaveBeenCalledOnce()
  expect(bell(back)).toEqual({ rings: 3, next: 0, days: 0, heard: [{ by: 'ben', times: 1 }] })
  expect(back.role.power).toBe(0)
  back.run(() => addCounts(back, [{ id: 1, num: 10 }]))
  expect(countOf(back, 1)).toBe(20)
})

it('others can read a player whose saved lists lack a field, but not change him', () => {
  const [ann, ben] = [enter('ann'), enter('ben')]
  ann.run(() => bell(ann).heard.push({ by: 'ben', times: 1 }))
  // Goes back to a saved text without the field, as if it came from an older file.
  ann.kept.goBack(ann.kept.text.replace(',"times":1', ''))
  // Completing the entry while reading must not count as a change of ann by ben's rule.
  ben.run(() => expect(bell(ann).heard).toEqual([{ by: 'ben', times: 1 }]))
  expect(() => ben.run(() => (bell(ann).heard[0]!.by += '!'))).toThrow('changed bell.heard')
  expect(() => ben.run(() => bell(ann).heard.pop())).toThrow('changed bell.heard')
})

it('a session can be resumed for half an hour', () => {
  const player = logIn()
  const token = (sent.find(([name]) => name === 'RespReToken')![1] as { reToken: string }).reToken
  const back = () => {
    sent.length = 0
    const here = world.reconnect(line, { uid: player.uid, token, commit_id: 5 })
    return { here, answer: sent.find(([name]) => name === 'RespReconnect')![1] }
  }
  world.leave(player)
  vi.advanceTimersByTime(29 * 60_000)
  const { here, answer } = back()
  expect(answer).toEqual({ code: 0 })
  // The feature's `reconnect` sends the current state last. No bell has rung, so it is 0.
  expect(sent.at(-1), 'what others did meanwhile').toEqual(['RespStage', { stageId: 0 }])
  world.leave(here!)
  // The half hour counts from the second leave: 29 minutes were accepted, 31 are too many.
  vi.advanceTimersByTime(31 * 60_000)
  expect(back()).toEqual({ here: undefined, answer: { code: 1 } })
  expect(player.session!.kept, 'nothing of it stays in his file').toEqual([])
})

it('no player gets the uid of an inhabitant', () => {
  const player = enter('ann')
  const { head, state } = world.files.read(player.uid)
  // A uid is a number times 4096 plus the number of the server, here 1.
  const uid = 99_999 * 4096 + 1
  world.files.write([{ head: { ...head, uid, account: 'last' }, state, session: '' }])
  world.close()
  world = new World([clock, feature], new Files(data), true)
  // The number after 99,999 would be 100,000, but the new player gets 100,200, as those between
  // belong to inhabitants.
  expect(enter('next').uid).toBe(100_200 * 4096 + 1)
})

it('after a hard kill, a client misses no message, even if it had received unsaved ones', () => {
  const ann = logIn('ann')
  const { reToken: token } = sent.find(([name]) => name === 'RespReToken')![1] as { reToken: string }
  const ben = enter('ben')
  // Announcements raise the index of ann's session without saving her, so her client knows a
  // higher index than her file.
  for (let count = 0; count < 3; count++) ben.run(() => ben.realm.announce('RespSysNotify', { notify_id: 1 }))
  const commit_id = ann.session!.index

  // The old world isn't closed, so it has no chance to save the latest index.
  world = new World([clock, feature], new Files(data), true)
  const away = world.find(ann.uid)!
  // Without care, this message would get an index that the client has already acknowledged, and
  // would be left out. The 7 tells it apart from the 0 that the feature's `reconnect` sends.
  away.run(() => away.send('RespStage', { stageId: 7 }))
  sent.length = 0
  world.reconnect(line, { uid: ann.uid, token, commit_id })
  expect(sent.slice(0, 3)).toEqual([
    ['RespSysConf', expect.objectContaining({ serverTime: away.now })],
    ['RespReconnect', { code: 0 }],
    ['RespStage', { stageId: 7 }],
  ])
})

it('keeps a limited number of messages for a client that acknowledges none', () => {
  const player = enter()
  const body = encode('RespGiftCode', { result: 'x'.repeat(1000) })
  // About a million characters in total, far more than the limit checked below.
  for (let count = 0; count < 1000; count++) player.pass('RespGiftCode', body)
  const { index, dropped, kept } = player.session!
  expect(JSON.stringify(kept).length).toBeLessThan(300_000)
  // The oldest messages go first, and the rest stay numbered without a gap, from `dropped + 1` up
  // to `index`.
  expect(kept.map(([number]) => number)).toEqual(kept.map((_, place) => dropped + 1 + place))
  expect(kept.at(-1)![0]).toBe(index)
})

it('keeps a damaged file, tells its owner, gives his uid to nobody else, and lets all others play', () => {
  const report = vi.spyOn(console, 'error').mockImplementation(() => {})
  const [ann, ben, cid, dan] = ['ann', 'ben', 'cid', 'dan'].map(name => enter(name))
  world.close()
  const spoil = (player = ben!, text = '') =>
    writeFileSync(join(data, 'players', `${player.uid}.jsonl`), text)
  spoil(ben)
  const [head] = readFileSync(join(data, 'players', `${cid!.uid}.jsonl`), 'utf8').split('\n')
  // The first line, the head, stays readable, but the state on the second is cut off.
  spoil(cid, `${head}\n{"role":`)
  rmSync(join(data, 'players', `${dan!.uid}.jsonl`))
  mkdirSync(join(data, 'servers', '1'), { recursive: true })
  // The damaged state of the whole server must not keep its players out either.
  writeFileSync(join(data, 'servers', '1', 'clock.json'), '{"ahead":')
  world = new World([clock, feature], new Files(data), true)
  expect([ann, ben, cid, dan].map(player => !!world.find(player!.uid))).toEqual([true, false, false, false])
  for (const name of ['ben', 'cid']) {
    // Both are refused, instead of getting a new hero in place of the damaged one.
    expect(world.login(line, login(name))).toBeUndefined()
    expect(sent.at(-1)).toMatchObject(['RespLogin', { code: 11 }])
  }
  expect(enter('ann').uid).toBe(ann!.uid)
  // Without his file, dan begins anew, but with a higher uid, as his old one stays reserved.
  expect(enter('dan').uid, 'nobody takes his place').toBeGreaterThan(dan!.uid)
  expect(report).toHaveBeenCalled()
})

it('draws by weight: unpredictable without a seed, repeatable with one', () => {
  const player = enter()
  const drawn = () => Array.from({ length: 4 }, () => random(player))
  const { text } = player.kept
  const rows = [1, 2].map(() => {
    const row = drawn()
    // The same saved state must not lead to the same numbers.
    player.kept.goBack(text)
    return row
  })
  expect(rows[0]).not.toEqual(rows[1])
  const throws = () => {
    // Setting the seed again on each call makes the second series repeat the first.
    dice(player).seed = 7
    return Array.from({ length: 3000 }, () => draw(player, [0, 1, 3], weight => weight))
  }
  const first = throws()
  expect(throws()).toEqual(first)
  expect(first.filter(weight => weight === 0)).toEqual([])
  // Weight 3 of 4 in total gives 0.75. The check allows a deviation of 0.05.
  expect(first.filter(weight => weight === 3).length / 3000).toBeCloseTo(0.75, 1)
})

it('a token for the login is valid for two minutes', () => {
  const tickets = new Tickets()
  const [first, second] = [tickets.issue(1), tickets.issue(1)]
  // Requesting many tokens doesn't invalidate those of others.
  for (let more = 0; more < 20_000; more++) tickets.issue(2)
  // The token starts with the uid, and exchanging it there doesn't make it valid for another
  // player. The failed attempt doesn't use up the token either.
  expect(tickets.redeem(first.replace(/^1/, '2'), 2)).toBe(false)
  vi.advanceTimersByTime(119_000)
  expect(tickets.redeem(first, 1)).toBe(true)
  vi.advanceTimersByTime(2000)
  // 121 seconds have passed. A second token is needed, so that its age is the reason for the
  // refusal and not an earlier use.
  expect(tickets.redeem(second, 1)).toBe(false)
})

it('sends an announcement to everyone on the same server, once the rule has succeeded', () => {
  const [ann, ben] = [enter('ann'), enter('ben')]
  // This player shares the line but lives on server 2, so a message to him would show up as a
  // third one.
  enter('far', 2)
  const notify = () => ann.realm.announce('RespSysNotify', { notify_id: 1 })
  // The text is put together before `refuse` is called, so the announcement is already made when
  // the rule fails.
  expect(() => ann.run(() => refuse(`no ${notify()}`))).toThrow()
  expect(sent).toEqual([])
  ann.run(notify)
  expect(sent.map(([name]) => name)).toEqual(['RespSysNotify', 'RespSysNotify'])
  // The undone announcement has used up no index of ann's session.
  expect(ben.session!.index).toBe(ann.session!.index)
})
