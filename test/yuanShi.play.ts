/*
 * Plays the stones' screen and its week card in a browser. Twelve stones are opened in two goes
 * until none are left, and the prize is claimed. The panel is then closed and opened again,
 * because the card depends on the number of visits, and the server's time is moved on a day to
 * reach the next gift.
 */
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { open } from './browser'
import { clickSeen, closeReward, enterGame, sendCommand } from './player'

const isSeen = { state: 'visible' } as const

async function openStones(page: Page) {
  await page.getByText('野外', { exact: true }).click()
  await page.getByText('原石', { exact: true }).first().click()
  const panel = page.locator('[data-ui="YuanShi/YuanShiPanel"]')
  await panel.waitFor()
  return panel
}

test('a player opens his first stones, claims the prize, and takes the daily free gift', async () => {
  const page = await open()
  // With this seed, no gem appears, which would open a window.
  await enterGame(page, 'miner', 'unlock', 'item 1 20 12', 'seed 2')
  const panel = await openStones(page)
  const kind = panel.locator('[name=btn_yuanshi0]')

  // Of 12 stones, the first tap opens ten. The button must then offer the remaining two, and after
  // those the panel says that there are none.
  await panel.getByText('打开10个原石').click()
  await closeReward(page)
  await kind.getByText('x2', { exact: true }).waitFor(isSeen)
  await panel.getByText('打开2个原石').click()
  await closeReward(page)
  await panel.getByText('没有可以打开的原石').waitFor(isSeen)
  await panel.getByText('领取奖励').click()
  await closeReward(page)
  await panel.locator('[name=btn_close]').click()

  // The week card opens by itself only once, on the second visit.
  const card = page.locator('[data-ui="YuanShi/YuanShiCardPanel"]')
  expect(await card.count()).toBe(0)
  await openStones(page)
  await card.waitFor()
  await card.getByText('点击领取').click()
  await closeReward(page)
  await card.getByText('明天再来').waitFor(isSeen)
  await card.locator('[name=btn_close]').click()
  // The red mark goes away once the day's gift is taken.
  await panel.locator('[name=btn_card] [name=img_red]').waitFor({ state: 'hidden' })
  await panel.locator('[name=btn_close]').click()

  await openStones(page)
  // Gives the card time to open before the test states that it stayed closed.
  await page.waitForTimeout(600)
  expect(await card.isVisible()).toBe(false)
  // The next day has a new gift.
  await sendCommand(page, `timemock ${Math.floor(Date.now() / 1000) + 86400}`)
  await panel.locator('[name=btn_card] [name=img_red]').waitFor(isSeen)
  await panel.locator('[name=btn_card]').click()
  await clickSeen(card.locator('[name=btn_buy]'))
  await closeReward(page)
  await card.getByText('第1日奖励').waitFor(isSeen)
  await card.locator('[name=btn_get]').click()
  await closeReward(page)
  await card.getByText('已领取').waitFor(isSeen)
})
