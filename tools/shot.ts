/**
 * `npm run shot -- MODULE PANEL [page]`: plays into a local server of its own, opens the panel and saves its
 * picture as shots/PANEL.png at 750 x 1334.
 *   --tall             750 x 1624 instead
 *   --do "level 30"    a debug command first; as often as needed
 *   --param '{"a":1}'  what the panel is opened with
 *   --home             no panel: the home screen
 */
import { parseArgs } from 'node:util'
import { enterGame } from '../test/player'
import { onLocalGame } from './localGame'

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

const height = values.tall ? 1624 : 1334
await onLocalGame(
  async tab => {
    tab.on('pageerror', error => console.error(error))
    await tab.goto('/')
    await enterGame(tab, 'painter', ...values.do)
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
  },
  { height },
)
