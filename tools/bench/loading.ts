/*
 * Builds the client twice, once with an added line, and compares the names of the resulting files.
 * The first build is then loaded in a browser with a slowed connection: with an empty cache, as a
 * plain page of equal size, and once more with what the cache has kept. Browser events yield the
 * number of waits and bytes, and the plain page turns milliseconds into a ratio that depends less
 * on the machine. Both builds live in temporary folders that are removed at the end, even after a
 * failure.
 */
import { randomBytes } from 'node:crypto'
import { mkdtempSync, readFileSync, rmSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join, relative } from 'node:path'
import type { Page } from 'playwright-core'
import { build, type Plugin } from 'vite'
import { filesBelow } from '../generate/files'
import { onLocalGame } from '../localGame'
import type { Measurement } from './index'

/** A phone's connection: round trip in milliseconds, and bytes per second. */
const line = { offline: false, latency: 150, downloadThroughput: 200_000, uploadThroughput: 100_000 }

/** Files that load beside the login, which doesn't wait for them. */
const isAside = /\/api\/|\/media\/|\/fonts-|\/icon-/

/**
 * What one load costs until the login button shows. Waits and kilobytes leave out files that the
 * login doesn't need, while milliseconds is plain elapsed time.
 */
interface Loaded {
  waits: number
  kilobytes: number
  milliseconds: number
}

/**
 * Builds the client as players get it. Measures what they have to load until they can log in, and what a new version
 * costs them.
 */
export async function run(): Promise<Measurement[]> {
  const client = mkdtempSync(join(tmpdir(), 'client-'))
  const changed = mkdtempSync(join(tmpdir(), 'client-'))
  try {
    await build({ logLevel: 'error', build: { outDir: client } })
    await build({ logLevel: 'error', build: { outDir: changed }, plugins: [changedLine] })
    const renamed = newFiles(client, changed)
    const [cold, nextDay, plain] = await onLocalGame(page => loadInTurn(page, client), { client })
    const times = cold.milliseconds / plain
    return [
      atMost('waits one behind the other until the login', cold.waits, 3),
      atMost('the same on the next day', nextDay.waits, 1),
      atMost('kilobytes until the login', cold.kilobytes, 380),
      atMost('the same on the next day', nextDay.kilobytes, 2),
      atMost('time until the login on a slow line, in times of a plain page of as many bytes', times, 2),
      atMost('files that one changed line renames', renamed.length, 2),
    ]
  } finally {
    for (const folder of [client, changed]) rmSync(folder, { recursive: true, force: true })
  }
}

/**
 * Rounds for display only. The comparison uses the exact value, so 3.04 fails a limit of 3
 * although it is shown as 3.
 */
const atMost = (what: string, measured: number, limit: number): Measurement => ({
  what,
  measured: String(Number(measured.toFixed(1))),
  limit: String(limit),
  ok: measured <= limit,
})

const changedLine: Plugin = {
  name: 'changed-line',
  // Returning undefined leaves a module as it is. The added line is a call, which has an effect
  // and so isn't dropped as unused code.
  transform: (code, id) => (id.endsWith('/MailPanel.ts') ? `${code}\nconsole.debug('changed')` : undefined),
}

/**
 * The files that players have to load after an update. Throws if a file has changed but kept its address, as browsers
 * keep old files for good.
 */
function newFiles(before: string, after: string) {
  // Maps each path, relative to its build folder, to the file's content, so that the two builds
  // can be compared by name.
  const read = (folder: string) =>
    new Map(filesBelow(`${folder}/assets`, '').map(path => [relative(folder, path), readFileSync(path)]))
  const known = read(before)
  return [...read(after)].flatMap(([file, content]) => {
    // A file that is new has no known content, which gives undefined rather than false. So this
    // throws only where the name is the same and the bytes differ.
    if (known.get(file)?.equals(content) === false)
      throw new Error(`${file} has changed, but its address has not`)
    return known.has(file) ? [] : file
  })
}

async function loadInTurn(page: Page, client: string): Promise<[Loaded, Loaded, number]> {
  const session = await page.context().newCDPSession(page)
  await session.send('Network.enable')
  await session.send('Network.emulateNetworkConditions', line)
  // Each load fills a map of its own. Listeners of the first load stay on during later ones, but
  // its figures have been computed by then.
  const load = async (): Promise<Loaded> => {
    const requests = new Map<string, { url: string; start: number; answered?: number; bytes: number }>()
    session.on('Network.requestWillBeSent', ({ requestId, request, timestamp }) =>
      requests.set(requestId, { url: request.url, start: timestamp, bytes: 0 }),
    )
    // What comes from the cache costs no trip over the line, so it is taken out of the count here
    // and below.
    session.on('Network.requestServedFromCache', ({ requestId }) => requests.delete(requestId))
    session.on('Network.responseReceived', ({ requestId, response, timestamp }) => {
      if (response.fromDiskCache) requests.delete(requestId)
      else Object.assign(requests.get(requestId) ?? {}, { answered: timestamp })
    })
    session.on('Network.loadingFinished', ({ requestId, encodedDataLength }) =>
      Object.assign(requests.get(requestId) ?? {}, { bytes: encodedDataLength }),
    )
    const milliseconds = await timeUntil(page, '/', '[name=btn_login]')
    // The page itself lists, as JSON in an element, the files that it loads for later. They are
    // left out below.
    const later: string[] = await page.evaluate(() =>
      JSON.parse(document.getElementById('next')!.textContent!),
    )
    const needed = [...requests.values()]
      .filter(
        ({ url, answered }) => answered && !isAside.test(url) && !later.some(file => url.endsWith(file)),
      )
      .sort((a, b) => a.answered! - b.answered!)
    // Counts requests that had to wait for an earlier answer. With spans 0 to 0.3, 0.1 to 0.4 and
    // 0.35 to 0.6 seconds, the first counts, the second began before 0.3 and is skipped, and the
    // third counts: two waits. This needs the order by time of answer.
    let waits = 0
    let last = 0
    for (const { start, answered } of needed) {
      if (start < last) continue
      waits++
      last = answered!
    }
    return { waits, milliseconds, kilobytes: needed.reduce((sum, { bytes }) => sum + bytes, 0) / 1000 }
  }
  const cold = await load()
  // Random bytes can't be compressed, so the plain page transfers about as much as the login did.
  // It has to be written after the first load, which tells the size.
  writeFileSync(join(client, 'plain.bin'), randomBytes(cold.kilobytes * 1000))
  writeFileSync(
    join(client, 'plain.html'),
    '<script>fetch("plain.bin").then(file => file.arrayBuffer()).then(() => document.write("<p>Here</p>"))</script>',
  )
  const plain = await timeUntil(page, '/plain.html', 'p')
  return [cold, await load(), plain]
}

async function timeUntil(page: Page, address: string, selector: string) {
  const start = performance.now()
  // Returns as soon as the navigation commits, so the wait for the selector decides when the time
  // ends.
  await page.goto(address, { waitUntil: 'commit' })
  await page.locator(selector).waitFor()
  return performance.now() - start
}
