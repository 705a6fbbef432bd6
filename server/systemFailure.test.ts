/*
 * Makes single calls of the file system fail, or takes the whole data folder away, and checks that
 * the operation fails as a whole and that a later try finds everything. Before each test, Ben is
 * saved as leader of the boss and the world is started anew, so a hit by Ann has to read his file.
 * `failOnce` patches `fs` for the whole process, so it also reaches servers that run inside the
 * test. Tests that use a server of their own close the shared world first, because both work in
 * the same folder.
 */
import { once } from 'node:events'
import fs, { mkdirSync, mkdtempSync, readdirSync, renameSync, rmdirSync, rmSync, statSync } from 'node:fs'
import { syncBuiltinESMExports } from 'node:module'
import { connect, type Socket } from 'node:net'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { decode, encode, type MessageName } from '../src/proto'
import { clock } from './clock'
import { Files } from './files'
import { lockFolder } from './folderLock'
import { addCounts, countOf } from './items'
import { Journal } from './journal'
import { startServer } from './main'
import type { Player } from './player'
import { enter, startProcess, TestClient } from './testing'
import { boss, bossOf, hit } from './testingBoss'
import { World } from './world'

/**
 * The ids that `hit` uses: the attacker gets item 1, the leader item 2.
 */
const [gold, diamond] = [1, 2]

let data: string
/**
 * The world that `afterEach` closes. Tests that start another one assign it here; some close it
 * and start none, so closing it twice must work.
 */
let world: World
let ann: Player
/** A player who is away, and whose file has to be read. */
let ben: number
/**
 * What Ben's line has received, including the token from his login in `beforeEach`.
 */
let sent: [MessageName, object][]

/**
 * Decodes each body at once, so that tests can compare plain messages.
 */
const line = {
  send: (name: MessageName, _index: number, body: Uint8Array) => void sent.push([name, decode(name, body)]),
  close: () => {},
}
/**
 * Reads `data` at the time of the call, so a second start finds what the first has saved.
 */
const start = () => new World([clock, boss], new Files(data), true)

beforeEach(() => {
  vi.spyOn(console, 'error').mockImplementation(() => {})
  vi.spyOn(console, 'warn').mockImplementation(() => {})
  data = mkdtempSync(join(tmpdir(), 'players-'))
  sent = []
  world = start()
  const away = enter(world, 'ben', line)
  ben = away.uid
  away.run(() => {
    // With Ben as leader, each hit by Ann also gives him diamonds, so her request depends on his
    // file.
    bossOf(away.realm).leader = ben
  })
  // A new world doesn't have Ben in memory. Without this restart, no file would be read and the
  // planned failures wouldn't occur.
  world.close()
  world = start()
  ann = enter(world, 'ann')
})
afterEach(() => {
  vi.restoreAllMocks()
  vi.useRealTimers()
  // Has to follow `restoreAllMocks`: named imports from `node:fs` keep the mocked functions until
  // they are synchronized again.
  syncBuiltinESMExports()
  world.close()
  rmSync(data, { recursive: true, force: true })
})

type Call =
  'appendFileSync' | 'closeSync' | 'openSync' | 'readFileSync' | 'readSync' | 'statSync' | 'writeSync'

/** Lets the next call of a function of the system fail. */
function failOnce(name: Call, code = 'EMFILE') {
  // Taken before the spy replaces it, so that the mock can still close the file when `closeSync`
  // itself is to fail.
  const { closeSync } = fs
  vi.spyOn(fs, name as 'closeSync').mockImplementationOnce(file => {
    // A file is closed even if this fails, and for good if its drive was disconnected.
    if (['closeSync', 'writeSync'].includes(name)) closeSync(file)
    // The number is the same for every code: `isSystemFailure` only asks whether there is one, and
    // compares `code` with ENOENT.
    throw Object.assign(new Error(`${code}, ${name}`), { code, errno: -24, syscall: name })
  })
  // Passes the spy on to modules that import the function by name. Calls after the first reach the
  // real function again.
  syncBuiltinESMExports()
}

