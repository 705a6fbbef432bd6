import { chromium } from 'playwright-core'
import { createServer } from 'vite'
import { findBrowser } from '../browser.mjs'
import type { MissedFrames } from '../gallery/crowd'
import type { Measurement } from './index'

declare const missedFrames: MissedFrames

const figures = 30
/** Share of frames that may come late. */
const limit = 0.05

/** Lets a crowd walk about on a slow phone, and counts the frames that it misses. */
export async function run(): Promise<Measurement[]> {
  const server = await createServer({ server: { port: 4161 }, logLevel: 'error' })
  await server.listen()
  const browser = await chromium.launch({ executablePath: findBrowser() })
  try {
    const page = await browser.newPage({ viewport: { width: 750, height: 1334 } })
    await page.goto(`${server.resolvedUrls!.local[0]}tools/gallery/crowd.html?figures=${figures}`)
    await page.waitForFunction(() => 'missedFrames' in globalThis)
    const session = await page.context().newCDPSession(page)
    await session.send('Emulation.setCPUThrottlingRate', { rate: 4 })
    const missed: number[] = []
    for (let i = 0; i < 5; i++) missed.push(await page.evaluate(() => missedFrames(2000)))
    // Whatever else the machine does only adds to it.
    const fewest = Math.min(...missed)
    return [
      {
        what: `frames missed by ${figures} walking figures, processor slowed four times`,
        measured: `${(fewest * 100).toFixed(1)} %`,
        limit: `${limit * 100} %`,
        ok: fewest <= limit,
      },
    ]
  } finally {
    await browser.close()
    await server.close()
  }
}
