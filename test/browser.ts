import { type BrowserContextOptions, chromium, type Page } from 'playwright-core'
import { inject, type TestContext } from 'vitest'

/** Each test worker launches a browser of its own, so that their messages don't pass through another process. */
const browser = await chromium.launch({ executablePath: inject('browser') })
const opened: { page: Page; isPlain: boolean }[] = []
/**
 * Pages from earlier tests, for reuse. They keep the game's files and code in their cache, and lose everything else.
 */
const rested: Page[] = []
const errors: Error[] = []

/** Attempts of each test. A retry uses other account names. */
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
 * Opens a page of the game in a browser profile of its own, as on a phone with the sound off. Animations are reduced,
 * as they take most of the time on a machine without a graphics card. An error on the page fails the test that opened
 * it. With `options`, even empty ones, the page is new and isn't reused later. A test needs this if it changes the page
 * permanently, with `routeWebSocket`, `exposeFunction` or `addInitScript`.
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
  page.on('response', answer => {
    if (answer.status() === 404 && /\.(css|js)$/.test(answer.url()))
      errors.push(new Error(`Not found: ${answer.url()}`))
  })
  const rate = Number(process.env.SLOW)
  if (rate) await (await context.newCDPSession(page)).send('Emulation.setCPUThrottlingRate', { rate })
  return page
}

/** The storage is cleared for each test. Music and log are off, as they would take a third of a login. */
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