it.each(['EMFILE', 'EIO', 'EACCES'])(
  '%s: a request that concerns a player who is away fails as a whole',
  code => {
    failOnce('readFileSync', code)
    expect(() => ann.run(() => hit(ann, 30))).toThrow(code)
    // `hit` raises the loss and Ann's gold before it turns to the leader, so three zeros mean that
    // this was undone and nothing was sent.
    expect([bossOf(ann.realm).lost, countOf(ann, gold), ann.outgoing.length]).toEqual([0, 0, 0])
    expect(world.has(ben), 'he is not lost').toBe(true)
    ann.run(() => hit(ann, 30))
    expect([bossOf(ann.realm).lost, countOf(ann, gold)]).toEqual([30, 30])
    // Ben had 200 diamonds. 230 means that only the second hit counted; 260 would mean that the
    // failed one did too.
    expect(countOf(world.find(ben)!, diamond)).toBe(230)
  },
)

it('nobody is lost while the whole folder is gone, such as a drive that was disconnected', () => {
  renameSync(data, `${data}-away`)
  // First the folder is missing, then an empty one stands in its place, like a mount point without
  // its drive. The second must not pass for a server without players.
  for (const mountPoint of [false, true]) {
    if (mountPoint) mkdirSync(data)
    expect(() => ann.run(() => hit(ann, 30))).toThrow('is gone')
    expect(() => ann.run(() => addCounts(ann, [{ id: gold, num: 5 }]))).toThrow('is gone')
    expect(() => world.files.readShared(1, 'testOther')).toThrow('is gone')
  }
  // The refused requests must not have written into the empty folder either.
  expect(readdirSync(data)).toEqual([])
  rmdirSync(data)
  renameSync(`${data}-away`, data)
  ann.run(() => hit(ann, 30))
  expect([countOf(ann, gold), countOf(world.find(ben)!, diamond)]).toEqual([30, 230])
})

it('a drive that is connected after the start keeps its heroes', () => {
  renameSync(data, `${data}-late`)
  world = start()
  const cid = enter(world, 'cid')
  renameSync(data, `${data}-hidden`)
  renameSync(`${data}-late`, data)
  // Names with times of change, so that even a file rewritten with the same content would be
  // noticed.
  const files = () =>
    readdirSync(data, { recursive: true }).map(name => [name, statSync(join(data, String(name))).mtimeMs])
  const before = files()
  // The world was started on another folder. Each of these acts, even closing, must refuse instead
  // of mixing its players into the folder that is there now.
  for (const act of [
    () => cid.run(() => addCounts(cid, [{ id: gold, num: 5 }])),
    () => enter(world, 'dan'),
    () => world.files.close(),
  ])
    expect(act).toThrow('restart the server')
  expect(files()).toEqual(before)
  world = start()
  expect([ann.uid, ben].map(uid => world.find(uid)?.account)).toEqual(['ann', 'ben'])
  rmSync(`${data}-hidden`, { recursive: true })
})

it('a login and a reconnection can be tried again', () => {
  const login = decode('ReqLogin', encode('ReqLogin', { account: 'ben', sid: 1 }))
  failOnce('readFileSync')
  expect(() => world.login(line, login)).toThrow('EMFILE')
  // This token is from the login before the restart, so the reconnection has to rely on what was
  // saved.
  const { reToken: token } = sent.find(([name]) => name === 'RespReToken')![1] as { reToken: string }
  sent = []
  for (const failing of [1, 0]) {
    if (failing) failOnce('readFileSync')
    const reconnect = () => world.reconnect(line, { uid: ben, token, commit_id: 3 })
    if (failing) expect(reconnect).toThrow('EMFILE')
    else expect(reconnect()!.uid).toBe(ben)
  }
  expect(sent).toContainEqual(['RespReconnect', { code: 0 }])
  expect(world.login(line, login)!.uid).toBe(ben)
})

it('lists need no file of a player who is away', () => {
  failOnce('readFileSync')
  expect(world.roleOf(ben)).toMatchObject({ name: expect.stringMatching(/./), level: 1 })
  // The failure is still pending here, which proves that `roleOf` hasn't called `readFileSync`.
  expect(() => world.find(ben)).toThrow('EMFILE')
})

