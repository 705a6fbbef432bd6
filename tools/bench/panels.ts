import type { Page } from 'playwright-core'
import type { GModule as Modules } from '../../src/core/GModule'
import type { GStage as Stage } from '../../src/core/GStage'
import type { PanelName, GView as View } from '../../src/core/GView'
import { enterRichGame, onLocalGame } from '../localGame'
import { inPlainLists, least, record, watchWork } from '../measure'
import type { Measurement } from './index'

declare const GModule: typeof Modules
declare const GStage: typeof Stage
declare const GView: typeof View

/**
 * Limit in plain lists. Two take a slow phone about 100 ms, and an answer to a tap within that time feels immediate.
 */
const mostLists = 2
const turns = 2
const listed = 3
const others = 150
/** How many times longer a panel may take to open after all the others. */
const mostTimes = 1.1
const mostRounds = 8
const core = ['GModule', 'GStage', 'GView']

/** Opens every panel that needs no data of its own, and finds the page's longest task for each. */
export const run = () =>
  onLocalGame(async (page): Promise<Measurement[]> => {
    await enterRichGame(page, core)
    const { plainList } = await watchWork(page)
    const panels = await loadPanels(page)
    const longest = await longestTasks(page, panels)
    const slowest = () => [...longest].sort((a, b) => b[1] - a[1])
    // Measures the slowest panels again, as other programs may have slowed them down.
    for (let turn = 0; turn < turns; turn++) {
      const doubtful = slowest().slice(0, 4 * listed)
      const again = panels.filter(([, panel]) => doubtful.some(([name]) => name === panel))
      for (const [name, milliseconds] of await longestTasks(page, again))
        longest.set(name, Math.min(milliseconds, longest.get(name)!))
    }
    const plain = await least(plainList)
    const worst = slowest().slice(0, listed)

    const opened = panels.filter(([, panel]) => longest.has(panel))
    const times = await timesSlower(page, opened)
    return [
      ...worst.map(([name, milliseconds]) =>
        inPlainLists(`longest task while ${name} opens`, milliseconds, plain, mostLists),
      ),
      {
        what: `script to open a panel after ${others} others, against before`,
        measured: `${times.toFixed(2)} times`,
        limit: `${mostTimes} times`,
        ok: times <= mostTimes,
      },
    ]
  })

/**
 * How many times longer a panel takes to open on a page where many have been open than on a fresh one. Both pages open
 * it in turns until two rounds agree, as other programs may slow down either page.
 */
async function timesSlower(old: Page, opened: [string, PanelName][]) {
  await old.evaluate(openOthers, { opened, others })
  const context = await old
    .context()
    .browser()!
    .newContext({
      baseURL: new URL('/', old.url()).href,
      viewport: old.viewportSize(),
    })
  const fresh = await context.newPage()
  await enterRichGame(fresh, core, 'newcomer')
  await fresh.evaluate(() => GModule.call('Mail'))
  await fresh.waitForFunction(() => GModule.getModule('Mail'))
  const works = [await watchWork(old), await watchWork(fresh)]
  let last = 0
  for (let round = 0; ; round++) {
    const least = [Number.POSITIVE_INFINITY, Number.POSITIVE_INFINITY]
    for (let turn = 0; turn < 5; turn++)
      for (const [index, page] of [old, fresh].entries())
        least[index] = Math.min(least[index]!, await works[index]!.workOf(() => page.evaluate(openOften)))
    const times = least[0]! / least[1]!
    // The first round doesn't count, as code is slow when it runs for the first time.
    if ((round > 1 && Math.abs(times / last - 1) < 0.04) || round === mostRounds) return times
    last = times
  }
}

/** Loads all modules that aren't scenes. Returns the panels that they have for players. */
async function loadPanels(page: Page): Promise<[module: string, panel: PanelName][]> {
  const modules = await page.evaluate(() => {
    const names = GModule.moduleList.map(row => row.name)
    return names.filter(name => GModule.has(name) && !GStage.checkIsScene(name))
  })
  for (const name of modules) {
    await page.evaluate(name => GModule.call(name), name)
    await page.waitForFunction(name => GModule.getModule(name), name)
  }
  return page.evaluate(`[...GView.classes]
    .filter(([panel, { moduleName }]) => ${JSON.stringify(modules)}.includes(moduleName) && !panel.startsWith('Debug'))
    .map(([panel, { moduleName }]) => [moduleName, panel])`)
}

async function longestTasks(page: Page, panels: [module: string, panel: PanelName][]) {
  const { result: opened, entries } = await record(
    page,
    ['disabled-by-default-devtools.timeline', 'blink.user_timing'],
    () => page.evaluate(openAndClose, panels),
  )
  const longest = new Map<string, number>()
  for (const panel of opened) {
    const open = entries.find(({ name }) => name === `open ${panel}`)!
    const close = entries.find(({ name }) => name === `close ${panel}`)!
    const times = entries
      .filter(({ name, pid, tid }) => name === 'RunTask' && pid === open.pid && tid === open.tid)
      .filter(({ ts, dur }) => ts + dur > open.ts && ts < close.ts)
      .map(({ tdur }) => tdur / 1000)
    longest.set(panel, Math.max(...times))
  }
  return longest
}

/** Builds each panel anew. Returns those that have opened. */
async function openAndClose(panels: [module: string, panel: PanelName][]) {
  const opened: PanelName[] = []
  for (const [module, panel] of panels) {
    if (GView.isShowUI(panel)) continue
    performance.mark(`open ${panel}`)
    try {
      GModule.openPanel(module, panel)
      // Waits until the panel stands still and has the server's answers.
      await new Promise(resolve => setTimeout(resolve, 450))
      if (GView.isShowUI(panel)) opened.push(panel)
    } catch {
      // The panel can't open without parameters.
    }
    performance.mark(`close ${panel}`)
    try {
      GView.disposeUI(panel)
    } catch {
      // There is nothing to close.
    }
    await new Promise(resolve => setTimeout(resolve, 50))
  }
  return opened
}

/** Opens a panel and lays it out, twenty times. */
function openOften() {
  for (let time = 0; time < 20; time++) {
    const panel = GView.showUI('MailPanel', { tweenType: 0 })!
    panel.gui.element.getBoundingClientRect()
    GView.closeUI('MailPanel', 0)
  }
}

/** Opens as many panels as players see in a long evening, by adding the existing ones under further names. */
async function openOthers({ opened, others }: { opened: [string, PanelName][]; others: number }) {
  const { classes } = GView as unknown as { classes: Map<string, { type: never }> }
  for (let other = 0; other < others; other++) {
    const [module, panel] = opened[other % opened.length]!
    GView.addUI(`${panel}${other}`, classes.get(panel)!.type, module)
    GView.showUI(`${panel}${other}` as PanelName, { tweenType: 0 })
    await new Promise(requestAnimationFrame)
    GView.closeUI(`${panel}${other}`, 0)
  }
  // Some panels have opened another one. Closes it, as covered panels aren't drawn.
  await new Promise(resolve => setTimeout(resolve, 500))
  GView.clear(GStage.getLayer('gui'))
}
