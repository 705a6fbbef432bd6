/*
 * Plays the events of a new server as one story: claim the gift of the first day, reach a target
 * and claim it, then move the time to the next day. The steps build on each other within a single
 * login, so their order matters.
 */
import { expect, test } from 'vitest'
import { open } from './browser'
import { closeReward, enterGame, sendCommand } from './player'

test('on a new server, the player claims the daily gift and a reached target, and midnight brings the next gift', async () => {
  const page = await open()
  await enterGame(page, 'beginner', 'level 9')
  await page.getByText('新服活动', { exact: true }).click()
  const window = page.locator('[data-ui="ActivityXFHD/ActivityXFHDPanel"]')
  const days = window.locator('[data-ui="ActivityXFHD/ActivityQiRiItem1Comp"]')
  // Days count from 1, rows from 0. The values seen here are 0 for a day to come, 2 for a gift
  // that can be claimed and 1 for a claimed one.
  const state = (day: number) => days.nth(day - 1).getAttribute('data-c1')
  await days.first().dblclick()
  await closeReward(page)
  expect([await state(1), await state(2)]).toEqual(['1', '0'])
  await window.locator('[name=btn_qiri] [name=img_red]').waitFor({ state: 'hidden' })

  await window.getByText('目标', { exact: true }).click()
  const first = window
    .locator('[data-ui="ActivityDaily/ActRechargeItemComp"]')
    .filter({ visible: true })
    .first()
  await first.getByText('角色升到10级').waitFor()
  await sendCommand(page, 'stage 11')
  await first.getByText('10').first().waitFor()
  await first.getByText('领 取').click()
  await closeReward(page)

  // The command gets whole seconds, while Date.now counts milliseconds: 1,000,000,500 ms become
  // 1,000,000 s, plus 86,400 for one day.
  const tomorrow = Math.floor(Date.now() / 1000) + 24 * 3600
  await sendCommand(page, `timemock ${tomorrow}`)
  await window.getByText('七天登录').click()
  await expect.poll(() => state(2)).toBe('2')
})
