/*
 * Buys funds and a card and follows their payments by the amounts in the reward window. Each
 * reward is closed before the next step, and the expected amount goes to `closeReward`. The weekly
 * fund also depends on the date, which the second test moves with `timemock`.
 */
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { open } from './browser'
import { clickSeen, closeReward, enterGame, sendCommand } from './player'

const isSeen = { state: 'visible' } as const
const panel = (page: Page, name: string) => page.locator(`[data-ui="ActivityDaily/${name}"]`)
/**
 * Finds the whole icon by its label. The exact match keeps a longer label that contains the name
 * from being taken for it.
 */
const icon = (page: Page, name: string) =>
  page.locator('[data-ui="MainHUD/MainHUDRUIconComp"]').filter({ has: page.getByText(name, { exact: true }) })

test('a fund also pays for steps that were reached before its purchase, and a card pays its daily gift', async () => {
  const page = await open()
  await enterGame(page, 'investor', 'unlock', 'level 18')
  await icon(page, '礼包').click()
  await panel(page, 'ActGiftListPanel').locator('[name=btn_fund]').click()
  const fund = panel(page, 'ActFundPanel')
  const first = fund.locator('[data-ui="ActivityDaily/ActFundItemComp"]').first()
  await first.click()
  await closeReward(page, '5000')
  await first.getByText('已领取').waitFor(isSeen)
  await clickSeen(fund.locator('[name=btn_buy]'))
  await closeReward(page, '680')
  // The free part of this step, 5000, has been claimed already. After the purchase the same step
  // pays again, now 80.
  await first.dblclick()
  await closeReward(page, '80')
  await first.getByText('已领取').waitFor(isSeen)
  await fund.locator('[name=btn_close]').click()

  await panel(page, 'ActGiftListPanel').locator('[name=btn_card2]').click()
  const card = panel(page, 'ActCardPanel')
  await clickSeen(card.locator('[name=btn_card]'))
  await closeReward(page, '980')
  await card.getByText('永久激活').waitFor(isSeen)
  await card.locator('[name=btn_card]').click()
  await closeReward(page, '150')
  await card.getByText('已领取').waitFor(isSeen)
})

test('the weekly fund, bought on its third day, also pays for the first two', async () => {
  const page = await open()
  await enterGame(page, 'late investor', 'unlock')
  const day = 24 * 3600
  // Taken once, so that all later dates count from the same moment.
  const now = Math.floor(Date.now() / 1000)
  await sendCommand(page, `timemock ${now + 2 * day}`)
  await icon(page, '限时基金').click()
  const fund = panel(page, 'ActLimitFundPanel')
  await clickSeen(fund.locator('[name=btn_buy]'))
  await closeReward(page, '300')
  const days = fund.locator('[data-ui="ActivityDaily/ActLimitFundItemComp"]')
  // Two days after the start is the third day. A single tap on it collects all three, so three
  // rows are marked as claimed.
  await days.nth(2).click()
  await closeReward(page, '360')
  expect(await fund.getByText('已领取').filter({ visible: true }).count()).toBe(3)
  await fund.locator('[name=btn_close]').click()
  await sendCommand(page, `timemock ${now + 7 * day}`)
  // The icon is gone after seven days and back after fourteen, so the fund comes round again.
  await icon(page, '限时基金').waitFor({ state: 'detached' })
  await sendCommand(page, `timemock ${now + 14 * day}`)
  await icon(page, '限时基金').click()
  await fund.getByText('1400').waitFor(isSeen)
})
