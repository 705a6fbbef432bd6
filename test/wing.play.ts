/*
 * Plays the wing screens in a browser: levelling by tap and automatically, new ranks, enchanting
 * and skins. Each test enters under its own player name, receives goods and wing levels through
 * commands, and compares the numbers on the page with what the steps should have cost. Locators
 * look an element up anew at each use, so one made before a change also reads the state after it.
 * A single read of a number therefore follows a wait or a poll that shows the change has arrived.
 */
import type { Page } from 'playwright-core'
import { expect, inject, test } from 'vitest'
import { open } from './browser'
import { openLine } from './line'
import type { GamePage } from './pages/game'
import { closeReward, comeBack, enterGame, sendCommand, tapBeside } from './player'

declare const { clock }: GamePage

const isSeen = { state: 'visible' } as const
const isGone = { state: 'hidden' } as const

/**
 * Binds the page once, so that a test can then ask for panels by their short names.
 */
const panelsOf = (page: Page) => (name: string) => page.locator(`[data-ui="Wing/${name}"]`)

/**
 * Starts where btn_lilian0 can be tapped and wings are unlocked. The level panel's locator is
 * returned without waiting for it, since clicks on it wait by themselves.
 */
async function openLevels(page: Page) {
  await page.locator('[name=btn_lilian0]').click()
  await panelsOf(page)('WingPanel').locator('[name=btn_shengji]').click()
  return panelsOf(page)('WingLevelPanel')
}

test('wings level up step by step, then automatically, and reach a new rank', async () => {
  const page = await open()
  const panel = panelsOf(page)
  await enterGame(page, 'fledgling', 'item 1 1 200000', 'item 1 6 300')
  await page.locator('[name=btn_lilian0]').click()
  // While wings are still locked, the tap only brings up a message with the number of main tasks
  // to go. The unlock follows after that.
  await page.getByText(/再完成\d+个主线任务/).waitFor(isSeen)
  await sendCommand(page, 'unlock', 'wing 1 32')
  // Read after the command has set the wings, so the comparison at the end starts from that state.
  const power = Number(await page.locator('[name=lbl_battle]').textContent())

  const levels = await openLevels(page)
  const stage = levels.locator('[name=nd_levelrank] [name=lbl_level]')
  const feathers = levels.locator('[name=nd_level] [name=nd_res1] [name=lbl_num]')
  // Each tap costs one feather of the 300 given: the first must show 299, the second 298. Waiting
  // for the count keeps the next tap from going out before the last one is answered, and lets the
  // loop condition read a settled level.
  for (let left = 299; (await stage.textContent()) !== '1阶2级'; left--) {
    await levels.locator('[name=btn_shengji]').click()
    await expect.poll(() => feathers.textContent()).toBe(String(left))
  }
  await sendCommand(page, 'wing 10 38')
  await levels.locator('[name=btn_yjsj]').click()
  // Phoenix feathers are missing: the automatic steps stop, and a window shows the sources.
  const source = page.locator('[data-ui="Common/GetPathPanel"]')
  await source.getByText('凤凰羽').first().waitFor(isSeen)
  // The button is back in view once the automatic steps have stopped.
  await levels.locator('[name=btn_yjsj]').waitFor(isSeen)
  await tapBeside(page, source)

  // Exactly eight are given, and the count must be 0 after the new rank. So the rank takes all
  // eight.
  await sendCommand(page, 'item 1 7 8')
  await closeReward(page, '8')
  await levels.getByText('升 阶').click()
  const preview = panel('WingRankUsePanel')
  await preview.getByText('2阶1级').waitFor(isSeen)
  await preview.locator('[name=btn_shengji]').click()
  await panel('WingRankSuccessPanel').getByText('2阶1级').waitFor(isSeen)
  await tapBeside(page, panel('WingRankSuccessPanel'))
  // Both the new level and the count can be read just once here, because the success panel has
  // already appeared.
  expect(await stage.textContent()).toBe('2阶1级')
  expect(await levels.locator('[name=nd_level] [name=nd_res2] [name=lbl_num]').textContent()).toBe('0')
  await levels.locator('[name=btn_close]').click()
  await levels.waitFor(isGone)
  expect(Number(await page.locator('[name=lbl_battle]').textContent())).toBeGreaterThan(power)
})

