import type { GData as Data } from '../../src/core/GData'
import type { GEvent as Events } from '../../src/core/GEvent'
import type { GModule as Modules } from '../../src/core/GModule'
import { sendCommand } from '../../test/player'
import { enterRichGame, onLocalGame } from '../localGame'
import { asMissed, inPlainLists, least, missedFrames, watchWork } from '../measure'
import type { Measurement } from './index'

declare const GData: typeof Data
declare const GEvent: typeof Events
declare const GModule: typeof Modules

const servitors = 12
const seconds = 10

/** The home screen full of servitors, and a fight over it. */
export const run = () =>
  onLocalGame(async (page): Promise<Measurement[]> => {
    await enterRichGame(page, ['GData', 'GEvent', 'GModule'])
    for (let servitor = 1; servitor < servitors; servitor++) await sendCommand(page, 'servitor 5 10')
    await page.evaluate(servitors => {
      const pool = GData.myShiMoDataPool
      // A team has fewer places.
      pool.getEquippedShiMoList = () => pool.allShiMoInfo.slice(0, servitors)
      GEvent.dispatch('EVENT_SHIMO_EQUIPPED')
    }, servitors)
    await page.waitForTimeout(8000)
    const { workOf, plainList, session } = await watchWork(page)
    const work = await least(() => workOf(() => page.waitForTimeout(seconds * 1000)), 2)
    const plain = await least(plainList)

    await page.evaluate(`import('/src/features/adventure/MaoXianProxy.ts')
      .then(({ MaoXianProxy }) => MaoXianProxy.reqChallengeFight(1, 1))`)
    await page.locator('[data-ui="PvpFight/PvpFightPanel"]').waitFor()
    // Again and again, without its end.
    await page.evaluate(() => {
      setInterval(() => GModule.openPanel('PvpFight', 'PvpFightPanel'), 2500)
    })
    await session.send('Emulation.setCPUThrottlingRate', { rate: 4 })
    return [
      inPlainLists(`${servitors} servitors on the home screen, work a second`, work / seconds, plain, 4),
      asMissed(
        'frames missed by a fight over the home screen, processor slowed four times',
        await missedFrames(page),
      ),
    ]
  })
