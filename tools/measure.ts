import type { Page } from 'playwright-core'
import type { Measurement } from './bench'

/*
 * Measures what a page costs. Machines differ by a factor of two, and other programs slow them down. So each
 * measurement takes turns with something plain in the same page, and the result is relative to that.
 */

const turns = 5
const turnMs = 2000
/** How many frames may be missed, in per cent. */
const mostMissed = 5
/** Rows of the plain list. It takes a slow phone about 50 ms, which a player doesn't notice. */
const plainRows = 500

/** One entry of the browser's trace. Times are in microseconds; `tdur` is processor time only. */
interface Entry {
  name: string
  pid: number
  tid: number
  ts: number
  dur: number
  tdur: number
}

/** Records a trace of the browser while `act` runs. */
export async function record<Result>(page: Page, categories: string[], act: () => Promise<Result>) {
  const browser = page.context().browser()!
  await browser.startTracing(page, { categories })
  const result = await act()
  const { traceEvents } = JSON.parse((await browser.stopTracing()).toString()) as { traceEvents: Entry[] }
  return { result, entries: traceEvents }
}

/** How many frames per second reach the screen. If the page counted them itself, it would have to work for each. */
async function framesDrawn(page: Page) {
  const { entries } = await record(page, ['viz'], () => page.waitForTimeout(turnMs))
  const times = entries.filter(({ name }) => name === 'Display::FrameDisplayed').map(({ ts }) => ts)
  return ((times.length - 1) * 1e6) / (Math.max(...times) - Math.min(...times))
}

/** In how many frames per second the page works or the screen changes. A page may work and change nothing. */
export async function framesAtWork(page: Page) {
  const categories = ['viz', 'devtools.timeline']
  const { entries } = await record(page, categories, () => page.waitForTimeout(turnMs))
  const countOf = (frame: string) => entries.filter(({ name }) => name === frame).length
  return (Math.max(countOf('FireAnimationFrame'), countOf('Display::FrameDisplayed')) * 1000) / turnMs
}

/**
 * The share of frames that this page misses, compared with a plain page on which a single thing moves. The same thing
 * moves over the measured page, as slow movements alone need few frames.
 */
export async function missedFrames(page: Page) {
  const missed: number[] = []
  for (let turn = 0; turn < turns; turn++) {
    await page.evaluate(() => {
      const plain = document.createElement('div')
      plain.id = 'plain'
      plain.style.cssText =
        'position: fixed; inset: 0 auto auto 0; width: 99px; height: 99px; background: red'
      document.documentElement.append(plain)
      document.body.style.setProperty('content-visibility', 'hidden')
      plain.animate({ translate: ['0', '300px'] }, { duration: 1000, iterations: Number.POSITIVE_INFINITY })
    })
    const plain = await framesDrawn(page)
    await page.evaluate(() => document.body.style.setProperty('content-visibility', ''))
    await page.waitForTimeout(300)
    missed.push(Math.max(0, 1 - (await framesDrawn(page)) / plain))
    await page.evaluate(() => document.getElementById('plain')!.remove())
  }
  return Math.min(...missed)
}

/** Measures the work of the page's main thread, in processor time. */
export async function watchWork(page: Page) {
  const session = await page.context().newCDPSession(page)
  await session.send('Performance.enable', { timeDomain: 'threadTicks' })
  const total = async () => {
    const { metrics } = await session.send('Performance.getMetrics')
    return metrics.find(({ name }) => name === 'TaskDuration')!.value * 1000
  }
  /** Milliseconds of work while `act` runs. */
  const workOf = async (act: () => Promise<unknown>) => {
    const before = await total()
    await act()
    return (await total()) - before
  }
  return { session, workOf, plainList: () => workOf(() => page.evaluate(showPlainList, plainRows)) }
}

export type Watch = Awaited<ReturnType<typeof watchWork>>

function showPlainList(rows: number) {
  const list = document.createElement('ul')
  list.style.cssText = 'position: fixed; inset: 0; overflow: auto; font: 24px sans-serif'
  for (let row = 0; row < rows; row++) {
    const item = list.appendChild(document.createElement('li'))
    item.appendChild(document.createElement('b')).textContent = `Row ${row}`
    item.appendChild(document.createElement('span')).textContent = 'with a text'
  }
  document.documentElement.append(list)
  list.scrollTo(0, 99)
  list.remove()
}

/** Compares a duration with that of a plain list. */
export function inPlainLists(what: string, milliseconds: number, plain: number, most: number): Measurement {
  const lists = milliseconds / plain
  return { what, measured: `${lists.toFixed(2)} plain lists`, limit: String(most), ok: lists <= most }
}

export function asMissed(what: string, missed: number): Measurement {
  const percent = missed * 100
  return { what, measured: `${percent.toFixed(1)} %`, limit: `${mostMissed} %`, ok: percent <= mostMissed }
}

/** The lowest of several measurements, as other programs only ever add to them. */
export async function least(measure: () => Promise<number>, times = turns) {
  const measured: number[] = []
  for (let turn = 0; turn < times; turn++) measured.push(await measure())
  return Math.min(...measured)
}
