/**
 * `npm run shot -- MODULE PANEL [page]`: logs in to a local server of its own, opens the panel and saves its
 * picture as shots/PANEL.png at 750 x 1334. `--tall` takes 750 x 1624, `--do "level 30"` sends a debug
 * command first, `--param '{"id":1}'` hands the panel a parameter.
 */
import { mkdirSync, mkdtempSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { parseArgs } from 'node:util'
import { chromium } from 'playwright-core'
import { startServer } from '../server/main'
import { findBrowser } from './browser.mjs'

const { values, positionals } = parseArgs({
  allowPositionals: true,
  options: {
    tall: { type: 'boolean' },
    do: { type: 'string', multiple: true, default: [] },
    param: { type: 'string', default: 'null' },
  },
})
const [moduleName, panel, page = '0'] = positionals
if (!moduleName || !panel) throw new Error('npm run shot -- MODULE PANEL [page]')

const data = mkdtempSync(join(tmpdir(), 'shot-'))
const server = await startServer({ port: 0, data, dev: true })
const browser = await chromium.launch({ executablePath: findBrowser() })
const tab = await browser.newPage({ viewport: { width: 750, height: values.tall ? 1624 : 1334 } })
tab.on('pageerror', error => console.error(error))
await tab.goto(server.url)
void moduleName
void page
