/**
 * `npm run shot -- MODULE PANEL [page]`: plays into a local server of its own, opens the panel and saves its
 * picture as shots/PANEL.png at 750 x 1334.
 *   --tall             750 x 1624 instead
 *   --do "level 30"    a debug command first; as often as needed
 *   --param '{"a":1}'  what the panel is opened with
 *   --home             no panel: the home screen
 */
import { mkdtempSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { parseArgs } from 'node:util'
import { chromium } from 'playwright-core'
import { startServer } from '../server/main'
import { enterGame, sendCommand } from '../test/player'
import { findBrowser } from './browser.mjs'

const { values, positionals } = parseArgs({
  allowPositionals: true,
  options: {
    tall: { type: 'boolean' },
    do: { type: 'string', multiple: true, default: [] },
    param: { type: 'string', default: 'null' },
    home: { type: 'boolean' },
  },
})
const [module, panel, page = '0'] = positionals
if (!panel && !values.home) throw new Error('npm run shot -- MODULE PANEL [page]')

const data = mkdtempSync(join(tmpdir(), 'shot-'))
const server = await startServer({ port: 0, data, debug: true })
const browser = await chromium.launch({ executablePath: findBrowser() })
try {
  const tab = await browser.newPage({ viewport: { width: 750, height: values.tall ? 1624 : 1334 } })
  tab.on('pageerror', error => console.error(error))
  await tab.goto(server.url)
  await enterGame(tab, 'painter')
  for (const command of values.do) await sendCommand(tab, command)
  // What a command gives shows for some seconds.
  await tab.locator('[data-ui="Common/RewardPanel"]').waitFor({ state: 'hidden' })
  if (panel) {
    // The page's own instance: while developing, modules are served as they stand.
    await tab.evaluate(
      `import('/src/core/GModule.ts').then(({ GModule }) =>
        GModule.openPanel('${module}', '${panel}', { param: ${values.param}, page: ${page} }))`,
    )
  }
  await tab.waitForTimeout(1500)
  const path = `shots/${panel ?? 'home'}.png`
  await tab.screenshot({ path })
  console.log(path)
} finally {
  await browser.close()
  await server.close()
  rmSync(data, { recursive: true, force: true })
}
