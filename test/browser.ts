import { type BrowserContextOptions, chromium, type Page } from 'playwright-core'
import { inject, type TestContext } from 'vitest'

/** Each worker has a browser of its own: what they say to each other passes through no other process. */
const browser = await chromium.launch({ executablePath: inject('browser') })
const opened: { page: Page; isPlain: boolean }[] = []
/** Pages that have been played on: they know the game's files and its code, and forget all else when it opens again. */
const rested: Page[] = []
const errors: Error[] = []

/** A test that is tried again does not find what its first try left behind. */
const tries = new Map<string, number>()
export function countTries({ task }: TestContext) {
  const before = tries.get(task.id) ?? 0
  tries.set(task.id, before + 1)
  process.env.AGAIN = before ? ` ${before}` : ''
}

export async function closePages({ task }: TestContext) {
  const isFine = task.result?.state !== 'fail'
  for (const { page, isPlain } of opened.splice(0)) {
    if (isPlain && isFine) await rest(page)
    else await page.context().close()
  }
  const [first] = errors.splice(0)
  if (first) throw first
}

async function rest(page: Page) {
  for (const event of ['request', 'websocket'] as const) page.removeAllListeners(event)
  await page.unrouteAll({ behavior: 'ignoreErrors' })
  await page.context().setOffline(false)
  await page.evaluate('sessionStorage.clear()')
  await page.goto('about:blank')
  rested.push(page)
}

/**
 * Opens a page of the game in a browser profile of its own, as on a phone with the sound off; with little motion,
 * which costs a machine without a graphics card most of its time. Anything that the page reports as an error fails
 * the test that opened it. Who gives options, be they empty, gets a phone that nobody has used or will use: what
 * a test binds to a page for good stays there (`routeWebSocket`, `exposeFunction`, `addInitScript`).
 */
export async function open(path = '', options?: BrowserContextOptions): Promise<Page> {
  const page = (!options && rested.pop()) || (await newPhone(options))
  opened.push({ page, isPlain: !options })
  await page.goto(new URL(path, inject('game')).href)
  return page
}

async function newPhone(options?: BrowserContextOptions) {
  const context = await browser.newContext({
    viewport: { width: 750, height: 1334 },
    reducedMotion: 'reduce',
    ...options,
  })
  context.setDefaultTimeout(90_000)
  if (!options) await context.addInitScript(beginAnew)
  const page = await context.newPage()
  page.on('pageerror', error => errors.push(error))
  const rate = Number(process.env.SLOW)
  if (rate) await (await context.newCDPSession(page)).send('Emulation.setCPUThrottlingRate', { rate })
  return page
}

/** What a page knows lasts for one test. Nobody hears the music or reads the log, which take a third of a login. */
function beginAnew() {
  if (!location.protocol.startsWith('http')) return
  if (!sessionStorage.length) {
    localStorage.clear()
    localStorage.setItem('isBgmOpen', 'off')
    localStorage.setItem('isEffectOpen', 'off')
  }
  sessionStorage.setItem('page', 'known')
  console.debug = () => {}
}
