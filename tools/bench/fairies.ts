/*
 * Measures the work of opening the fairies' screen and of one level-up there, each given in
 * relation to the work for a plain list on the same page. The player first gets 30 fairies and
 * goods through commands. The screen stays open after the last opening, and the level-ups rely on
 * that.
 */
import type { GModule as Modules } from '../../src/core/GModule'
import type { GView as View } from '../../src/core/GView'
import { sendCommand } from '../../test/player'
import { enterRichGame, onLocalGame } from '../localGame'
import { inPlainLists, least, watchWork } from '../measure'
import type { Measurement } from './index'

declare const GModule: typeof Modules
declare const GView: typeof View

const kinds = 16
const fairies = 30

/** Opens the fairies' screen with all places taken, and levels one of them up. */
export const run = () =>
  onLocalGame(async (page): Promise<Measurement[]> => {
    await enterRichGame(page, ['GModule', 'GView'])
    // Kinds run from 1 to 16 and then repeat: index 15 gives kind 16, and index 16 gives kind 1
    // again.
    for (let index = 0; index < fairies; index++) await sendCommand(page, `fairy ${1 + (index % kinds)} 1`)
    await sendCommand(page, 'item 1 18 1000')
    await page.locator('[data-ui="Common/RewardPanel"]').waitFor({ state: 'hidden' })
    const { workOf, plainList } = await watchWork(page)
    const open = () => page.evaluate(openScreen)
    // The first time loads the module.
    await open()
    const opening = await least(() => workOf(open))
    const growing = await least(() => workOf(() => page.evaluate(levelUp)))
    const plain = await least(plainList)
    return [
      inPlainLists('opening the fairies with 30 of them', opening, plain, 8),
      inPlainLists('a level-up there, with its effects', growing, plain, 6),
    ]
  })

/**
 * Runs inside the page, so it can use only what exists there. The old panel is removed first,
 * because each measured run has to build the screen anew.
 */
async function openScreen() {
  GView.removeUI('FairyMainPanel')
  await new Promise(resolve => setTimeout(resolve, 500))
  GModule.openPanel('Fairy', 'FairyMainPanel')
  await new Promise(resolve => setTimeout(resolve, 500))
}

async function levelUp() {
  GView.getUI('FairyMainPanel')!.baseui.getChild('btn_lvup')!.emit('tap', {})
  await new Promise(resolve => setTimeout(resolve, 500))
}