test('at the end of a rank, quick taps on a slow connection stop at the preview; automatic steps stop at the highest level', async () => {
  // The game is reached through a line that can be slowed down. This happens only after the login
  // and the commands, so that just the taps feel the delay.
  const line = await openLine(inject('game'))
  const page = await open(line.url)
  await enterGame(page, 'hasty flier', 'unlock', 'item 1 1 9000000', 'item 1 6 1000', 'item 1 7 500')
  const levels = await openLevels(page)
  const button = levels.locator('[name=btn_shengji]')
  await sendCommand(page, 'wing 10 39')
  await levels.getByText('39/40').waitFor(isSeen)
  line.slowDown(300)
  // The taps are made inside the page, 60 ms apart, so that several fall into the time before an
  // answer arrives. A click from the element itself also reaches a button that the preview covers,
  // where Playwright's own click would wait. The loop ends with the fifth tap after the preview
  // has become visible.
  await button.evaluate(async element => {
    // Some more taps after it has opened.
    for (let late = 0; late < 5; ) {
      if (document.querySelector('[data-ui="Wing/WingRankUsePanel"]')?.checkVisibility()) late++
      ;(element as HTMLElement).click()
      await new Promise(resolve => setTimeout(resolve, 60))
    }
  })
  const preview = panelsOf(page)('WingRankUsePanel')
  await preview.waitFor(isSeen)
  expect(await levels.locator('[name=nd_level] [name=nd_res2] [name=lbl_num]').textContent()).toBe('500')
  // Only 2 of the 1000 feathers are spent, and none of the 500 goods for the rank, however many
  // taps were made.
  expect(await levels.locator('[name=nd_level] [name=nd_res1] [name=lbl_num]').textContent()).toBe('998')
  await preview.locator('[name=btn_close]').click()
  await preview.waitFor(isGone)

  await sendCommand(page, 'wing 119 30')
  await levels.getByText('30/40').waitFor(isSeen)
  await levels.locator('[name=btn_yjsj]').click()
  await levels.getByText('翅膀已达到最高等级').waitFor(isSeen)
  const left = await levels.locator('[name=nd_level] [name=nd_res1] [name=lbl_num]').textContent()
  // Steps that went on after the message would lower the count during this second.
  await page.waitForTimeout(1000)
  expect(await levels.locator('[name=nd_level] [name=nd_res1] [name=lbl_num]').textContent()).toBe(left)
})

test('enchanting is unlocked late, repeats automatically, and stops when the player leaves the tab', async () => {
  const page = await open()
  const goods = ['item 1 1 900000', 'item 1 6 100', 'item 1 8 500']
  // Level 44 is one short of the level at which the tab opens.
  await enterGame(page, 'enchantress', 'level 44', 'unlock 6', ...goods)
  const levels = await openLevels(page)
  const tab = levels.locator('[name=tab_fuling]')
  await tab.click()
  await page.getByText(/45级/).first().waitFor(isSeen)
  // The level part is still shown, so the tap on the locked tab has not switched to it.
  await levels.locator('[name=nd_level]').waitFor(isSeen)

  await sendCommand(page, 'level 45')
  await tab.click()
  const enchanting = levels.locator('[name=nd_fuling]')
  const stones = enchanting.locator('[name=nd_res1] [name=lbl_num]')
  await enchanting.locator('[name=btn_fuling]').click()
  // One tap takes one of the 500 stones. The automatic steps then have to bring the count to 498
  // without another tap.
  await expect.poll(() => stones.textContent()).toBe('499')
  await enchanting.locator('[name=btn_yjfl]').click()
  await expect.poll(() => stones.textContent()).toBe('498')
  // No enchanting button is tapped again: with the automatic steps running, choosing the fourth
  // attribute must be enough to lift it from 1阶0级.
  await enchanting.locator('[name=nd_fulingattr4]').click()
  await expect
    .poll(() => enchanting.locator('[name=nd_fulingattr4] [name=lbl_level]').textContent())
    .not.toBe('1阶0级')
  await levels.locator('[name=tab_shengji]').click()
  // A step may still be on its way when the tab is left. Its answer gets 300 ms to arrive before
  // the count is read; after that, the count must stay the same. The text can be read although the
  // tab is hidden.
  await page.waitForTimeout(300)
  const left = await stones.textContent()
  await page.waitForTimeout(1500)
  await tab.click()
  expect(await stones.textContent()).toBe(left)
  await enchanting.locator('[name=btn_yjfl]').waitFor(isSeen)
})

