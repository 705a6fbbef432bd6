/*
 * Walks a prepared player through two reward screens and checks that impatient tapping claims
 * nothing twice. Commands given on entering supply the progress that the tasks and the journey
 * need, so the test itself only claims. A reward window follows each claim and has to be closed
 * before the next tap.
 */
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { open } from './browser'
import { closeReward, enterGame, tapBeside } from './player'

const ui = (page: Page, name: string) => page.locator(`[data-ui="${name}"]`)

test('three tasks and a double tap raise the knight by one rank; the journey gives a gift for each unlocked feature', async () => {
  const page = await open()
  await enterGame(page, 'page boy', 'unlock 3', 'level 14', 'progress summon 200', 'progress fightArena 8')
  await page.getByText('骑士称号', { exact: true }).click()
  const panel = ui(page, 'ActKnight/ActKnightPanel')
  await panel.locator('[name=nd_reward]').dblclick()
  await closeReward(page)
  await panel.getByText('已领取').waitFor()
  for (let task = 0; task < 3; task++) {
    // A claimed task loses its visible button, so the first one left belongs to the next task.
    await panel.getByText('领 取').filter({ visible: true }).first().click()
    await closeReward(page)
  }
  // Both taps together must give one rank, so the title checked below is the first one after the
  // start.
  await panel.locator('[name=btn_confirm]').dblclick()
  const result = ui(page, 'ActKnight/ActKnightUpPanel')
  await result.getByText('青铜骑士').waitFor()
  await tapBeside(page, result)
  expect(await panel.locator('[name=lbl_title]').innerText()).toBe('青铜骑士')
  await panel.getByText('进度 14/18').waitFor()
  await panel.locator('[name=btn_close]').click()

  await page.getByText('星环之路', { exact: true }).click()
  const stops = ui(page, 'ActZRZL/ActZRZLItemComp')
  await stops.first().waitFor()
  // The button has just appeared under the finger, so wait as a player would.
  await page.waitForTimeout(500)
  await stops.first().getByText('领 取').click()
  await closeReward(page)
  // Stops whose gift has been claimed move to the end.
  await expect.poll(() => stops.first().getAttribute('data-c1')).toBe('1')
})
