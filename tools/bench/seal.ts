/*
 * Opens a panel of the game, lets it settle and counts the frames that the page misses on a
 * processor slowed four times.
 */
import type { GModule as Modules } from '../../src/core/GModule'
import { enterRichGame, onLocalGame } from '../localGame'
import { asMissed, missedFrames, watchWork } from '../measure'
import type { Measurement } from './index'

declare const GModule: typeof Modules

/** Measures a floor of the seal trial with the king, all of his minions and their chains. */
export const run = () =>
  onLocalGame(async (page): Promise<Measurement[]> => {
    await enterRichGame(page, ['GModule'])
    await page.evaluate(() => {
      GModule.openPanel('FYYW', 'FYYWMainPanel')
    })
    await page.locator('[data-ui="FYYW/FYYWMainPanel"]').waitFor()
    // The panel's element may exist before its content has arrived and come to rest, so its
    // appearance alone isn't enough.
    await page.waitForTimeout(4000)
    const { session } = await watchWork(page)
    // Comes after the panel has loaded, so that slow loading doesn't reach into the count.
    await session.send('Emulation.setCPUThrottlingRate', { rate: 4 })
    const missed = await missedFrames(page)
    return [asMissed('frames missed on a floor of the seal trial, processor slowed four times', missed)]
  })
