/*
 * Enters the game, gets the hero what auto-hunt needs, starts it from the open treasure window and
 * counts missed frames on a slowed processor. The page does the preparation through the game's
 * globals, while this process only steers it and reads the result.
 */
import type { GData as Data } from '../../src/core/GData'
import type { GEvent as Events } from '../../src/core/GEvent'
import type { GModule as Modules } from '../../src/core/GModule'
import { sendCommand } from '../../test/player'
import { enterRichGame, onLocalGame } from '../localGame'
import { asMissed, missedFrames, watchWork } from '../measure'
import type { Measurement } from './index'

declare const GData: typeof Data
declare const GEvent: typeof Events
declare const GModule: typeof Modules

/** Row of the ad that allows auto-hunt for a while. */
const trial = 9

/** Counts the frames that a slow phone misses during auto-hunt. */
export const run = () =>
  onLocalGame(async (page): Promise<Measurement[]> => {
    await enterRichGame(page, ['GData', 'GEvent', 'GModule'])
    await sendCommand(page, 'item 1 51 99')
    // The function is sent to the page as source, so it can't see `trial` here and gets it as an
    // argument.
    await page.evaluate(async trial => {
      GData.myStoreDataPool.reqStoreBuy(0, 1, trial)
      GModule.openPanel('Treasure', 'TreasureMainPanel')
      // Opening isn't awaited, so the pause gives the window time to appear before the event is
      // sent.
      await new Promise(resolve => setTimeout(resolve, 3000))
      GEvent.dispatch('EVENT_TREASURE_AUTOFIND')
    }, trial)
    const { session } = await watchWork(page)
    // Slowed only now, so that the preparation runs at full speed.
    await session.send('Emulation.setCPUThrottlingRate', { rate: 4 })
    return [asMissed('frames missed during auto-hunt, processor slowed four times', await missedFrames(page))]
  })
