import { sendCommand } from '../../test/player'
import { enterRichGame, onLocalGame } from '../localGame'
import { asMissed, missedFrames } from '../measure'
import type { Measurement } from './index'

/** Counts missed frames while a single tap lets the wings grow by five steps a second. */
export const run = () =>
  onLocalGame(async (page): Promise<Measurement[]> => {
    await enterRichGame(page)
    // Starts at the last rank, where no result covers the window.
    for (const command of ['item 1 1 100000000', 'item 1 6 100000', 'wing 111'])
      await sendCommand(page, command)
    await page.locator('[data-ui="Common/RewardPanel"]').waitFor({ state: 'hidden' })
    await page.locator('[name=btn_lilian0]').click()
    await page.locator('[data-ui="Wing/WingPanel"] [name=btn_shengji]').click()
    await page.locator('[name=btn_yjsj]').click()
    await page.waitForTimeout(1000)
    return [asMissed('frames missed while wings grow by one key', await missedFrames(page))]
  })
