/**
 * `npm run sweep` finds places where repeated taps do harm. It taps each button and row of each window six times in the
 * same place. Nothing may be paid, sold or given away that wasn't there at the first tap. It also taps two places in
 * turn, where the first one opens a question or a page with prices in money: nothing may be answered or paid that the
 * player can't have read. Lists the places where something was.
 * `npm run sweep -- Store MailPanel` tests only these modules and windows; `MainHUDPanel` is the home screen.
 *   --at 350       milliseconds between two taps; otherwise 200, 350 and 600
 *   --pages 2      number of pages side by side; otherwise 3
 *   --log          prints each row of taps
 *   --client DIR   a client that was built for the tests; otherwise one is built
 */
import { mkdtempSync, readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { parseArgs } from 'node:util'
import { type Browser, chromium } from 'playwright-core'
import { build } from 'vite'
import { isInhabitant } from '../server/inhabitants'
import { type ServerOptions, startServer } from '../server/main'
import { TestClient } from '../server/testing'
import { idOn, numberOf } from '../src/tables'
import type { TapsPage } from '../test/pages/taps'
import { enterGame } from '../test/player'
import { findBrowser } from './browser.mjs'
import { tellMistake } from './mistakes'

declare const { changeTo, goTo, reads, state, tapOn, tapTwo, windows }: TapsPage

const { values, positionals } = parseArgs({
  allowPositionals: true,
  options: {
    at: { type: 'string', multiple: true, default: ['350', '200', '600'] },
    pages: { type: 'string', default: '3' },
    log: { type: 'boolean' },
    client: { type: 'string' },
  },
})

/**
 * Number of heroes. Each place is tested by a hero for whom it still shows what it showed at first, so one who has
 * bought something there is replaced.
 */
const heroes = 1500
const most = 100_000
/** All counted items except vouchers, which would be used instead of money. */
const counted = [
  1, 2, 3, 4, 5, 6, 7, 8, 10, 11, 12, 13, 14, 15, 16, 17, 18, 19, 20, 21, 22, 23, 24, 25, 26, 27, 28, 29, 30,
  31, 33, 35, 36, 51, 52, 53, 54, 55, 56, 97, 98, 99, 102,
]
/** Debug commands for a hero who has everything unlocked, owns something of each kind, and can pay. */
const making = [
  ...['level 60', 'unlock', 'stage 60', 'highstage 60', 'tower 20', 'seal 10', 'boss 3', 'attempts 5'],
  ...counted.map(id => `item 1 ${id} ${most}`),
  ...['circle 12', 'dress 3', 'piece 1 3', 'piece 2 3', 'piece 3 3', 'progress summon 500'],
  ...[
    'servitor 4 10',
    'servitor 4 10',
    'servitor 3 1',
    'servitor 3 1',
    'fairy 1 3',
    'fairy 2 3',
    'fairy 3 1',
  ],
  ...['rune 1 3', 'rune 2 3', 'gem 1 5', 'gem 2 2', 'wing 5 1', 'key 1 5', 'stonescore 100'],
  ...['house 3', 'find 103', 'find 107', 'dig 50', 'thief', 'mail 来信'],
  ...['digevent', 'gardenevent', 'mineevent', 'digscore 100', 'theme 1'],
]

/** Creates one hero, and copies of his file for the accounts `hero 1` and so on. */
async function makeHeroes(options: ServerOptions) {
  const server = await startServer(options)
  const hero = await TestClient.login(server.url, 'hero')
  for (const command of making) await hero.command(command)
  hero.close()
  await server.close()
  const folder = join(options.data, 'players')
  const [file] = readdirSync(folder)
  const [head, state] = readFileSync(join(folder, file!), 'utf8').split('\n')
  const first = JSON.parse(head!)
  let number = numberOf(first.uid)
  for (let copy = 1; copy <= heroes; copy++) {
    do number++
    while (isInhabitant(idOn(first.sid, number)))
    const uid = idOn(first.sid, number)
    const copied = JSON.stringify({ ...first, uid, account: `hero ${copy}` })
    writeFileSync(join(folder, `${uid}.jsonl`), [copied, state, ''].join('\n'))
  }
}

let used = 0
function nextHero() {
  if (used === heroes) throw new Error(`${heroes} heroes were not enough: sweep single modules`)
  return `hero ${++used}`
}

type Window = Awaited<ReturnType<typeof windows>>[number]

let findings = 0
/** Pages of windows that have been tested, including those that were opened by a tap in another window. */
const seen = new Set<string>()
/** Pages that were opened by a tap in a window and tapped right afterwards. */
const hurried = new Set<string>()
/** All places are tapped at the first interval. Those that have changed something are also tapped at the others. */
const [first, ...others] = values.at.map(Number)
/** How many rows of a list are tested if they do the same. */
const mostAlike = 2
let waiting: Window[] | undefined
let all: Window[] = []
let tapped = 0
let pairs = 0

const isWanted = ({ module, panel }: Window) =>
  !positionals.length || positionals.includes(module) || positionals.includes(panel)

/** Tests the windows that no other page has taken yet. */
async function sweep(browser: Browser, url: string) {
  const context = await browser.newContext({
    baseURL: url,
    viewport: { width: 750, height: 1334 },
    reducedMotion: 'reduce',
    // Nobody looks at the page, and less drawing leaves more time for taps.
    deviceScaleFactor: 0.2,
  })
  const page = await context.newPage()
  page.setDefaultTimeout(0)
  await page.goto('/test/pages/taps.html')
  await enterGame(page, nextHero())
  all = await page.evaluate(() => windows())
  waiting ??= all.filter(isWanted)

  let isFresh = true

  async function refresh() {
    isFresh = true
    await page.evaluate(account => changeTo(account), nextHero())
  }

  const open = (window: Window, path: string[], here = '') =>
    page.evaluate(([window, path, here]) => goTo(window, path, here), [window, path, here] as const)

  /** Taps one place of an open page, as a hero for whom it still shows what it showed at first. */
  async function tapRow(
    window: Window,
    path: string[],
    here: string,
    [place, text]: readonly [string, string],
    at: number,
  ) {
    const isAsBefore = async () => {
      const places = await page.evaluate(() => reads())
      return places.some(([name, now]) => name === place && now === text)
    }
    if (!(await open(window, path, here)) || !(await isAsBefore())) {
      await refresh()
      if (!(await open(window, path))) return undefined
    }
    const row = await page.evaluate(([place, at]) => tapOn(place, at), [place, at] as const)
    if (!row) return undefined
    tapped++
    if (values.log) console.log(here, at, JSON.stringify(row))
    isFresh &&= !row.isDirty
    if (row.stray) {
      findings++
      const { tap, what, request, place: under } = row.stray
      console.log(`✗ ${here}: ${row.place}, tap ${tap} after ${at} ms: ${what}, of ${under} (${request})`)
    }
    return row
  }

  /** Taps a place that leads to another page, and right afterwards each place there. */
  async function tapTwoPlaces(window: Window, path: string[], here: string, place: string, leadsTo: string) {
    const way = `${here.split(' ')[0]} ${leadsTo}`
    if (leadsTo === here || hurried.has(way)) return
    hurried.add(way)
    if (!isFresh) await refresh()
    const args = [window, path, place] as const
    const { count, harm } = await page.evaluate(args => tapTwo(...args), args)
    if (values.log && count) console.log(`${here}: ${place}, then ${count} times another place`)
    pairs += count
    findings += harm.length
    isFresh = !harm.length
    for (const other of harm) console.log(`✗ ${here}: ${place}, and ${other}`)
  }

  async function visit(window: Window, path: string[]) {
    if (!isFresh) await refresh()
    if (!(await open(window, path))) return
    const here = await page.evaluate(() => state())
    if (seen.has(here) || (!path.length && !here.startsWith(window.panel))) return
    seen.add(here)
    const next: [string, string[]][] = []
    const alike = new Map<string, number>()
    for (const place of await page.evaluate(() => reads())) {
      const kind = place[0].replace(/\d+/g, '#')
      if ((alike.get(kind) ?? 0) >= mostAlike) continue
      const row = await tapRow(window, path, here, place, first!)
      if (!row) continue
      if (row.isDirty) for (const at of others) await tapRow(window, path, here, place, at)
      if (!row.isDirty && (row.leadsTo === here || seen.has(row.leadsTo)))
        alike.set(kind, (alike.get(kind) ?? 0) + 1)
      next.push([row.leadsTo, [...path, place[0]]])
      await tapTwoPlaces(window, path, here, place[0], row.leadsTo)
    }
    for (const [state, steps] of next)
      if (steps.length < 4 && !seen.has(state) && !state.startsWith('MainHUDPanel'))
        await visit(window, steps)
  }

  for (let window = waiting.shift(); window; window = waiting.shift()) {
    const start = Date.now()
    await visit(window, [])
    if (values.log) console.log(`${window.panel} took ${Date.now() - start} ms, ${waiting.length} left`)
  }
}

async function run() {
  const client = values.client ?? mkdtempSync(join(tmpdir(), 'client-'))
  const data = mkdtempSync(join(tmpdir(), 'players-'))
  const options = { port: 0, data, client, debug: true, taught: true }
  try {
    if (!values.client) await build({ mode: 'test', logLevel: 'error', build: { outDir: client } })
    await makeHeroes(options)
    const server = await startServer(options)
    const browser = await chromium.launch({ executablePath: findBrowser() })
    try {
      await Promise.all(Array.from({ length: Number(values.pages) }, () => sweep(browser, server.url)))
    } finally {
      await browser.close()
      await server.close()
    }
  } finally {
    rmSync(data, { recursive: true, force: true })
    if (!values.client) rmSync(client, { recursive: true, force: true })
  }
  if (!tapped) throw new Error('Found nothing to tap: no module or window has this name, or none opens')
  const opened = new Set([...seen].map(state => state.split(' ')[0]))
  const closed = all.filter(window => isWanted(window) && !opened.has(window.panel))
  console.log(`${tapped} rows of taps in ${opened.size} windows, and ${pairs} pairs of places`)
  if (closed.length) console.log(`Never open: ${closed.map(({ panel }) => panel).join(' ')}`)
  console.log(`${findings} places where something is lost that did not stand there`)
}

await run().catch(tellMistake)
process.exit(findings ? 1 : 0)
