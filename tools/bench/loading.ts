import { mkdtempSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { gzipSync } from 'node:zlib'
import { chromium } from 'playwright-core'
import { build } from 'vite'
import { startServer } from '../../server/main'
import { findBrowser } from '../browser.mjs'
import type { Measurement } from './index'

const mostKilobytes = 250

/** Builds the client as players get it, and weighs the scripts, styles and screens that the login screen waits for. */
export async function run(): Promise<Measurement[]> {
  const folder = mkdtempSync(join(tmpdir(), 'loading-'))
  const client = join(folder, 'client')
  await build({ logLevel: 'error', build: { outDir: client } })
  const server = await startServer({ port: 0, client, data: join(folder, 'players') })
  const browser = await chromium.launch({ executablePath: findBrowser() })
  try {
    const page = await browser.newPage()
    const sizes: Promise<number>[] = []
    page.on('response', answer => {
      if (/(\/|\.js|\.css|\.html)$/.test(new URL(answer.url()).pathname))
        sizes.push(answer.body().then(body => gzipSync(body).length))
    })
    await page.goto(server.url)
    await page.locator('[name=btn_login]').waitFor()
    const kilobytes = (await Promise.all(sizes)).reduce((sum, size) => sum + size) / 1000
    return [
      {
        what: 'code and styles loaded before the login screen, compressed',
        measured: `${kilobytes.toFixed(0)} KB`,
        limit: `${mostKilobytes} KB`,
        ok: kilobytes <= mostKilobytes,
      },
    ]
  } finally {
    await browser.close()
    await server.close()
    rmSync(folder, { recursive: true, force: true })
  }
}
