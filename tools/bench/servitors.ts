/*
 * Enters the game in a browser page, fills the team and opens the servitors' window repeatedly,
 * comparing the least work with that of plain lists. Only then is the processor slowed, to count
 * missed frames while the window is open. The functions handed to `page.evaluate` run in the page,
 * where they reach the game through globals instead of imports.
 */
import type { Page } from 'playwright-core'
import type { GData as Data } from '../../src/core/GData'
import type { GModule as Modules } from '../../src/core/GModule'
import type { GView as View } from '../../src/core/GView'
import type { GNet as Net } from '../../src/net/GNet'
import { sendCommand } from '../../test/player'
import { enterRichGame, onLocalGame } from '../localGame'
import { asMissed, inPlainLists, least, missedFrames, watchWork } from '../measure'
import type { Measurement } from './index'

/**
 * Types only: the values exist in the page, not in this process. `GNet` appears there only once
 * `fillTeam` has loaded it.
 */
declare const GData: typeof Data
declare const GModule: typeof Modules
declare const GNet: typeof Net
declare const GView: typeof View

export const places = 12

/** Measures the servitors' window with a full team, on a slow phone. */
export const run = () =>
  onLocalGame(async (page): Promise<Measurement[]> => {
    await enterRichGame(page, ['GData', 'GModule', 'GView'])
    await fillTeam(page)
    const { session, workOf, plainList } = await watchWork(page)
    const open = async () => {
      // Closing stays outside `workOf`, so that only the opening is counted.
      await page.evaluate(closeWindow)
      return workOf(() => page.evaluate(openWindow))
    }
    // The first time loads the module.
    await open()
    const work = await least(open)
    const plain = await least(plainList)
    await session.send('Emulation.setCPUThrottlingRate', { rate: 4 })
    return [
      inPlainLists('opening the servitors with a full team', work, plain, 5),
      asMissed('frames missed there, processor slowed four times', await missedFrames(page)),
    ]
  })

/** Needs `GData` on the page. */
export async function fillTeam(page: Page) {
  await sendCommand(page, 'circle 30')
  // Sends eleven commands, as it starts at 1. The kinds go round from 1 to 8: place 7 gives kind
  // 8, place 8 gives kind 1 again.
  for (let place = 1; place < places; place++) await sendCommand(page, `servitor ${1 + (place % 8)} 1`)
  // Passed as text, so that the import is resolved in the page. All exports of the module become
  // globals, which the next step needs.
  await page.evaluate(`import('/src/net/GNet.ts').then(net => Object.assign(globalThis, net))`)
  await page.evaluate(() => {
    for (const { pid } of GData.myShiMoDataPool.getUnEquippedShiMoList())
      GNet.sendMsg('ReqServitorEquip', { pid })
  })
}

async function closeWindow() {
  GView.removeUI('ShiMoPanel')
  await new Promise(resolve => setTimeout(resolve, 500))
}

async function openWindow() {
  GModule.openPanel('ShiMo', 'ShiMoPanel')
  await new Promise(resolve => setTimeout(resolve, 500))
}
