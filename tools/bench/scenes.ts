/*
 * Measures two loads in one game: first the work of a home screen with a full team, at full
 * processor speed, then the frames missed during a fight opened over it. The order matters, as the
 * fight and the slowed processor would distort the first figure.
 */
import type { GModule as Modules } from '../../src/core/GModule'
import { enterRichGame, onLocalGame } from '../localGame'
import { asMissed, inPlainLists, least, missedFrames, watchWork } from '../measure'
import type { Measurement } from './index'
import { fillTeam, places } from './servitors'

declare const GModule: typeof Modules

const seconds = 10

/** Measures the home screen full of servitors, and a fight over it. */
export const run = () =>
  onLocalGame(async (page): Promise<Measurement[]> => {
    await enterRichGame(page, ['GData', 'GModule'])
    await fillTeam(page)
    await page.waitForTimeout(8000)
    const { workOf, plainList, session } = await watchWork(page)
    // Work is summed over ten seconds and divided by them below, so 500 ms of work would count as
    // 50 a second.
    const work = await least(() => workOf(() => page.waitForTimeout(seconds * 1000)), 2)
    const plain = await least(plainList)

    await page.evaluate(`import('/src/features/adventure/MaoXianProxy.ts')
      .then(({ MaoXianProxy }) => MaoXianProxy.reqChallengeFight(1, 1))`)
    await page.locator('[data-ui="PvpFight/PvpFightPanel"]').waitFor()
    // Restarts the fight before it can end.
    await page.evaluate(() => {
      // The timer is never cleared and keeps reopening the panel while frames are counted.
      setInterval(() => GModule.openPanel('PvpFight', 'PvpFightPanel'), 2500)
    })
    await session.send('Emulation.setCPUThrottlingRate', { rate: 4 })
    return [
      inPlainLists(`${places} servitors on the home screen, work a second`, work / seconds, plain, 4),
      asMissed(
        'frames missed by a fight over the home screen, processor slowed four times',
        await missedFrames(page),
      ),
    ]
  })
