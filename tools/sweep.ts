/**
 * `npm run sweep`: a finger taps on at one place, six times at each button and row of each window, and nothing may be
 * paid, sold or given away that did not stand there at the first tap. Lists where something was.
 * `npm run sweep -- Store MailPanel`: only these modules and windows; `home` is the home screen.
 *   --at 350       taps so many milliseconds apart alone: they are 200, 350 and 600 otherwise
 *   --pages 2      in so many pages side by side, 3 otherwise
 *   --client DIR   a client that was built for the tests, else one is built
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

declare const { changeTo, goTo, places, state, tapOn, windows }: TapsPage

const { values, positionals } = parseArgs({
  allowPositionals: true,
  options: {
    at: { type: 'string', multiple: true, default: ['200', '350', '600'] },
    pages: { type: 'string', default: '3' },
    client: { type: 'string' },
  },
})

/** As many for each page: a window's hero is one who has not played yet. */
const heroes = 900
const most = 100_000
/** All that is counted, but for vouchers, which would pay in place of money. */
const counted = [
  1, 2, 3, 4, 5, 6, 7, 8, 10, 11, 12, 13, 14, 15, 16, 17, 18, 19, 20, 21, 22, 23, 24, 25, 26, 27, 28, 29, 30,
  31, 33, 35, 36, 51, 52, 53, 54, 55, 56, 97, 98, 99, 102,
]
/** A hero who has everything unlocked, something of each kind, and can pay. */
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

interface Finding {
  window: string
  place: string
  at: number
  tap: number
  what: string
  under: string
  request: string
}

/** Makes one hero, and writes copies of his file: `hero 1` and so on. */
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
const nextHero = () => `hero ${++used}`

type Window = Awaited<ReturnType<typeof windows>>[number]

const findings: Finding[] = []
/** The pages of windows that were looked at, by pace: those open that a tap in another window leads to. */
const seen = new Map(values.at.map(at => [Number(at), new Set<string>()]))
let waiting: { window: Window; at: number }[] | undefined
let all: Window[] = []
let tapped = 0

const isWanted = ({ module, panel }: Window) =>
  !positionals.length || positionals.includes(module) || positionals.includes(panel)

/** Taps through windows that no other page has taken yet. */
async function sweep(browser: Browser, url: string) {
  const context = await browser.newContext({
    baseURL: url,
    viewport: { width: 750, height: 1334 },
    reducedMotion: 'reduce',
    // Nobody looks: drawing less leaves time for tapping.
    deviceScaleFactor: 0.2,
  })
  const page = await context.newPage()
  page.setDefaultTimeout(0)
  await page.goto('/test/pages/taps.html')
  await enterGame(page, nextHero())
  all = await page.evaluate(() => windows())
  waiting ??= all.filter(isWanted).flatMap(window => [...seen.keys()].map(at => ({ window, at })))
  let isFresh = false

  /** Opens a page of a window, for a hero who has not played yet where the last one has changed. */
  async function go(window: Window, path: string[], here?: string) {
    if (!isFresh) await page.evaluate(account => changeTo(account), nextHero())
    const isSame = isFresh ? here : undefined
    isFresh = true
    return page.evaluate(([window, path, here]) => goTo(window, path, here), [window, path, isSame] as const)
  }

  async function visit(window: Window, path: string[], at: number) {
    if (!(await go(window, path))) return
    const here = await page.evaluate(() => state())
    const known = seen.get(at)!
    if (known.has(here) || (!path.length && !here.startsWith(window.panel))) return
    known.add(here)
    const next: [string, string[]][] = []
    /** Icons that only say what they are: one of each list is enough. */
    const dull = new Set<string>()
    for (const place of await page.evaluate(() => places())) {
      const kind = place.replace(/\d+/g, '#')
      if (dull.has(kind) || !(await go(window, path, here))) continue
      const row = await page.evaluate(([place, at]) => tapOn(place, at), [place, at] as const)
      if (!row) continue
      tapped++
      if (process.env.VERBOSE) console.log(here, JSON.stringify(row))
      if (row.isDirty) isFresh = false
      else if (row.leadsTo.startsWith('TipsItem')) dull.add(kind)
      next.push([row.leadsTo, [...path, place]])
      const first = row.losses.find(({ tap }) => tap === 1)
      const stray = row.losses.find(({ request, place }) => request !== first?.request && place !== row.place)
      if (!stray) continue
      const { tap, what, request, place: under } = stray
      findings.push({ window: here, place: row.place, at, tap, what, under, request })
      console.log(`✗ ${here}: ${row.place}, tap ${tap} after ${at} ms: ${what}, of ${under} (${request})`)
    }
    for (const [state, steps] of next)
      if (steps.length < 4 && !known.has(state) && !state.startsWith('MainHUDPanel'))
        await visit(window, steps, at)
  }

  for (let job = waiting.shift(); job; job = waiting.shift()) {
    const { window, at } = job
    const start = Date.now()
    await visit(window, [], at).catch(error => console.error(window.panel, String(error).slice(0, 300)))
    if (process.env.VERBOSE)
      console.log(`${window.panel} took ${Date.now() - start} ms, ${waiting.length} left`)
  }
}

const client = values.client ?? mkdtempSync(join(tmpdir(), 'client-'))
const data = mkdtempSync(join(tmpdir(), 'players-'))
try {
  if (!values.client) await build({ mode: 'test', logLevel: 'error', build: { outDir: client } })
  const options = { port: 0, data, client, debug: true, taught: true }
  await makeHeroes(options)
  const server = await startServer(options)
  const browser = await chromium.launch({ executablePath: findBrowser() })
  await Promise.all(Array.from({ length: Number(values.pages) }, () => sweep(browser, server.url)))
  await browser.close()
  await server.close()
  const opened = new Set([...seen.values()].flatMap(states => [...states].map(state => state.split(' ')[0])))
  const closed = all.filter(window => isWanted(window) && !opened.has(window.panel))
  console.log(`${tapped} rows of taps in ${opened.size} windows`)
  if (closed.length) console.log(`Never open: ${closed.map(({ panel }) => panel).join(' ')}`)
  console.log(`${findings.length} places where something is lost that did not stand there`)
  process.exitCode = findings.length ? 1 : 0
} catch (error) {
  tellMistake(error)
} finally {
  rmSync(data, { recursive: true, force: true })
  if (!values.client) rmSync(client, { recursive: true, force: true })
}
process.exit()
