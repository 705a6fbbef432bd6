import { mkdtempSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { gzipSync } from 'node:zlib'
import type { Page } from 'playwright-core'
import { build } from 'vite'
import { onLocalGame } from '../localGame'
import type { Measurement } from './index'

const mostKilobytes = 250

/** Builds the client as players get it, and weighs the scripts, styles and screens that the login screen waits for. */
export async function run(): Promise<Measurement[]> {
  const client = mkdtempSync(join(tmpdir(), 'client-'))
  try {
    await build({ logLevel: 'error', build: { outDir: client } })
    const kilobytes = await onLocalGame(weigh, { client })
    return [
      {
        what: 'code and styles loaded before the login screen, compressed',
        measured: `${kilobytes.toFixed(0)} KB`,
        limit: `${mostKilobytes} KB`,
        ok: kilobytes <= mostKilobytes,
      },
    ]
  } finally {
    rmSync(client, { recursive: true, force: true })
  }
}

async function weigh(page: Page) {
  const sizes: Promise<number>[] = []
  page.on('response', answer => {
    if (/(\/|\.js|\.css|\.html)$/.test(new URL(answer.url()).pathname))
      sizes.push(answer.body().then(body => gzipSync(body).length))
  })
  await page.goto('/')
  await page.locator('[name=btn_login]').waitFor()
  return (await Promise.all(sizes)).reduce((sum, size) => sum + size) / 1000
}
