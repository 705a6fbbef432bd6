/**
 * `npm run shot -- MODULE PANEL [page]` plays on a local server of its own, opens the panel and saves a screenshot of
 * 750 x 1334 as shots/PANEL.png.
 *   --tall             750 x 1624 instead
 *   --do "level 30"    runs a debug command first; can be repeated
 *   --param '{"a":1}'  parameter with which the panel opens
 *   --home             shows the home screen instead of a panel
 */
import { parseArgs } from 'node:util'
import type { Request } from 'playwright-core'
import { enterGame } from '../test/player'
import { onLocalGame } from './localGame'
import { tellMistake } from './mistakes'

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
if (!panel && !values.home) tellMistake(new Error('Usage: npm run shot -- MODULE PANEL [page]'))

const isOpen = `GView.isShowUI('${panel}')`
function fail(what: string): never {
  throw new Error(`${panel} ${what}: it may need --param, or --do first`)
}

const height = values.tall ? 1624 : 1334
await onLocalGame(
  async tab => {
    tab.on('pageerror', error => console.error(error))
    tab.on('console', message => message.type() === 'error' && console.error(message.text()))
    const underWay = new Set<Request>()
    tab.on('request', request => underWay.add(request))
    tab.on('requestfinished', request => underWay.delete(request))
    tab.on('requestfailed', request => underWay.delete(request))
    await tab.goto('/')
    await enterGame(tab, 'painter', ...values.do)
    if (panel) {
      // Imports the instances that the page uses, as modules are served one by one during development.
      const open = `(async () => {
        const { GModule } = await import('/src/core/GModule.ts')
        globalThis.GView = (await import('/src/core/GView.ts')).GView
        GModule.openPanel('${module}', '${panel}', { param: ${values.param}, page: ${page} })
      })()`
      await tab.evaluate(open)
      await tab.waitForFunction(isOpen).catch(() => fail('has not opened'))
    }
    // Waits until nothing has been loading for half a second, and the panel has stopped moving.
    for (let quiet = 0; quiet < 5; quiet = underWay.size ? 0 : quiet + 1) await tab.waitForTimeout(100)
    await tab.waitForFunction(() =>
      [...document.querySelectorAll('.panel')].every(panel => !panel.getAnimations().length),
    )
    await tab.evaluate(() => document.fonts.ready.then(() => {}))
    if (panel && !(await tab.evaluate(isOpen))) fail('has closed itself')
    const path = `shots/${panel ?? 'home'}.png`
    await tab.screenshot({ path })
    console.log(path)
  },
  { height },
).catch(tellMistake)
