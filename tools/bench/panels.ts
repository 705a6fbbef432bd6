import type { Page } from 'playwright-core'
import type { GModule as Modules } from '../../src/core/GModule'
import type { GView as View } from '../../src/core/GView'
import { enterGame, sendCommand } from '../../test/player'
import { onLocalGame } from '../localGame'
import type { Measurement } from './index'

declare const GModule: typeof Modules
declare const GView: typeof View

const limitMs = 50
const slowdown = 4
/** Of each panel's openings the cheapest counts: whatever else the machine does only adds to it. */
const turns = 2
const listed = 3

/** One entry of the browser's recording; times are in microseconds, `tdur` is that of the processor alone. */
interface Entry {
  name: string
  pid: number
  tid: number
  ts: number
  dur: number
  tdur: number
}

/** Opens every panel that needs no data of its own, and looks for the longest task of the page meanwhile. */
export const run = () =>
  onLocalGame(async (page): Promise<Measurement[]> => {
    await page.goto('/')
    await enterGame(page, 'watcher')
    await sendCommand(page, 'unlock')
    const panels = await loadPanels(page)
    const longest = new Map<string, number>()
    for (let turn = 0; turn < turns; turn++) {
      for (const [name, milliseconds] of await longestTasks(page, panels))
        longest.set(name, Math.min(milliseconds, longest.get(name) ?? Number.POSITIVE_INFINITY))
    }
    const worst = [...longest].sort((a, b) => b[1] - a[1]).slice(0, listed)
    return worst.map(([name, milliseconds]) => ({
      what: `longest task while ${name} opens, processor slowed four times`,
      measured: `${milliseconds.toFixed(0)} ms`,
      limit: `${limitMs} ms`,
      ok: milliseconds <= limitMs,
    }))
  })

/** Loads all modules that are no scenes, and names the panels that they brought for players. */
function loadPanels(page: Page): Promise<[module: string, panel: string][]> {
  return page.evaluate(`(async () => {
    const names = ['GLog', 'GModule', 'GStage', 'GView']
    for (const name of names) Object.assign(globalThis, await import('/src/core/' + name + '.ts'))
    // Players' devices write no log.
    GLog.LOG_ENABLE = GLog.LOG_NET = false
    const modules = GModule.moduleList.map(row => row.name).filter(name => !GStage.checkIsScene(name))
    for (const name of modules) GModule.call(name)
    await new Promise(resolve => setTimeout(resolve, 3000))
    return [...GView.classes]
      .filter(([panel, { moduleName }]) => modules.includes(moduleName) && !panel.startsWith('Debug'))
      .map(([panel, { moduleName }]) => [moduleName, panel])
  })()`)
}

async function longestTasks(page: Page, panels: [module: string, panel: string][]) {
  const browser = page.context().browser()!
  const categories = ['disabled-by-default-devtools.timeline', 'blink.user_timing']
  await browser.startTracing(page, { categories })
  const opened = await page.evaluate(openAndClose, panels)
  const { traceEvents } = JSON.parse((await browser.stopTracing()).toString()) as { traceEvents: Entry[] }
  const longest = new Map<string, number>()
  for (const panel of opened) {
    const open = traceEvents.find(({ name }) => name === `open ${panel}`)!
    const close = traceEvents.find(({ name }) => name === `close ${panel}`)!
    const times = traceEvents
      .filter(({ name, pid, tid }) => name === 'RunTask' && pid === open.pid && tid === open.tid)
      .filter(({ ts, dur }) => ts + dur > open.ts && ts < close.ts)
      .map(({ tdur }) => (tdur / 1000) * slowdown)
    longest.set(panel, Math.max(...times))
  }
  return longest
}

/** Builds each panel anew. Names those that opened. */
async function openAndClose(panels: [module: string, panel: string][]) {
  const opened: string[] = []
  for (const [module, panel] of panels) {
    if (GView.isShowUI(panel)) continue
    performance.mark(`open ${panel}`)
    try {
      GModule.openPanel(module, panel)
      await new Promise(resolve => setTimeout(resolve, 600))
      if (GView.isShowUI(panel)) opened.push(panel)
    } catch {
      // It needs to be told what to show.
    }
    performance.mark(`close ${panel}`)
    GView.disposeUI(panel)
    await new Promise(resolve => setTimeout(resolve, 200))
  }
  return opened
}
