/*
 * Buys things in the game's shop through a browser page and checks what the player receives, pays
 * and can still buy. `enterStore` logs in one account per test, opens the shop, and hands back the
 * page, the shop window and a finder for tiles. The tests then go by the visible texts on tiles
 * and dialogs. A purchase counts as done when its reward window has been closed, so limits, prices
 * and voucher counts are looked at after that.
 */
import type { Page } from 'playwright-core'
import { expect, inject, test } from 'vitest'
import { open } from './browser'
import { openLine } from './line'
import type { GamePage } from './pages/game'
import { clickSeen, closeReward, enterGame, passTime } from './player'

declare const { GData }: GamePage

const panel = (page: Page, name: string) => page.locator(`[data-ui="${name}"]`)
const reward = (page: Page) => panel(page, 'Common/RewardPanel')

async function enterStore(account: string, commands: string[] = [], address = '') {
  const page = await open(address)
  await enterGame(page, account, 'unlock', 'item 1 2 1000', ...commands)
  await page.locator('[name=btn_yewai]').click()
  // Playwright refuses to click when a locator fits several elements. `exact` leaves out longer
  // texts that contain these words, and the filter leaves out hidden copies.
  await page.getByText('商店', { exact: true }).filter({ visible: true }).click()
  const store = panel(page, 'Store/StorePanel')
  // The locator is looked up again at each use, so a tile is still found after the list has been
  // redrawn. `hasText` fits parts of a text: `tile('1500钻石')` also fits the tile `[今日7折] 1500钻石`,
  // and `first()` takes the one that comes first.
  const tile = (name: string) =>
    store.locator('[data-ui="Common/IconItemStore"]').filter({ hasText: name, visible: true }).first()
  return { page, store, tile }
}

test('items: the limit is kept, a double tap buys once, and sold-out items move to the end', async () => {
  const { page, store, tile } = await enterStore('shopper')
  // The shop has opened on its first page, as that has a free daily gift.
  await store.locator('[name=btn_daoju]').click()
  await tile('星砂').click()
  const dialog = panel(page, 'Store/StoreDetailPanel')
  await dialog.locator('[name=btn_jiashi]').click()
  expect(await dialog.locator('[name=lbl_shuliang]').innerText()).toBe('5')
  await page.getByText('已达到购买上限').waitFor()
  await dialog.locator('[name=btn_jianhao]').click()
  // One less than the limit of 5 is 4, and 4 × 50 gives the 200 of the reward. The tile must then
  // read 1/5, one left, which the next purchase takes for 50.
  await dialog.locator('[name=btn_goumai]').dblclick()
  await closeReward(page, '200')
  await tile('星砂').getByText('限购1/5').waitFor()
  await tile('星砂').click()
  await dialog.locator('[name=btn_goumai]').click()
  await closeReward(page, '50')
  // The order changes with the page, not while he is tapping.
  await store.getByText('每 日').click()
  await store.locator('[name=btn_daoju]').click()
  const daily = store.locator('[data-ui="Store/StroeDaoJuListComp"]').first()
  // `last()` matters here: being sold out isn't enough, the tile must also stand at the end of its
  // list.
  expect(await daily.locator('[data-ui="Common/IconItemStore"]').last().innerText()).toContain('已售罄')
})

test('offers are free, for ads with a pause between them, or for money with or without vouchers', async () => {
  // The provided address must end with a slash, as the path is simply appended.
  const address = `${inject('game')}test/pages/game.html`
  const { page, store, tile } = await enterStore('saver', ['item 1 999 3'], address)
  const dialog = panel(page, 'Common/DJJCostPanel')
  await store.getByText('每 日').click()
  await tile('每日礼物').click()
  await closeReward(page, '60')
  await tile('广告补给').click()
  await closeReward(page, '1')
  await tile('广告补给').click()
  await page.getByText('广告准备中，请稍后再试').waitFor()

  await tile('每日精选').click()
  await dialog.getByText('代金券 4 张').waitFor()
  await dialog.getByText('差额需支付 ￥ 2.00').waitFor()
  await dialog.locator('[name=btn_check]').click()
  // In this dialog btn_cancel doesn't stop the purchase. It goes on without vouchers, so a reward
  // follows and the count below is still 4.
  await clickSeen(dialog.locator('[name=btn_cancel]'), 2)
  await closeReward(page, '2')
  // He has chosen to keep his vouchers and not to be asked again.
  await clickSeen(tile('每日热卖'))
  await closeReward(page, '100')
  expect(await page.evaluate(() => GData.myUserInfoPool.getRes(999).count)).toBe(4)

  await store.getByText('钻 石').click()
  // While the discount lasts, the first tile that fits shows 89.00, about 70 % of 128.00. Once the
  // offer has been bought, the same locator finds the normal price.
  await tile('1500钻石').getByText('89.00').waitFor()
  await clickSeen(tile('[今日7折] 1500钻石'))
  await closeReward(page, '3000')
  await tile('1500钻石').getByText('128.00').waitFor()
})

test('on a slow connection, a double tap pays once', async () => {
  const line = await openLine(inject('game'))
  const { page, store, tile } = await enterStore('quick buyer', [], line.url)
  await store.getByText('钻 石').click()
  // Both taps fall inside the held period, 200 ms apart, so the second one comes before the reward
  // is looked for.
  await line.hold(async () => {
    await clickSeen(tile('60钻石'))
    await page.waitForTimeout(200)
    await tile('60钻石').click()
  })
  await closeReward(page, '120')
  // `isVisible` answers at once, without waiting. The second before it gives a reward from a
  // second payment time to show up.
  await page.waitForTimeout(1000)
  expect(await reward(page).isVisible()).toBe(false)
})

test("an item's source leads to the VIP levels, which are paid in steps and sped up with hourglasses", async () => {
  const address = `${inject('game')}test/pages/game.html`
  const { page, store, tile } = await enterStore('noble', ['item 1 16 2'], address)
  await store.locator('[name=btn_daoju]').click()
  await tile('召集令').click()
  await panel(page, 'Store/IconItemStoreDetail').locator('[name=nd_item]').click()
  const source = panel(page, 'Common/GetPathPanel').locator('.row').filter({ hasText: '特权' })
  await source.locator('[name=btn_go]').click()
  const vip = panel(page, 'Vip/VipPanel')
  for (let step = 1; step <= 6; step++) {
    // If both taps counted, the steps would run ahead of `step`, and the text awaited next, such
    // as 1/6, would be passed over.
    await vip.locator('[name=btn_buy]').dblclick({ delay: 50 })
    await vip.getByText(`${step}/6`).waitFor()
    // A double tap buys one step. After this pause, the next one counts.
    await passTime(page, 1000)
  }
  await vip.locator('[name=btn_levelup]').click()
  await passTime(page, 1000)
  await vip.locator('[name=btn_speedup]').click()
  const glasses = panel(page, 'Common/SpeedUpPanel')
  expect(await glasses.locator('.amount').innerText()).toContain('2/2')
  await glasses.locator('[name=btn_confirm]').dblclick()
  await vip.getByText('当前特权 1 级').waitFor()
  await vip.locator('[data-ui="Vip/VipDescComp"][data-c1="1"]').getByText('生命增加').waitFor()
})
