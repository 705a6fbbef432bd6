import { execFileSync } from 'node:child_process'
import { mkdtempSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { startProcess, TestClient } from '../../server/testing'

const sessions = 3000
/** Logins under way at the same time. */
const abreast = 50
const longest = 60_000

/** How many players one server process holds at once, what each takes of its memory, and how fast it still answers. */
export async function run() {
  const data = mkdtempSync(join(tmpdir(), 'players-'))
  const { url, process } = await startProcess(data)
  const memory = () => Number(execFileSync('ps', ['-o', 'rss=', '-p', String(process.pid)])) * 1024
  try {
    const before = memory()
    const start = performance.now()
    const players: TestClient[] = []
    let next = 0
    const enter = async () => {
      while (next < sessions && performance.now() - start < longest) {
        players.push(await TestClient.login(url, `player${next++}`))
      }
    }
    await Promise.all(Array.from({ length: abreast }, enter))
    const seconds = (performance.now() - start) / 1000
    const each = (memory() - before) / players.length / 1024

    const waits: number[] = []
    for (const player of players.slice(0, 1000)) {
      const { mail_id } = player.latest('RespMails').mails[0]!
      const asked = performance.now()
      await player.ask('ReqMailOpen', { mail_id }, 'RespMails')
      waits.push(performance.now() - asked)
    }
    const slowest = waits.sort((a, b) => a - b)[Math.floor(waits.length * 0.99)]!
    const there = players.filter(player => player.closes.length === 0).length
    return [
      {
        what: 'sessions in one server process',
        measured: `${there} of ${sessions}`,
        ok: there >= sessions,
      },
      {
        what: 'server memory of a session',
        measured: `${Math.round(each)} KB`,
        limit: '100 KB',
        ok: each <= 100,
      },
      { what: 'logins a second', measured: `${Math.round(players.length / seconds)}`, ok: true },
      {
        what: 'answer to a request among them, 99 of 100',
        measured: `${slowest.toFixed(1)} ms`,
        limit: '50 ms',
        ok: slowest <= 50,
      },
    ]
  } finally {
    process.kill()
    rmSync(data, { recursive: true, force: true })
  }
}
