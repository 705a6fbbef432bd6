/*
 * Builds the client as players get it, with a script for checking windows put into its entry
 * module, and serves it from a server of its own. A bare client first gives an account goods, a
 * legion, chat and a boss fight, so that windows have something to show. The browser then enters
 * the game and runs the check inside the page, which hands back plain lists for the test to judge.
 */
import { mkdtempSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { build, type Plugin } from 'vite'
import { expect, onTestFinished, test } from 'vitest'
import { startServer } from '../server/main'
import { TestClient } from '../server/testing'
import { open } from './browser'
import type { WindowsPage } from './pages/windows'
import { enterGame } from './player'

declare const { checkWindows }: WindowsPage

const withChecks: Plugin = {
  name: 'with-checks',
  // The import goes in front of the entry module's own code, so the check script is bundled with
  // it and evaluated first. For other modules, undefined leaves the code as it is.
  transform: (code, id) =>
    id.endsWith('/src/app/main.ts') ? `import '/test/pages/windows.ts'\n${code}` : undefined,
}

test('windows depend neither on the order in which styles load, nor on the letters that players type', async () => {
  const [client, data] = [mkdtempSync(join(tmpdir(), 'client-')), mkdtempSync(join(tmpdir(), 'players-'))]
  // Only a client that is built as players get it has their style sheets.
  await build({ logLevel: 'error', build: { outDir: client }, plugins: [withChecks] })
  const server = await startServer({ port: 0, client, data, debug: true, taught: true })
  onTestFinished(async () => {
    // The server is closed before its data folder is removed. Registered before the first login,
    // this also runs when a later step fails.
    await server.close()
    for (const folder of [client, data]) rmSync(folder, { recursive: true, force: true })
  })
  const leader = await TestClient.login(server.url, `leader${process.env.AGAIN}`)
  for (const command of ['level 60', 'unlock', 'item 1 2 5000', 'tower 3', 'seal 3', 'dragon 1'])
    await leader.command(command)
  await leader.ask('ReqLegionCreate', { name: '军团' }, 'RespLegionCreate')
  leader.send('ReqLegionNotice', { notice: '欢迎' })
  leader.send('ReqChat', { channel: 1, content: '{"typ":0,"pS":"你好","pN":0}' })
  await leader.ask('ReqLegionBossFight', {}, 'RespFight')
  leader.close()

  const page = await open(server.url, {})
  await enterGame(page, 'leader')
  const { opened, typed, faults } = await page.evaluate(() => checkWindows())
  expect(faults).toEqual([])
  expect(opened.length).toBeGreaterThan(140)
  expect(typed.length).toBeGreaterThan(10)
})
