import { chromium } from 'playwright-core'
import { createServer } from 'vite'
import { findBrowser } from '../browser.mjs'
import type { Gallery } from '../gallery/index'
import type { Measurement } from './index'

declare const gallery: Gallery

const rows = 120
const limit = 50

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
    await session.send('Emulation.setCPUThrottlingRate', { rate: 4 })
    const times = await page.evaluate(async rows => {
      const times: number[] = []
      for (let i = 0; i < 15; i++) {
        const panel = gallery.create('ui://Gallery/GalleryPanel') as typeof gallery.panel
        gallery.stage.addChild(panel)
        await new Promise(requestAnimationFrame)
        await new Promise(requestAnimationFrame)
        const start = performance.now()
        panel.ls_rows.renderer = (index, row) => row.setInfo(index)
        panel.ls_rows.count = rows
        panel.ls_rows.scrollTo(0)
        times.push(performance.now() - start)
        panel.dispose()
      }
      return times
    }, rows)
    // Whatever else the machine does only adds to it.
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