test('after the phone has slept, automatic steps go on at their usual pace', async () => {
  const page = await open('test/pages/game.html')
  await enterGame(page, 'dreamer', 'unlock', 'item 1 1 9000000', 'item 1 6 1000', 'item 1 8 1000')
  const levels = await openLevels(page)
  // Each row names the tab, its part of the panel, the button for automatic steps, the count of
  // goods and the most that may be spent after the jump. Both counts start at 1000.
  for (const [tab, place, button, held, most] of [
    ['tab_shengji', 'nd_level', 'btn_yjsj', 'nd_res1', 10],
    ['tab_fuling', 'nd_fuling', 'btn_yjfl', 'nd_res1', 3],
  ] as const) {
    await levels.locator(`[name=${tab}]`).click()
    const part = levels.locator(`[name=${place}]`)
    const count = async () => Number(await part.locator(`[name=${held}] [name=lbl_num]`).textContent())
    await part.locator(`[name=${button}]`).click()
    // A count below 1000 proves that the automatic steps are running before the clock jumps.
    await expect.poll(count).toBeLessThan(1000)
    const before = await count()
    // The clock jumps far ahead while only about a second really passes. Steps made up for the
    // skipped time would spend more than the row's limit of 10 or 3, and spending nothing would
    // mean that the steps have stopped.
    await page.evaluate(() => clock.advance(600_000))
    await page.waitForTimeout(1000)
    const paid = before - (await count())
    expect(paid, place).toBeGreaterThan(0)
    expect(paid, place).toBeLessThanOrEqual(most)
  }
})

test('a skin is bought and worn, and kept after a new login', async () => {
  const page = await open()
  const panel = panelsOf(page)
  await enterGame(page, 'dandy', 'unlock')
  await page.locator('[name=btn_lilian0]').click()
  const skins = panel('WingChangeSkinPanel')
  const openSkins = () => panel('WingPanel').locator('[name=btn_genhuan]').click()
  await openSkins()
  await skins.locator('[data-ui="Common/IconWing"]').nth(1).click()
  await skins.getByText('晨光之翼').waitFor(isSeen)
  // Without the goods, the purchase is refused with a message. The same button works after the
  // command has given 600 of them.
  await skins.locator('[name=btn_get]').click()
  await page.getByText('所需道具不足').waitFor(isSeen)
  await sendCommand(page, 'item 1 2 600')
  await closeReward(page, '600')
  await skins.locator('[name=btn_get]').click()
  await page.getByText('购买成功').waitFor(isSeen)
  await skins.locator('[name=btn_use]').click()
  await page.getByText('翅膀外观已更换').waitFor(isSeen)
  // The window closes by itself once the skin is worn.
  await skins.waitFor(isGone)
  await panel('WingPanel').getByText('晨光之翼').waitFor(isSeen)

  // The name must show up again after the new login, without the skin being chosen a second time.
  await comeBack(page)
  await page.locator('[name=btn_lilian0]').click()
  await panel('WingPanel').getByText('晨光之翼').waitFor(isSeen)
})
