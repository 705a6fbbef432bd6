/*
 * Lets a player share the game, claims the reward for it, and checks the order of the tasks.
 */
import { expect, test } from 'vitest'
import { open } from './browser'
import { enterGame } from './player'

test('a player gets a reward for sharing the game, and the completed task moves to the end', async () => {
  const page = await open()
  await enterGame(page, 'sharer')
  await page.getByText('分享有礼').click()
  const rows = page.locator('[data-ui="FaceBook/FaceBookComp"]')
  const shared = rows.filter({ hasText: '分享游戏1次' })
  await shared.getByText('前 往').click()
  await shared.getByText('领 取').click()
  await page.locator('[data-ui="Common/RewardPanel"]').waitFor()
  // `rows.last()` goes by position, so this waits until a claimed task stands at the end.
  await rows.last().getByText('已领取').waitFor()
  expect(await rows.last().textContent()).toContain('分享游戏1次')
})
