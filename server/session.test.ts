/*
 * Checks with real servers on temporary folders that a player's session outlives lost connections,
 * restarts and kills, without lost or repeated messages. Test clients log in, drop their
 * connection and reconnect, and the tests compare what they receive with what the player's file
 * holds. `start` runs a server inside this process, while `startAlone` gives it a process of its
 * own that a test can kill. Both put a stop function on the shared `running` list, which is
 * emptied after each test; the folders stay until the end, so no server loses its files while it
 * runs.
 */
import { spawnSync } from 'node:child_process'
import { once } from 'node:events'
import { mkdtempSync, readFileSync, rmSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { afterAll, afterEach, describe, expect, it, vi } from 'vitest'
import { decodePackages, PackageType } from '../src/proto/frames'
import { lockFolder } from './folderLock'
import { startServer } from './main'
import { beforeAnswer, missedAfter, newSession, withMessages } from './session'
import { startProcess, TestClient } from './testing'

/**
 * Run with `node -e`, so `process.argv[1]` is the path of the lock. The process kills itself as
 * soon as it listens there, before it can close the socket, and thus leaves a lock without an
 * owner.
 */
const leaveLock = `require('net').createServer().listen(process.argv[1], () => process.kill(process.pid, 'SIGKILL'))`
const folders: string[] = []
const newFolder = () => {
  const folder = mkdtempSync(join(tmpdir(), 'players-'))
  folders.push(folder)
  return folder
}
afterAll(() => {
  for (const folder of folders) rmSync(folder, { recursive: true, force: true })
})

/** Stops everything that is still running, even if a test has failed in the middle. */
const running: (() => unknown)[] = []
// `splice(0)` empties the list as it is read, so the next test doesn't stop the same servers
// again. Servers that a test has already stopped are still on it, so each stop function must bear
// a second call.
afterEach(async () => {
  for (const stop of running.splice(0)) await stop()
})

async function start(data: string, heartbeat?: number) {
  const server = await startServer({ port: 0, data, client: 'dist', debug: true, heartbeat })
  let closing: Promise<void> | undefined
  const close = () => {
    // A test may close its server and `afterEach` does so again. Both get the same promise, so the
    // server is closed once and both wait for its end.
    closing ??= server.close()
    return closing
  }
  running.push(close)
  return { ...server, close }
}

/**
 * For tests that need SIGKILL, which leaves the server no chance to save or to release its lock.
 * In this process, it would end the tests too.
 */
async function startAlone(data: string) {
  const started = await startProcess(data)
  running.push(() => started.process.kill())
  return started
}

/** Expects every message exactly once, from the first to the last. The first two of a reconnection have no number. */
function expectNoGap(client: TestClient) {
  // The very first message is counted whatever its name, as it opens the numbering at 1. Later
  // ones named `RespReconnect` or `RespSysConf` are left out.
  const [first, ...others] = client.received
  const numbered = others.filter(({ name }) => name !== 'RespReconnect' && name !== 'RespSysConf')
  const indexes = [first!, ...numbered].map(({ index }) => index)
  expect(indexes).toEqual(indexes.map((_, position) => position + 1))
}

describe('a session', () => {
  it('goes on after a lost connection and after a restart, without lost or repeated messages', async () => {
    const data = newFolder()
    let server = await start(data)
    const ann = await TestClient.login(server.url, 'ann')
    const file = join(data, 'players', `${ann.latest('RespRole').uid}.jsonl`)
    const saved = (text: string) => expect.poll(() => readFileSync(file, 'utf8')).toContain(text)
    await ann.command('item 1 1 500')

    // The answers to the last requests never reach the client.
    ann.send('ReqGmCmd', { gmCmd: 'item 1 1 30' })
    ann.send('ReqMailAttachment', { mail_id: 0 })
    // This happens in the same turn as the sending, so no answer can have been handled yet.
    // Waiting for the file then proves that the server has carried out both requests before the
    // connection drops.
    ann.socket.removeAllListeners('message')
    await saved('"1":530,"2":700')
    await ann.drop()
    expect((await ann.reconnect()).code).toBe(0)
    await ann.next('RespMails')
    expect(ann.count(1)).toBe(530)
    expect(ann.count(2)).toBe(700)

    ann.send('ReqGmCmd', { gmCmd: 'item 1 1 7' })
    ann.socket.removeAllListeners('message')
    await saved('"1":537')
    // The second loss spans a restart: 530 + 7 must come from the file, and the unseen answer from
    // the saved session. The new server has another port, so the client needs its URL.
    await server.close()
    server = await start(data)
    expect((await ann.reconnect(server.url)).code).toBe(0)
    await ann.next('RespGmCmd')
    expect(ann.count(1)).toBe(537)
    await ann.command('item 1 1 1')
    expect(ann.count(1)).toBe(538)
    expectNoGap(ann)
  })

  it('refuses a wrong token, an unknown player and a client whose missed messages are no longer kept', async () => {
    const server = await start(newFolder())
    const ann = await TestClient.login(server.url, 'ann')
    const { uid } = ann.latest('RespRole')
    const token = ann.latest('RespReToken').reToken
    // Enough messages for the client to acknowledge some, after which the server no longer keeps
    // the first ones.
    for (let count = 0; count < 20; count++) await ann.command('level 1')
    await ann.drop()
    // Code 2 means that the token or the player isn't recognized, code 1 that the messages after
    // `commit_id` can't be supplied. The valid request comes last, which also shows that four
    // refusals don't spoil the session.
    for (const [request, code] of [
      [{ uid, token: 'guessed', commit_id: 20 }, 2],
      [{ uid: uid + 4096, token, commit_id: 20 }, 2],
      [{ uid, token, commit_id: 1 }, 1],
      [{ uid, token, commit_id: -1 }, 1],
      [{ uid, token, commit_id: ann.handled }, 0],
    ] as const) {
      const client = new TestClient(server.url)
      await client.connect()
      expect(await client.ask('ReqReconnect', request, 'RespReconnect')).toEqual({ code })
    }
  })

  it('keeps many messages while a lost connection may be unnoticed, but few for a client that sends requests', () => {
    // 200 bytes are 268 characters in base64; with the 8 of the name, a message counts as 276. All
    // 401 messages make 110,676 characters, which is below the limit of 2 ** 18, so none is
    // dropped.
    const line = { name: 'RespChat', body: new Uint8Array(200) } as const
    let session = withMessages(newSession().session, [line])
    for (let second = 0; second < 40; second++) session = withMessages(session, Array(10).fill(line))
    expect(missedAfter(session, 1)).toHaveLength(400)
    // The limit is now 2 ** 16, or 65,536 characters. 237 messages take 65,412 and the next older
    // one exceeds it, so everything up to number 164 is dropped. Number 1 is therefore too old,
    // while 301 still gets the messages 302 to 401.
    const asking = beforeAnswer(session)
    expect(missedAfter(asking, 1), 'he has to log in anew').toBeUndefined()
    expect(missedAfter(asking, 301)).toHaveLength(100)
    expect(JSON.stringify(asking).length).toBeLessThan(80_000)
  })

  it('sends a heartbeat behind the missed messages, so that the client knows which requests were lost', async () => {
    const server = await start(newFolder())
    const ann = await TestClient.login(server.url, 'ann')
    await ann.command('item 1 1 5')
    await ann.drop()
    // Pretends that the last message never arrived, so the server has one to send again.
    ann.handled--
    const types: number[] = []
    // Not awaited yet, because the listener has to be in place before the first package arrives.
    const back = ann.reconnect()
    ann.socket.on('message', data => types.push(...decodePackages(data as Buffer).map(({ type }) => type)))
    await back
    const { handshake, data, heartbeat } = PackageType
    await expect.poll(() => types.slice(0, 3)).toEqual([handshake, data, data])
    await expect.poll(() => types.at(-1)).toBe(heartbeat)
  })

  it("doesn't repeat errors after a reconnection", async () => {
    const server = await start(newFolder())
    const ann = await TestClient.login(server.url, 'ann')
    await expect(ann.command('nonsense')).rejects.toThrow('refused')
    // Only what arrives after this point counts, as the error itself was rightly received once.
    // The later command makes sure that the repeated messages would have come by then.
    const { length } = ann.received
    await ann.drop()
    expect((await ann.reconnect()).code).toBe(0)
    await ann.command('level 1')
    expect(ann.received.slice(length).map(({ name }) => name)).not.toContain('RespErr')
  })

  it("is refused if the player's file is damaged; a damaged session prevents no login", async () => {
    const report = vi.spyOn(console, 'error').mockImplementation(() => {})
    const data = newFolder()
    let server = await start(data)
    const ann = await TestClient.login(server.url, 'ann')
    const file = join(data, 'players', `${ann.latest('RespRole').uid}.jsonl`)
    // Cuts the end off one line of the file, counted from 0, so that it is no longer complete. The
    // server is closed first, since it could still write to the file, and the new one has to read
    // the damaged text.
    const damage = async (line: number) => {
      await server.close()
      const lines = readFileSync(file, 'utf8').split('\n')
      lines[line] = lines[line]!.slice(0, -5)
      writeFileSync(file, lines.join('\n'))
      server = await start(data)
    }
    await damage(2)
    expect((await ann.reconnect(server.url)).code).toBe(2)
    const back = await TestClient.login(server.url, 'ann')
    expect(back.latest('RespLogin')).toMatchObject({ code: 0, create_role: 0 })
    await damage(1)
    expect((await back.reconnect(server.url)).code).toBe(1)
    await back.connect(server.url)
    expect((await back.logIn()).code).toBe(11)
    expect(report).toHaveBeenCalled()
    report.mockRestore()
  })

  it('lets only one of several servers that start at once use the folder', async () => {
    const data = newFolder()
    // Several rounds, because the order in which the three attempts meet differs from run to run.
    for (let round = 0; round < 5; round++) {
      // The lock that a killed server leaves behind.
      spawnSync(process.execPath, ['-e', leaveLock, join(data, 'lock')])
      // `allSettled` waits for the losers too, whose rejections are expected. The winner's value
      // is the function that releases the lock, which the next round needs.
      const results = await Promise.allSettled([lockFolder(data), lockFolder(data), lockFolder(data)])
      const locks = results.flatMap(result => (result.status === 'fulfilled' ? [result.value] : []))
      expect(locks).toHaveLength(1)
      await locks[0]!()
    }
  })

  it('ends a connection that has gone silent', async () => {
    const server = await start(newFolder(), 0.8)
    const ann = await TestClient.login(server.url, 'ann')
    // Longer than two heartbeats of 0.8 seconds: a client that answers them stays connected even
    // without requests.
    await new Promise(resolve => setTimeout(resolve, 2000))
    expect(ann.closes).toEqual([])
    // A paused socket reads nothing, so heartbeats go unanswered. It has to resume before the
    // client can notice the end; 1006 is the code for a connection that closed without a closing
    // frame.
    ann.socket.pause()
    await new Promise(resolve => setTimeout(resolve, 3500))
    ann.socket.resume()
    await expect.poll(() => ann.closes).toEqual([1006])
  })

  it('ends a connection that receives nothing, even if it keeps sending requests', async () => {
    const server = await start(newFolder())
    const ann = await TestClient.login(server.url, 'ann')
    // Each note takes about 5,700 bytes in UTF-8, so an answer with all four is near 23,000 bytes.
    // Unread answers thus pile up quickly at the server.
    const note = JSON.stringify({ text: '星'.repeat(1900) })
    const keys = ['GUIDE', 'ROLE', 'TOUXIANG', 'NEW_EQUIP']
    ann.send('ReqClientDataSet', { data: keys.map(key => ({ key, value: note })) })
    ann.socket.pause()
    const ask = () => {
      ann.send('ReqClientDataGet', { keys })
      return ann.closes
    }
    // Each poll also sends another request, so this connection is never silent and the heartbeat
    // can't be what ends it.
    await expect.poll(ask, { interval: 5, timeout: 20_000 }).toEqual([1006])
  })

  it('is safe from a second server in the same folder, until the first one has ended', async () => {
    const data = newFolder()
    const first = await startAlone(data)
    await expect(start(data)).rejects.toThrow(`has locked the folder ${data}`)
    first.process.kill('SIGKILL')
    // The lock is free only once the process is really gone, not when the signal is sent.
    await once(first.process, 'exit')
    const server = await start(data)
    await TestClient.login(server.url, 'ann')
  })

  it('survives a server that is killed in the middle of its work', async () => {
    const data = newFolder()
    let { url, process } = await startAlone(data)
    const ann = await TestClient.login(url, 'ann')
    const ask = () => ann.ask('ReqClientDataGet', { keys: ['GUIDE'] }, 'RespClientData')
    let sent = 0
    let seen = 0
    for (let round = 0; round < 3; round++) {
      let answers = 0
      // Each kill adds one entry to `closes`, so a round lasts until its own connection ends. A
      // request cut off by the kill gives no answer, and the condition is then checked again.
      while (ann.closes.length === round) {
        ann.send('ReqClientDataSet', { data: [{ key: 'GUIDE', value: JSON.stringify({ n: ++sent }) }] })
        const answer = await ask().catch(() => undefined)
        if (!answer) continue
        seen = JSON.parse(answer.data[0]!.value).n
        // Kills the server while it writes the next ones, at another moment in each round.
        if (++answers === 5) setTimeout(() => process.kill('SIGKILL'), 3 * round)
      }
      ;({ url, process } = await startAlone(data))
      expect((await ann.reconnect(url)).code).toBe(0)
      const { n } = JSON.parse((await ask()).data[0]!.value)
      // What the client has seen must have been saved before. A later value may have been saved
      // without its answer arriving, but none above `sent` can exist.
      expect(n).toBeGreaterThanOrEqual(seen)
      expect(n).toBeLessThanOrEqual(sent)
    }
    // Three rounds with at least five answers each, and every answer brings a higher number.
    expect(seen).toBeGreaterThanOrEqual(15)
    expectNoGap(ann)
  })
})
