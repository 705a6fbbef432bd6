import { sendCommand } from '../../test/player'
import { enterRichGame, onLocalGame } from '../localGame'
import { asMissed, missedFrames } from '../measure'
import type { Measurement } from './index'

const team = 12
/** A weaker hero gains a level with every few sales, and the celebration costs more frames than the summons. */
const level = 80

/** Puts all of the player's servitors into the team, which stands before the magic circle. */
const fillTeam = `import('/src/features/shiMo/ShiMoProxy.ts').then(({ ShiMoProxy }) => {
  for (const { pid } of GData.myShiMoDataPool.getUnEquippedShiMoList()) ShiMoProxy.reqServitorEquip(pid)
})`

/** No piece reaches this quality, so auto-summon never halts. */
const startAutoSummon = `import('/src/features/moFaZhen/autoSummonSetting.ts').then(({ saveSetting }) => {
  saveSetting({ equip_quality: 99, summonnum: 10 })
  GEvent.dispatch('EVENT_MOFAZHEN_SUMMONTIME')
})`

/** Measures the magic circle with a full team, first at rest and then during endless auto-summon. */
export const run = () =>
  onLocalGame(async (page): Promise<Measurement[]> => {
    await enterRichGame(page, ['GData', 'GEvent'])
    for (const command of [`level ${level}`, 'circle 30', 'dress 5', 'item 1 4 100000'])
      await sendCommand(page, command)
    for (let servitor = 1; servitor < team; servitor++) await sendCommand(page, 'servitor 3 1')
    await page.evaluate(fillTeam)
    await page.waitForTimeout(2000)
    const atRest = await missedFrames(page)
    await page.evaluate(startAutoSummon)
    return [
      asMissed('frames missed at home with twelve servitors', atRest),
      asMissed('the same while ten pieces at a time are summoned and sold', await missedFrames(page)),
    ]
  })
