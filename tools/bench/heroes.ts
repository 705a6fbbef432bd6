/*
 * Measures the work of opening two windows about heroes and compares it with the work of laying
 * out a plain list. For each window, the page closes the panel, pauses, opens it at a given tab
 * and pauses again, and the least of several such runs counts. The command that shows another
 * inhabitant goes out before anything is measured.
 */
import { uidsOf } from '../../server/inhabitants'
import type { GModule as Modules } from '../../src/core/GModule'
import type { PanelName, GView as View } from '../../src/core/GView'
import { sendCommand } from '../../test/player'
import { enterRichGame, onLocalGame } from '../localGame'
import { inPlainLists, least, watchWork } from '../measure'
import type { Measurement } from './index'

declare const GModule: typeof Modules
declare const GView: typeof View

/** One of the strongest inhabitants. */
const inhabitant = uidsOf(1)[190]!

const windows: [what: string, panel: PanelName, page: number, limit: number][] = [
  ['opening the window of the hero with all portraits', 'RoleDetailPanel', 4, 10],
  ['opening that of another player', 'RoleOtherInfoPanel', 0, 8],
]

export const run = () =>
  onLocalGame(async (page): Promise<Measurement[]> => {
    await enterRichGame(page, ['GModule', 'GView'])
    await sendCommand(page, `show ${inhabitant}`)
    const { workOf, plainList } = await watchWork(page)
    const plain = await least(plainList)
    const measurements: Measurement[] = []
    for (const [what, panel, tab, limit] of windows) {
      const open = () => page.evaluate(openWindow, { panel, tab })
      // Opens the window once without measuring, so that what happens only at the first opening
      // stays out of the result.
      await open()
      measurements.push(inPlainLists(what, await least(() => workOf(open)), plain, limit))
    }
    return measurements
  })

/**
 * Runs inside the page, so it gets its values as one argument. The second pause keeps work that
 * follows the opening within the measured span.
 */
async function openWindow({ panel, tab }: { panel: PanelName; tab: number }) {
  GView.removeUI(panel)
  await new Promise(resolve => setTimeout(resolve, 500))
  GModule.openPanel('Role', panel, { page: tab })
  await new Promise(resolve => setTimeout(resolve, 500))
}
