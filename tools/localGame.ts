import { mkdtempSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { chromium, type Page } from 'playwright-core'
import { startServer } from '../server/main'
import { findBrowser } from './browser.mjs'

interface Options {
  /** Folder of a built client; without one it is served as it stands. */
  client?: string
  height?: number
}

/** Runs a game server and a browser of its own, hands over a page whose `/` is the game, and leaves nothing behind. */
export async function onLocalGame<Result>(
  play: (page: Page) => Promise<Result>,
  { client, height = 1334 }: Options = {},
): Promise<Result> {
  const data = mkdtempSync(join(tmpdir(), 'players-'))
  const server = await startServer({ port: 0, data, client, debug: true })
  const browser = await chromium.launch({ executablePath: findBrowser() })
  try {
    return await play(await browser.newPage({ baseURL: server.url, viewport: { width: 750, height } }))
  } finally {
    await browser.close()
    await server.close()
    rmSync(data, { recursive: true, force: true })
  }
}
