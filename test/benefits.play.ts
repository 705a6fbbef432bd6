/*
 * Buys and claims the gift offers of the home screen in a real browser. The first test goes from
 * daily packs to new-player packs and on to offers triggered by a shortage, closing the reward
 * after each purchase because it covers the panel beneath. The second moves the game's clock
 * forward to bring the fairy, then claims her gift. Both run in the page against `GData` and
 * `GServer`, which exist only there.
 */
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { Shortage } from '../src/tables'
import { open } from './browser'
import type { GamePage } from './pages/game'
import { clickSeen, closeReward, enterGame, passTime } from './player'

declare const { GData, GServer }: GamePage

const panel = (page: Page, name: string) => page.locator(`[data-ui="ActivityDaily/${name}"]`)
/**
 * The label must match exactly, because `礼包` is also part of `新手礼包` and `限时礼包`.
 */
const icon = (page: Page, name: string) =>
  page.locator('[data-ui="MainHUD/MainHUDRUIconComp"]').filter({ has: page.getByText(name, { exact: true }) })

test('daily packs and new-player packs are sold; an offer after a shortage waits for the home screen', async () => {
  const page = await open('test/pages/game.html')
  await enterGame(page, 'giftee', 'level 10')
  await icon(page, '礼包').locator('.dot').waitFor()
  await icon(page, '礼包').click()
  await panel(page, 'ActGiftListPanel').locator('[name=btn_daily]').click()
  const daily = panel(page, 'ActDailyPanel')
  const pack = panel(page, 'ActDailyGiftComp').first()
  await pack.getByText('免 费').dblclick()
  await closeReward(page)
  await pack.getByText('限购 2/3').waitFor()
  await clickSeen(panel(page, 'ActDailyGiftComp').getByText('￥ 6.00'))
  await closeReward(page)
  // The purchase for 6.00 counts as today's recharge, so the reward on this tab can now be
  // claimed.
  await daily.getByText('今日充值', { exact: true }).click()
  await panel(page, 'ActRechargeItemComp').getByText('领 取').filter({ visible: true }).click()
  await closeReward(page)
  await daily.getByText('已领取').filter({ visible: true }).waitFor()
  await daily.locator('[name=btn_close]').click()
  await panel(page, 'ActGiftListPanel').locator('[name=btn_close]').click()
  await passTime(page, 400)

  await icon(page, '新手礼包').click()
  const next = panel(page, 'ActNewGiftPanel')
  await clickSeen(next.getByText('￥ 1.00'))
  await closeReward(page)
  // Buying the first pack brings up the next one in the same panel.
  await next.getByText('￥ 6.00').waitFor()

  // Reports a shortage directly, without using anything up. The event is passed as an argument
  // because the function runs in the page and can't see variables of the test.
  const runOutOf = (event: Shortage) =>
    page.evaluate(event => GData.myLimitGiftDataPool.sendTimelyGiftReq(event), event)
  await runOutOf(Shortage.DROP_STONES)
  // The icon shows that the offer has arrived. Only then does a count of 0 prove that it is
  // waiting rather than still on its way.
  await icon(page, '限时礼包').waitFor()
  const offer = panel(page, 'ActLimitPanel')
  expect(await offer.count()).toBe(0)
  // Closing the last panel returns to the home screen, where the offer opens by itself.
  await next.locator('[name=btn_close]').click()
  // The visible offer stays when another one arrives.
  await offer.locator('header').getByText('附灵救急').waitFor()
  await runOutOf(Shortage.STAR_SAND)
  // The second offer appears as another tab, while the header keeps the title of the first.
  const tab = offer.locator('[name=ls_tab]').getByText('星砂救急')
  await tab.waitFor()
  expect(await offer.locator('header').textContent()).toContain('附灵救急')
  await tab.click()
  await clickSeen(offer.getByText('￥ 6.00'), 2)
  await closeReward(page)
  await clickSeen(offer.getByText('￥ 12.00'))
  await closeReward(page)
  // Once both offers are bought, the panel closes by itself and its icon disappears.
  await offer.waitFor({ state: 'hidden' })
  expect(await icon(page, '限时礼包').count()).toBe(0)
})

test('after a pause, the fairy brings a gift for an ad, and leaves when the player has claimed it', async () => {
  const page = await open('test/pages/game.html')
  await enterGame(page, 'unhurried', 'level 10')
  const fairy = page.locator('[data-ui="MainHUD/MainHUDFairyComp"] [name=nd_fairy] > *')
  expect(await fairy.count()).toBe(0)
  // Moves the clock 300 ahead instead of waiting. The fairy was absent before, so her arrival
  // follows from this jump.
  await page.evaluate(() => {
    GServer.systemTime += 300
  })
  // Being attached is enough here, and `dispatchEvent` skips Playwright's checks that a target is
  // visible and at rest, which a real click would wait for.
  await fairy.waitFor({ state: 'attached' })
  await page.locator('[name=nd_fairy]').dispatchEvent('click')
  const gift = panel(page, 'ActAdGiftPanel')
  await gift.getByText('今日已领取 0/5').waitFor()
  await gift.getByText('领 取').dblclick()
  await closeReward(page)
  await gift.waitFor({ state: 'hidden' })
  expect(await fairy.count()).toBe(0)
})