it('a client whose session cannot be read loses the line, and resumes the session at the next try', async () => {
  world.close()
  const options = { port: 0, data, client: 'dist', debug: true }
  const first = await startServer(options)
  const client = await TestClient.login(first.url, 'cid')
  await first.close()
  const { url, close } = await startServer(options)
  failOnce('readFileSync')
  // `next` throws this as soon as the socket is closed, so the server must end the connection
  // rather than leave the client waiting.
  await expect(client.reconnect(url)).rejects.toThrow('No RespReconnect')
  expect((await client.reconnect(url)).code).toBe(0)
  await close()
})

it.skipIf(process.platform === 'win32')(
  'players go on, and others log in, while idle connections use up all others',
  async () => {
    world.close()
    const server = await startProcess(data, 128)
    const idle: Socket[] = []
    try {
      const client = await TestClient.login(server.url, 'ann')
      const { port } = new URL(server.url)
      // More connections than the 128 handles of the process. The empty error handler keeps a
      // dropped socket from ending the test run.
      for (let open = 0; open < 300; open++)
        idle.push(connect(Number(port), '127.0.0.1').on('error', () => {}))
      await Promise.all(idle.map(socket => once(socket, 'connect')))
      const { player } = await client.ask('ReqQueryRole', { uid: ben }, 'RespQueryRole')
      expect(player!.uid).toBe(ben)
      // Each login ends the last connection, whose client doesn't hear of it.
      for (let login = 0; login < 70; login++) (await TestClient.login(server.url, 'ben')).socket.pause()
      expect(client.closes).toEqual([])
    } finally {
      for (const socket of idle) socket.destroy()
      server.process.kill()
      // The process must be gone before `afterEach` removes its folder.
      await once(server.process, 'exit')
    }
  },
)

it('a session that could not be ended in time ends later', () => {
  world.close()
  // Before the start, so that the timers of the new world are fake as well.
  vi.useFakeTimers()
  world = start()
  const kept = () => JSON.parse(world.files.read(ben).session).kept.length
  expect(kept()).toBeGreaterThan(0)
  failOnce('readFileSync')
  // The session should end within these 31 minutes, but the read fails. It must still be whole,
  // and end during the next 31.
  vi.advanceTimersByTime(31 * 60_000)
  expect(kept()).toBeGreaterThan(0)
  vi.advanceTimersByTime(31 * 60_000)
  expect(kept()).toBe(0)
})

it('a start that fails names the file, and the next one finds everything', () => {
  ann.run(() => hit(ann, 30))
  world.close()
  failOnce('readSync', 'EIO')
  expect(start).toThrow(/Cannot read .*\.jsonl/)
  // The failed start before this must leave nothing behind that changes the outcome of this one.
  failOnce('appendFileSync', 'EROFS')
  expect(start, 'a folder that can only be read').toThrow('EROFS')
  const files = new Files(data)
  failOnce('statSync')
  expect(() => files.readShared(1, 'testBoss')).toThrow('EMFILE')
  expect(JSON.parse(files.readShared(1, 'testBoss'))).toMatchObject({ lost: 30 })
  world = start()
  expect([ann.uid, ben].map(uid => !!world.find(uid))).toEqual([true, true])
})

it('a journal that could not be closed or written goes on', () => {
  const folder = mkdtempSync(join(data, 'journal-'))
  const journal = new Journal(folder, false)
  const write = (text: string) => journal.write([[text, Buffer.from(text)]])
  write('ann')
  failOnce('closeSync', 'EIO')
  expect(() => journal.turnOver()).toThrow('EIO')
  write('ben')
  journal.turnOver()
  write('cid')
  failOnce('writeSync', 'EIO')
  expect(() => write('lost')).toThrow('EIO')
  // The mock has closed the file for good, so the same descriptor fails again. Only then does the
  // journal open another file, and `dan` is written.
  expect(() => write('lost')).toThrow('EBADF')
  write('dan')
  expect([...new Journal(folder, false).read().keys()]).toEqual(['ann', 'ben', 'cid', 'dan'])
})

it('a folder is taken even if its server could not lock the usual place', async () => {
  mkdirSync(join(data, 'lock'))
  const unlock = await lockFolder(data)
  // With the obstacle gone, the usual place is free, yet the second server must still notice the
  // first.
  rmdirSync(join(data, 'lock'))
  await expect(lockFolder(data)).rejects.toThrow('Another server')
  await unlock()
  await (await lockFolder(data))()
})
