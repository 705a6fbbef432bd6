/*
 * Starts a server as a process of its own with a new data folder and plays against it with many
 * clients. Concurrent login chains fill the server, then requests are timed one after another, and
 * then a third of the players ask in overlapping turns. All phases share the list of players and
 * the mail noted for each at login, so logins have to come first. The results become rows of a
 * measured value, some with a limit, and the server and its folder are removed even if a phase
 * throws.
 */
import { execFileSync } from 'node:child_process'
import { once } from 'node:events'
import { mkdtempSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { startProcess, TestClient } from '../../server/testing'

const sessions = 10_000
/** Milliseconds between two requests of a busy player. A third of the players are busy. */
const pause = 10_000
/** Number of simultaneous logins. */
const abreast = 50
/**
 * Milliseconds after which no further login begins. Those under way still finish, so a slow server
 * ends up with fewer players than `sessions`, and the first row fails.
 */
const longest = 300_000
/** Limit for one session. Unchanged code measures 94 to 100 from run to run, so only a real increase exceeds it. */
const mostKilobytes = 110

/**
 * Measures how many players one server process can hold, how much memory each takes, and how fast the server still
 * answers.
 */
export async function run() {
  const data = mkdtempSync(join(tmpdir(), 'players-'))
  const { url, process } = await startProcess(data)
  // `process` is the server here, not the global of this program. `ps` prints the resident memory
  // in units of 1024 bytes, hence the factor.
  const memory = () => Number(execFileSync('ps', ['-o', 'rss=', '-p', String(process.pid)])) * 1024
  try {
    const before = memory()
    const start = performance.now()
    const players: { client: TestClient; mail_id: number }[] = []
    let next = 0
    // All copies of this loop share `next`. It grows before the login is awaited, so no two of
    // them take the same name.
    const enter = async () => {
      while (next < sessions && performance.now() - start < longest) {
        const client = await TestClient.login(url, `player${next++}`)
        const { mail_id } = client.latest('RespMails').mails[0]!
        client.received.length = 0
        players.push({ client, mail_id })
      }
    }
    await Promise.all(Array.from({ length: abreast }, enter))
    const seconds = (performance.now() - start) / 1000
    const each = (memory() - before) / players.length / 1024

    const open = async ({ client, mail_id }: (typeof players)[0]) => {
      const asked = performance.now()
      await client.ask('ReqMailOpen', { mail_id }, 'RespMails')
      return performance.now() - asked
    }
    // Sorts in place, which is harmless as the order of waits doesn't matter. Of 1000 waits it
    // takes index 990, so nine slower ones are ignored.
    const slowestOf = (waits: number[]) => waits.sort((a, b) => a - b)[Math.floor(waits.length * 0.99)]!
    const alone: number[] = []
    for (const player of players.slice(0, 1000)) alone.push(await open(player))

    const busy = players.filter((_, place) => place % 3 === 0)
    const together: number[] = []
    const begins = performance.now()
    const act = async (player: (typeof players)[0], place: number) => {
      // Spreads the busy players evenly over one pause: 3334 of them begin about 3 ms apart, and
      // each asks three times.
      const first = begins + (place * pause) / busy.length
      for (const at of [first, first + pause, first + 2 * pause]) {
        // Waits for a fixed point in time, not for a pause after the last answer, so a slow answer
        // doesn't thin out the load. If the time has passed, the request follows almost at once.
        await new Promise(resolve => setTimeout(resolve, at - performance.now()))
        together.push(await open(player))
      }
    }
    await Promise.all(busy.map(act))
    const there = players.filter(({ client }) => client.closes.length === 0).length
    return [
      {
        what: 'sessions in one server process',
        measured: `${there} of ${sessions}`,
        ok: there >= sessions,
      },
      {
        what: 'server memory of a session',
        measured: `${Math.round(each)} KB`,
        limit: `${mostKilobytes} KB`,
        ok: each <= mostKilobytes,
      },
      { what: 'logins a second', measured: `${Math.round(players.length / seconds)}`, ok: true },
      {
        what: 'answer to a request among them, 99 of 100',
        measured: `${slowestOf(alone).toFixed(1)} ms`,
        limit: '50 ms',
        ok: slowestOf(alone) <= 50,
      },
      {
        what: 'the same while a third of them acts each ten seconds',
        measured: `${slowestOf(together).toFixed(1)} ms`,
        limit: '100 ms',
        ok: slowestOf(together) <= 100,
      },
    ]
  } finally {
    // The folder is removed only after the server has exited, so that it can't write there any
    // more.
    process.kill()
    await once(process, 'exit')
    rmSync(data, { recursive: true, force: true })
  }
}
