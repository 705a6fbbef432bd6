import { mkdtempSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { chromium, type Page } from 'playwright-core'
import { startServer } from '../server/main'
import { enterGame, sendCommand } from '../test/player'
import { findBrowser } from './browser.mjs'

interface Options {
  /** Folder of a built client. Without one, the client is served from its sources. */
  client?: string
  height?: number
  /** New players go through the tutorial. */
  lessons?: boolean
}

/** Runs `play` with a page whose `/` is the game, on a server and in a browser of its own. Leaves no files behind. */
export async function onLocalGame<Result>(
  play: (page: Page) => Promise<Result>,
  { client, height = 1334, lessons }: Options = {},
): Promise<Result> {
  const data = mkdtempSync(join(tmpdir(), 'players-'))
  const server = await startServer({ port: 0, data, client, debug: true, taught: !lessons })
  const browser = await chromium.launch({ executablePath: findBrowser() })
  try {
    return await play(await browser.newPage({ baseURL: server.url, viewport: { width: 750, height } }))
  } finally {
    await browser.close()
    await server.close()
    rmSync(data, { recursive: true, force: true })
  }
}

/** Runs `play` with a page of the gallery, once the page has defined the global variable `name`. */
export const onGallery = <Result>(path: string, name: string, play: (page: Page) => Promise<Result>) =>
  onLocalGame(async page => {
    await page.goto(`/tools/gallery/${path}`)
    await page.waitForFunction(name => name in globalThis, name)
    return play(page)
  })

/** Logs in to a home screen with everything unlocked. The modules named in `core` are available in `page.evaluate`. */
export async function enterRichGame(page: Page, core: string[] = [], account = 'watcher') {
  await page.goto('/')
  await enterGame(page, account)
  await sendCommand(page, 'unlock')
  await page.evaluate(`(async () => {
    for (const name of ${JSON.stringify(['GLog', ...core])})
      Object.assign(globalThis, await import('/src/core/' + name + '.ts'))
    // Players' devices write no log.
    GLog.LOG_ENABLE = GLog.LOG_NET = false
  })()`)
  await page.waitForTimeout(2000)
}
