import { mkdtempSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { expect, onTestFinished, test } from 'vitest'
import { startServer } from '../server/main'
import { open } from './browser'
import { openLine } from './line'
import { enterGame, sendCommand } from './player'

/** Seconds between two heartbeats; the line counts as dead after two. */
const heartbeat = 1

test('a line that falls silent, refuses and comes back is noticed at once and restored', async () => {
  const data = mkdtempSync(join(tmpdir(), 'line-'))
  const client = process.env.CLIENT ?? 'generated/test'
  const server = await startServer({ port: 0, client, data, debug: true, heartbeat })
  onTestFinished(async () => {
    await server.close()
    rmSync(data, { recursive: true, force: true })
  })
  const line = await openLine(server.url)
  const page = await open(line.url)
  await enterGame(page, 'in a tunnel')
  await sendCommand(page, 'item 1 1 700')
  const coins = page.locator('[name=nd_res1]')
  await coins.getByText('700').waitFor()

  const wait = page.locator('[data-layer=loading] > *')
  const since = async (state: 'visible' | 'hidden') => {
    const start = Date.now()
    await wait.waitFor({ state, timeout: 20_000 })
    return (Date.now() - start) / 1000
  }
  line.silence()
  expect(await since('visible')).toBeLessThan(2 * heartbeat + 3)
  line.refuse()
  await page.waitForTimeout(500)
  line.restore()
  // Attempts are five seconds apart.
  expect(await since('hidden')).toBeLessThan(5 + 3)
  await sendCommand(page, 'item 1 1 50')
  await coins.getByText('750').waitFor()
})
