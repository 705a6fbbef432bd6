/*
 * Plays through limited events in a browser: it claims tasks, draws prizes, reaches a next round,
 * and shifts the server's clock until an event ends. Each test prepares its account with the
 * commands given to `enterGame`, and then acts through locators, which Playwright looks up again
 * at every use. The tests share one server, and the last one changes its time, so it sends
 * `servertime 0` after each pass.
 */
import type { Page } from 'playwright-core'
import { afterAll, expect, test } from 'vitest'
import { startTestServer } from '../server/testing'
import { open } from './browser'
import { openLine } from './line'
import { closeReward, enterGame, sendCommand } from './player'

// A server of its own, as this file starts and ends events.
const server = await startTestServer({ client: process.env.CLIENT ?? 'generated/test', taught: true })
afterAll(() => server.close())

const ui = (page: Page, name: string) => page.locator(`[data-ui="${name}"]`)
const icon = (page: Page, name: string) => ui(page, 'MainHUD/MainHUDPanel').getByText(name, { exact: true })
const reward = (page: Page) => ui(page, 'Common/RewardPanel')

test('tasks, packs and draws of an event: red points disappear, a double tap pays for one draw, and each prize appears once', async () => {
  // The page is opened through `line`, not at the server's own address, so that the test can hold
  // its traffic later.
  const line = await openLine(server.url)
  const page = await open(line.url)
  await enterGame(page, 'gambler', 'unlock', 'digevent', 'item 1 102 60', 'digprize 13')
  await icon(page, '勇者挖宝').click()
  const window = ui(page, 'ActDig/ActDigPanel')
  const tab = (name: string) => window.locator(`nav [name=${name}]`)
  const mark = (name: string) => tab(name).locator('[name=img_red]')
  await tab('btn_task').click()
  for (const [name, row] of [
    ['btn_task', '累计登录1天'],
    ['btn_gift', '勇者鼓励'],
  ] as const) {
    await tab(name).click()
    // The mark must be seen before the claim; otherwise the check that it is hidden afterwards
    // would prove nothing.
    await mark(name).waitFor()
    await window.locator('.row').filter({ hasText: row }).getByText('领 取').filter({ visible: true }).click()
    await closeReward(page)
    await mark(name).waitFor({ state: 'hidden' })
  }

  await tab('btn_lottery').click()
  const draw = window.locator('[name=btn_get]').getByText('抽 奖')
  const price = window.locator('[name=lbl_num]').filter({ visible: true })
  await line.hold(async () => {
    await draw.click()
    // `force` skips Playwright's checks, so the second tap is sent even if the button has been
    // covered or disabled by then.
    await draw.click({ force: true })
  })
  await window.locator('[name=ls_slot] > [data-c1="1"]').first().waitFor()
  await reward(page).getByText('20K').waitFor()
  await closeReward(page)
  // Of the 60 items from the start, one draw at a price of 5 leaves 55; two paid draws would leave
  // 50.
  expect(await price.innerText()).toBe('55/5')

  // He closes the window before the light has stopped.
  await window.getByText('10连抽').click()
  await draw.click()
  await window.locator('[name=ls_slot] > [data-c1="1"]').first().waitFor()
  await window.locator('header > .close').click()
  await closeReward(page)
  await icon(page, '勇者挖宝').click()
  await tab('btn_lottery').click()
  await draw.click()
  await ui(page, 'ActDig/ActDigTipsPanel').getByText('前 往').click()
  await window.getByText('累计登录2天').waitFor()
  // `isVisible` answers at once. The wait for the task's text comes first, which gives a repeated
  // reward some time to appear.
  expect(await reward(page).isVisible()).toBe(false)
})

test('the theme event continues with its next round, whose tasks lead to the feature', async () => {
  const page = await open(server.url)
  await enterGame(page, 'themed', 'unlock', 'theme 3', 'progress findTreasure 500')
  await icon(page, '限时庆典').click()
  const window = ui(page, 'ActivityCircle/ActCirclePanel')
  for (let left = 6; left > 0; left--) {
    const claims = window.getByText('领 取').filter({ visible: true })
    // The count is polled, as a row may change some time after its claim: 6, then 5, down to 1.
    await expect.poll(() => claims.count()).toBe(left)
    await claims.first().click()
    await closeReward(page)
  }
  await window.getByText('第2轮 / 共3轮').waitFor()
  await window.getByText('去寻宝').click()
  await ui(page, 'Treasure/TreasureMainPanel').waitFor()
})

test('when an event settles its ranks or ends, its window and the dialogs above it close', async () => {
  const page = await open(server.url)
  await enterGame(page, 'late', 'unlock', 'mineevent')
  const [window, crew] = [ui(page, 'ActShimo/ActShimoMainPanel'), ui(page, 'ActShimo/ActShimoSetPanel')]
  const meals = ui(page, 'ActDig/ActDigTipsPanel')
  for (const [days, word, dialog] of [
    [5.2, '活动正在结算', crew],
    [7, '活动已经结束', meals],
  ] as const) {
    await icon(page, '精灵矿场').click()
    await window.getByText('派 遣').first().click()
    // The second dialog is reached through the first one, so this pass goes one step deeper.
    if (dialog === meals) await crew.locator('[name=btn_confin]').click()
    await dialog.waitFor()
    // The wait starts before the command, so that a message that vanishes quickly isn't missed.
    const said = page.getByText(word).waitFor()
    // Whole seconds: 5.2 days add 449280 to the present time, 7 days add 604800.
    await sendCommand(page, `servertime ${Math.floor(Date.now() / 1000 + days * 24 * 3600)}`)
    await said
    for (const panel of [dialog, window]) await panel.waitFor({ state: 'hidden' })
    await sendCommand(page, 'servertime 0')
  }
})
