/*
 * Plays two events of the full game, digging in layers and drawing from boxes, with accounts that
 * server commands have prepared. `enter` opens the page through a line, so that a test can hold
 * messages back while the player clicks on. The light that runs before a reward is skipped by
 * advancing the page's `clock`. What the player pays is checked by his courage in the first test
 * and by the price on the button in the second.
 */
import type { Page } from 'playwright-core'
import { expect, inject, test } from 'vitest'
import { open } from './browser'
import { openLine } from './line'
import type { GamePage } from './pages/game'
import { closeReward, enterGame, sendCommand, watchFight } from './player'

declare const { clock, GData }: GamePage

const ui = (page: Page, name: string) => page.locator(`[data-ui="ActDig/${name}"]`)
const box = (page: Page, name: string) => page.locator(`[data-ui="ActForestBox/${name}"]`)
const icon = (page: Page, name: string) =>
  page.locator('[data-ui="MainHUD/MainHUDRUIconComp"]').filter({ hasText: name })
/**
 * Digs are paid with resource 28. The first test starts with 160 of it, from the command `item 1
 * 28 160`.
 */
const courage = (page: Page) => page.evaluate(() => GData.myUserInfoPool.getRes(28).count)

/** Advances the clock until the light has stopped. */
const passLight = (page: Page) =>
  page.evaluate(() => {
    for (let passed = 0; passed < 6000; passed += 50) clock.advance(50)
  })

/**
 * The given commands come after the level and the unlocking, which both tests need. The line is
 * returned too, for tests that hold messages.
 */
async function enter(account: string, ...commands: string[]) {
  const line = await openLine(inject('game'))
  const page = await open(`${line.url}test/pages/game.html`)
  await enterGame(page, account, 'level 30', 'unlock', ...commands)
  return { page, line }
}

test('each dig is paid once until the layer is empty; on another tab, the reward appears without the light', async () => {
  const { page, line } = await enter('digger', 'digevent', 'item 1 28 160', 'digboss 7')
  await icon(page, '勇者挖宝').click()
  // Layers are numbered from 1, but `nth` counts from 0.
  const layer = (number: number) => ui(page, 'ActDigDetialComp').nth(number - 1)
  const button = (number: number) => layer(number).locator('[name=btn_buy]')
  await button(1).waitFor()
  // While the line is held, no answer can arrive between the two clicks, so the page itself has to
  // ignore the second one.
  await line.hold(() => button(1).dblclick())
  await layer(1).locator('.pick').waitFor()
  // Leaves the tab while the light is running. The reward must then appear at once, so the clock
  // isn't advanced here.
  await ui(page, 'ActDigPanel').locator('[name=btn_lottery]').click()
  await closeReward(page)
  // One dig costs 20, so 160 becomes 140. If both clicks were paid, 120 would be left.
  expect(await courage(page)).toBe(140)
  await ui(page, 'ActDigPanel').locator('[name=btn_main]').click()
  // The first layer still has items, so the game asks before the player moves on. Cancelling must
  // cost nothing.
  await button(2).click()
  await page.getByText('离开后就拿不到了').waitFor()
  await page.locator('[data-ui="Common/CommonTip"] [name=btn_cancel]').click()
  expect(await courage(page)).toBe(140)
  // One of six items is already taken. The light runs for the digs with 5, 4, 3 and 2 items left,
  // but not for the last.
  for (let left = 5; left > 0; left--) {
    await button(1).click()
    // With a single item left, no light runs.
    if (left > 1) {
      await layer(1).locator('.pick').waitFor()
      await passLight(page)
    }
    await closeReward(page)
  }
  await button(1).click()
  await page.getByText('这一层已经挖空了').waitFor()

  // This dig wakes a boss, but the player has left before he can know.
  await line.hold(async () => {
    // The answer to this dig arrives when the panel is already closed. The reward and the fight
    // must appear all the same.
    await button(2).click()
    await ui(page, 'ActDigPanel').locator('[name=btn_close]').click()
  })
  await closeReward(page)
  await watchFight(page)
  const result = page.locator('[data-ui="MaoXian/MaoXianResultPanel"]')
  await result.locator('[name=nd_close]').click({ position: { x: 9, y: 9 } })
  await sendCommand(page, 'item 1 36 1')
  await closeReward(page)
})

test('the player fills four boxes himself; the first draw is free, and the next one costs a key', async () => {
  const { page } = await enter('wisher')
  // The dot on the icon announces the free draw. At the end of the test, it has to be gone.
  await icon(page, '森林宝盒').locator('.dot').waitFor()
  await icon(page, '森林宝盒').click()
  const draw = box(page, 'ActForestBoxPanel').locator('[name=btn_get]')
  await draw.click()
  await page.getByText('请先为自选宝盒选择奖励').waitFor()
  const waiting = box(page, 'ActForestBoxLotteryComp').getByText('点击选择').filter({ visible: true })
  for (let left = 4; left > 0; left--) {
    // The locator searches anew each time, so `first` is the next box without a reward. `force`
    // skips Playwright's check that the text can receive the click.
    await waiting.first().click({ force: true })
    await box(page, 'ActForestBoxSelectComp').nth(1).click()
    const choice = box(page, 'ActForestBoxSelectPanel')
    await choice.locator('[name=btn_confin]').click()
    await choice.waitFor({ state: 'hidden' })
    // Waits until the box is filled, with 3, 2, 1 and then 0 left. Otherwise the next turn could
    // click the same box again.
    await expect.poll(() => waiting.count()).toBe(left - 1)
  }
  // The second click must not start another draw, which would no longer be free.
  await draw.getByText('免费').dblclick()
  await passLight(page)
  await closeReward(page)
  await passLight(page)
  await draw.getByText('1', { exact: true }).click()
  await page.getByText('道具不足').waitFor()
  await box(page, 'ActForestBoxPanel').locator('[name=btn_close]').click()
  await icon(page, '森林宝盒').locator('.dot').waitFor({ state: 'hidden' })
})
