import { type BrowserContextOptions, chromium, type Page } from 'playwright-core'
import { afterEach, beforeEach, inject } from 'vitest'

const browser = await chromium.connect(inject('browser'))
const opened: Page[] = []
const errors: Error[] = []

/** A test that is tried again does not find what its first try left behind. */
const tries = new Map<string, number>()
beforeEach(({ task }) => {
  const before = tries.get(task.id) ?? 0
  tries.set(task.id, before + 1)
  process.env.AGAIN = before ? ` ${before}` : ''
})

afterEach(async () => {
  for (const page of opened.splice(0)) await page.context().close()
  const [first] = errors.splice(0)
  if (first) throw first
})

/**
 * Opens a page of the game in a browser profile of its own, as on a phone; with little motion, which costs a
 * machine without a graphics card most of its time. Anything that the page reports as an error fails the test
 * that opened it.
 */
export async function open(path = '', options: BrowserContextOptions = {}): Promise<Page> {
  const context = await browser.newContext({
    viewport: { width: 750, height: 1334 },
    reducedMotion: 'reduce',
    ...options,
  })
  const page = await context.newPage()
  opened.push(page)
  page.on('pageerror', error => errors.push(error))
  await page.goto(new URL(path, inject('game')).href)
  return page
}
