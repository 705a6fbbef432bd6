import { type BrowserContext, type BrowserContextOptions, chromium, type Page } from 'playwright-core'
import { inject, type TestContext } from 'vitest'

const browser = await chromium.connect(inject('browser'))
const opened: { page: Page; isPlain: boolean }[] = []
/** Phones that have been played on: they know the game's files, and forget all else with the next page. */
const phones: BrowserContext[] = []
const errors: Error[] = []

/** A test that is tried again does not find what its first try left behind. */
const tries = new Map<string, number>()
export function countTries({ task }: TestContext) {
  const before = tries.get(task.id) ?? 0
  tries.set(task.id, before + 1)
  process.env.AGAIN = before ? ` ${before}` : ''
}

export async function closePages() {
  for (const { page, isPlain } of opened.splice(0)) {
    const context = page.context()
    await (isPlain ? page : context).close()
    if (isPlain) phones.push(context)
  }
  const [first] = errors.splice(0)
  if (first) throw first
}

/**
 * Opens a page of the game in a browser profile of its own, as on a phone; with little motion, which costs a
 * machine without a graphics card most of its time. Anything that the page reports as an error fails the test
 * that opened it.
 */
export async function open(path = '', options?: BrowserContextOptions): Promise<Page> {
  const context = (!options && phones.pop()) || (await newPhone(options))
  await context.setOffline(false)
  const page = await context.newPage()
  opened.push({ page, isPlain: !options })
  page.on('pageerror', error => errors.push(error))
  await page.goto(new URL(path, inject('game')).href)
  return page
}

async function newPhone(options?: BrowserContextOptions) {
  const context = await browser.newContext({
    viewport: { width: 750, height: 1334 },
    reducedMotion: 'reduce',
    ...options,
  })
  await context.addInitScript(() => {
    if (!sessionStorage.length) localStorage.clear()
    sessionStorage.setItem('page', 'known')
  })
  return context
}
