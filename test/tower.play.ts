/*
 * Climbs a tower floor by floor and checks what is kept after a win, a loss, a reload and the end
 * of a week. Both tests share one server whose clock they set, so the later test uses the later
 * time. `enter` logs in, `goToTower` opens the tower's first window, and `watch` sees a fight
 * through to its result. Windows are checked by their texts, while trophies and slots are read
 * from the data in the page.
 */
import type { Page } from 'playwright-core'
import { afterAll, expect, test } from 'vitest'
import { startTestServer } from '../server/testing'
import { open } from './browser'
import type { GamePage } from './pages/game'
import { comeBack, enterGame, sendCommand, watchFight } from './player'

declare const { GData }: GamePage

/** A server of its own, as this file moves its clock to change the tower's week. */
const server = await startTestServer({ client: process.env.CLIENT ?? 'generated/test', taught: true })
afterAll(() => server.close())

const ui = (page: Page, name: string) => page.locator(`[data-ui="Wujin/${name}"]`)
const result = (page: Page) => page.locator('[data-ui="MaoXian/MaoXianResultPanel"]')
/**
 * `button(page, 'WujinPanel', 'start')` finds `[name=btn_start]` inside `Wujin/WujinPanel`.
 */
const button = (page: Page, panel: string, name: string) => ui(page, panel).locator(`[name=btn_${name}]`)
/**
 * The text is read as a time in UTC+8, whatever the time zone of the computer. `Date.parse` gives
 * milliseconds and the command takes seconds.
 */
const time = (text: string) => `servertime ${Date.parse(`${text}+08:00`) / 1000}`

async function enter(account: string, ...commands: string[]) {
  const page = await open(`${server.url}test/pages/game.html`)
  await enterGame(page, account, ...commands)
  return page
}

async function goToTower(page: Page) {
  await page.locator('[data-ui="MainHUD/MainHUDPanel"] [name=btn_tiaozhan]').click()
  await page.getByText('无尽之塔', { exact: true }).filter({ visible: true }).click()
  await ui(page, 'WujinPanel').waitFor()
}

/** Skips to the result of the fight, and closes it. */
async function watch(page: Page, text: string) {
  await watchFight(page)
  await result(page).getByText(text).waitFor()
  // Checked while the result is still open, as the choice may appear only once it has been closed.
  // `isVisible` looks at this moment without waiting.
  expect(await ui(page, 'WujinBootyPanel').isVisible(), 'the choice gives nothing away').toBe(false)
  await closeResult(page)
}

const closeResult = (page: Page) =>
  result(page)
    .locator('[name=nd_close]')
    .click({ position: { x: 9, y: 9 } })
/**
 * A list of ids, in the order of the offers. `held` also gives ids, so the two can be compared
 * directly.
 */
const offered = (page: Page) => page.evaluate(() => GData.myWujinDataPool.trophyChoiceList)
const held = (page: Page) => page.evaluate(() => GData.myWujinDataPool.selectedTrophy.map(({ id }) => id))

test('after a won floor, a choice of trophies waits, even after a reload; a lost floor can be retried', async () => {
  // Enough for the first floor, not for a high one.
  const strong = ['attr 1 20000', 'attr 2 4000', 'attempts 1']
  const page = await enter('climber', time('2040-01-04T12:00'), 'unlock', 'item 1 31 100', ...strong)
  await goToTower(page)
  await button(page, 'WujinPanel', 'start').click()
  await button(page, 'WujinMainPanel', 'start').click()
  await watch(page, '胜 利')
  const choice = ui(page, 'WujinBootyPanel')
  await choice.waitFor()
  // Remembered before the reload: coming back must not draw new trophies.
  const three = await offered(page)

  await comeBack(page)
  await goToTower(page)
  await button(page, 'WujinPanel', 'start').click()
  // After the reload the choice doesn't wait on screen; the player opens it from here.
  await ui(page, 'WujinMainPanel').getByText('选择战利品').click()
  expect(await offered(page)).toEqual(three)
  await choice.locator('[name=nd_select2]').click()
  await button(page, 'WujinBootyPanel', 'confin').click()
  // The second trophy was selected, which is index 1 in the list.
  await expect.poll(() => held(page)).toEqual([three[1]])

  // The fifth icon leads to the purchase of a slot, and one unlocked slot is the result.
  await ui(page, 'WujinMainPanel').locator('[data-ui="Wujin/WujinIconComp"]').nth(4).click()
  await button(page, 'WujinBuyPanel', 'confin').click()
  await expect.poll(() => page.evaluate(() => GData.myWujinDataPool.unlockedSlot)).toBe(1)

  // Far above what the attributes given at the start are enough for, so the next fight is lost.
  await sendCommand(page, 'tower 60')
  await button(page, 'WujinMainPanel', 'start').click()
  await watch(page, '失 败')
  // No attempt is left, so the tap only brings a notice. After one has been bought, the counter
  // reads 1/20.
  await button(page, 'WujinMainPanel', 'retery').click()
  await page.getByText('重试次数不足').waitFor()
  await ui(page, 'WujinMainPanel').getByLabel('购买重试次数').click()
  await button(page, 'WujinBuyPanel', 'confin').click()
  await ui(page, 'WujinMainPanel').getByText('1/20').waitFor()
})

test('floors that were won before can be passed quickly, and the end of the week ends every climb', async () => {
  // A Sunday evening, one hour before the tower's week ends.
  const page = await enter('runner', time('2040-01-08T23:00'), 'unlock', 'tower 2')
  await goToTower(page)
  await button(page, 'WujinPanel', 'start').click()
  // Ends the climb that the command has set up. The next one starts at the first floor, with two
  // floors that were won before.
  await button(page, 'WujinMainPanel', 'over').click()
  await button(page, 'WujinEndPanel', 'confin').click()
  await button(page, 'WujinPanel', 'start').click()
  for (const floor of [1, 2]) {
    await button(page, 'WujinMainPanel', 'quick').click()
    await result(page).getByText('这次没有奖励').waitFor()
    expect(await ui(page, 'WujinBootyPanel').isVisible()).toBe(false)
    await closeResult(page)
    // Leaves the choice without taking a trophy. The window must be gone before the next floor is
    // read.
    await button(page, 'WujinBootyPanel', 'cancel').click()
    await ui(page, 'WujinBootyPanel').waitFor({ state: 'hidden' })
    await ui(page, 'WujinMainPanel')
      .getByText(`第${floor + 1}层`)
      .waitFor()
  }
  // The climb is now at floor 3, which was never won, so it can't be passed quickly. The text
  // awaited in the loop makes sure that the screen is up to date.
  expect(await button(page, 'WujinMainPanel', 'quick').isVisible()).toBe(false)

  // Monday, midnight in UTC+8. The climb's window has to close without a tap, and the tower counts
  // down to its opening.
  await sendCommand(page, time('2040-01-09T00:00'))
  await ui(page, 'WujinMainPanel').waitFor({ state: 'hidden' })
  await ui(page, 'WujinPanel').getByText('距离开启').waitFor()
  // By ten o'clock the tower is open again. The climb starts at floor 1, although the last one had
  // reached floor 3.
  await sendCommand(page, time('2040-01-09T10:00'))
  await button(page, 'WujinPanel', 'start').click()
  await ui(page, 'WujinMainPanel').getByText('第1层').waitFor()
})
