import { chromium } from 'playwright-core'
import { createServer } from 'vite'
import { findBrowser } from '../browser.mjs'
import type { Gallery } from '../gallery/index'
import type { Measurement } from './index'

declare const gallery: Gallery

const rows = 120
const limit = 50
const slowdown = 4

/** Builds, fills and lays out a long list of rich rows on a slow phone, as the opening of a panel does. */
export async function run(): Promise<Measurement[]> {
  const server = await createServer({ server: { port: 4141 }, logLevel: 'error' })
  await server.listen()
  const browser = await chromium.launch({ executablePath: findBrowser() })
  try {
    const page = await browser.newPage({ viewport: { width: 750, height: 1334 } })
    await page.goto(`${server.resolvedUrls!.local[0]}tools/gallery/index.html`)
    await page.waitForFunction(() => 'gallery' in globalThis)
    const session = await page.context().newCDPSession(page)
    // The time of the processor alone: whatever else the machine does takes none of it.
    await session.send('Performance.enable', { timeDomain: 'threadTicks' })
    const taskMs = async () => {
      const { metrics } = await session.send('Performance.getMetrics')
      return metrics.find(({ name }) => name === 'TaskDuration')!.value * 1000
    }
    const times: number[] = []
    for (let turn = 0; turn < 15; turn++) {
      await page.evaluate(async () => {
        gallery.stage.addChild(gallery.create('ui://Gallery/GalleryPanel')).name = 'long'
        await new Promise(requestAnimationFrame)
        await new Promise(requestAnimationFrame)
      })
      const before = await taskMs()
      await page.evaluate(rows => {
        const { ls_rows } = gallery.stage.getChild('long') as typeof gallery.panel
        ls_rows.renderer = (index, row) => row.setInfo(index)
        ls_rows.count = rows
        ls_rows.scrollTo(0)
      }, rows)
      times.push(((await taskMs()) - before) * slowdown)
      await page.evaluate(() => gallery.stage.getChild('long')!.dispose())
    }
    const fastest = Math.min(...times)
    return [
      {
        what: `list of ${rows} rich rows, processor slowed four times`,
        measured: `${fastest.toFixed(0)} ms`,
        limit: `${limit} ms`,
        ok: fastest <= limit,
      },
    ]
  } finally {
    await browser.close()
    await server.close()
  }
}
