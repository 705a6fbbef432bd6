/*
 * Plays the trial with the seals: fights against four minions and a king on each floor, the events
 * that fallen minions leave behind, and the start of a new period. All tests share one server and
 * its clock, so `enterBy` sets the time anew at every login, and the last test is free to move it.
 * `goToFloor` is separate because a player who logs in again has to find the way once more.
 * Commands decide the strength, the floor and the events, which makes the course of a test
 * predictable.
 */
import type { Page } from 'playwright-core'
import { afterAll, expect, test } from 'vitest'
import { startTestServer } from '../server/testing'
import { open } from './browser'
import { openLine } from './line'
import type { GamePage } from './pages/game'
import { comeBack, enterGame, sendCommand, tapBeside, watchFight } from './player'

declare const { GData }: GamePage

/** A server of its own, as its clock is moved to another period. */
const server = await startTestServer({ client: process.env.CLIENT ?? 'generated/test', taught: true })
afterAll(() => server.close())

const ui = (page: Page, name: string) => page.locator(`[data-ui="FYYW/${name}"]`)
const floor = (page: Page) => ui(page, 'FYYWMainPanel')
/**
 * Joins the names of a place and its button: `monster1` and `fight` give `btn_fight` inside
 * `nd_monster1`. A minion's event has its button at the same place.
 */
const place = (page: Page, name: string, child: string) =>
  floor(page).locator(`[name=nd_${name}] [name=btn_${child}]`)
const reward = (page: Page) => page.locator('[data-ui="Common/RewardPanel"]')
const result = (page: Page) => page.locator('[data-ui="MaoXian/MaoXianResultPanel"]')
/**
 * The offset is written out, so the result does not depend on the time zone of the machine:
 * 2040-01-04T12:00 means 04:00 in UTC. `Date.parse` yields milliseconds, while the command takes
 * seconds.
 */
const time = (text: string) => `servertime ${Date.parse(`${text}+08:00`) / 1000}`
const strong = ['attr 1 20000000', 'attr 2 4000000']

async function enter(account: string, ...commands: string[]) {
  return enterBy(server.url, account, ...commands)
}

/**
 * Takes the address as a parameter, so that a player can also come through a line that delays the
 * requests.
 */
async function enterBy(url: string, account: string, ...commands: string[]) {
  const page = await open(`${url}test/pages/game.html`)
  // The time is set first, so the other commands already run in the intended period.
  await enterGame(page, account, time('2040-01-04T12:00'), 'unlock', ...commands)
  await goToFloor(page)
  return page
}

async function goToFloor(page: Page) {
  await page.locator('[data-ui="MainHUD/MainHUDPanel"] [name=btn_tiaozhan]').click()
  await page.getByText('封印魔王', { exact: true }).filter({ visible: true }).click()
  await floor(page).waitFor()
}

/**
 * For fights that are shown. Once skipping is turned on, the tests tap the button directly, as
 * there is nothing to watch.
 */
async function fight(page: Page, name: string) {
  await place(page, name, 'fight').click()
  await watchFight(page)
}

test('a player defeats the minions, loses against the king, grows stronger and goes on', async () => {
  // Enough for the minions, but not for the king.
  const page = await enter('knight', 'item 1 29 1', 'sealevent 1 1 1 1', 'attr 1 20000', 'attr 2 3000')
  await fight(page, 'monster1')
  await floor(page).getByText('1/4').waitFor()
  await floor(page).getByText('封印之力').click()
  await ui(page, 'FYYWAttrPanel').getByText('+1%').waitFor()
  await ui(page, 'FYYWAttrPanel').locator('[name=btn_close]').click()
  // On the first floor this brings only a message. The other tests use `seal 10` so that they may
  // skip.
  await floor(page).getByText('跳过战斗').click()
  await page.getByText('最高层数达到10层后可以跳过战斗').waitFor()

  // The charm defeats the second minion without a fight: the count goes from 1/4 to 2/4, and only
  // the third and the fourth are left for the loop.
  await floor(page).locator('[name=btn_chengmie]').click()
  const charm = ui(page, 'FYYWThunderPanel')
  await charm.locator('[data-ui="FYYW/IconMonsterComp"]').nth(1).click()
  await charm.getByText('使 用').click()
  await floor(page).getByText('2/4').waitFor()
  for (const name of ['monster3', 'monster4']) await fight(page, name)

  await fight(page, 'boss')
  await result(page).getByText('失 败').waitFor()
  // The lost fight leaves its result open, and that window has to go before the floor can be
  // tapped again.
  await tapBeside(page, result(page))
  await sendCommand(page, 'attr 2 4000000')
  await fight(page, 'boss')
  await floor(page).locator('[name=btn_next]').click()
  await reward(page).waitFor()
  await floor(page).locator('[name=lbl_level]').getByText('2').waitFor()
})

test('each event can be used once, even on a slow connection, and is still there after a new login', async () => {
  const line = await openLine(server.url)
  const page = await enterBy(line.url, 'guest', ...strong, 'seal 10', 'sealevent 5 2 3 4', 'item 1 10 200')
  // With skipping turned on, the tap settles the fight at once, and the button of the event shows
  // that the minion has fallen.
  const fell = async (name: string) => {
    await place(page, name, 'fight').click()
    await place(page, name, 'event').waitFor()
  }
  await floor(page).getByText('跳过战斗').click()
  await fell('monster1')
  await fell('monster2')
  // Entry 1 belongs to `monster1`, whose event asks this question below.
  const question = () => page.evaluate(() => GData.myFYYWDataPool.sealNowMonsterList[1]!.params[0]!)
  const asked = await question()
  await comeBack(page)
  await goToFloor(page)
  // A new login must not draw another question, or a player could choose one that suits him.
  expect(await question()).toBe(asked)
  await fell('monster3')
  await fell('monster4')

  // The wise man reacts at once, although the request for the chest is still pending.
  const right = await page.evaluate(id => GData.aaa.sDevilQuestionDataPool.getLine(id)!.right, asked)
  const quiz = ui(page, 'FYYWQuestionPanel')
  // While the callback runs, the requests stay pending. The chest's window must close and the quiz
  // must accept its answer without waiting for the server.
  await line.hold(async () => {
    await place(page, 'monster2', 'event').click()
    await ui(page, 'FYYWBoxPanel').getByText('打 开').click()
    await ui(page, 'FYYWBoxPanel').waitFor({ state: 'hidden' })
    await place(page, 'monster1', 'event').click()
    // The number of the right answer starts at 1, so 3 leads to the button C. The double click
    // tries to answer twice, although the event may count only once.
    await quiz.locator(`[name=btn_${'ABCD'[right - 1]}]`).dblclick()
    await quiz.getByText('恭喜您回答正确').waitFor()
  })
  // The second reward opens when the first one closes.
  await tapBeside(page, reward(page))
  for (const name of ['monster2', 'monster1']) await place(page, name, 'event').waitFor({ state: 'hidden' })
  // The remaining events run over a line that answers late but does answer.
  line.slowDown(200)

  await place(page, 'monster3', 'event').click()
  const dice = ui(page, 'FYYWGuessPanel')
  await dice.locator('[data-ui="FYYW/FYYWGuessIconComp"]').nth(2).getByText('下 注').click()
  const marks = () => page.evaluate(() => GData.myUserInfoPool.getRes(10).count)
  // Read after the bet and before the throw: from here on, a win adds 40 and a loss changes
  // nothing.
  const before = await marks()
  await dice.locator('[name=btn_big]').click()
  // The throw is left to chance, so the text that appears first decides. The other wait may run
  // out later; the race has its result by then and swallows that error.
  const isWon = await Promise.race([
    dice
      .getByText('猜中了！')
      .waitFor()
      .then(() => true),
    dice
      .getByText('没有猜中')
      .waitFor()
      .then(() => false),
  ])
  await dice.waitFor({ state: 'hidden' })
  // Only a win opens a reward window; waiting for one after a loss would never end well.
  if (isWon) await tapBeside(page, reward(page))
  expect(await marks()).toBe(before + (isWon ? 40 : 0))

  await place(page, 'monster4', 'event').click()
  const trader = ui(page, 'FYYWTraderPanel')
  await trader.locator('[data-ui="Common/IconItemStore"]').first().click()
  await page.locator('[data-ui="Store/StoreDetailPanel"] [name=btn_goumai]').click()
  await tapBeside(page, reward(page))
  await trader.locator('[name=btn_close]').click()
  // The trader leaves once something was bought and his window is closed.
  await place(page, 'monster4', 'event').waitFor({ state: 'hidden' })
  await floor(page).getByText('商店').click()
  expect(await ui(page, 'FYYWStorePanel').locator('[data-ui="Common/IconItemStore"]').count()).toBe(16)
})

test('when a new period begins, the open trial returns to its first floor', async () => {
  const page = await enter('veteran', ...strong, 'seal 10')
  await floor(page).getByText('跳过战斗').click()
  // The king comes last, after the four minions. Nothing is watched, as skipping is on.
  for (const name of ['monster1', 'monster2', 'monster3', 'monster4', 'boss'])
    await place(page, name, 'fight').click()
  await floor(page).locator('[name=btn_next]').waitFor()
  // The period changes while the floor is open, and the window has to follow without being opened
  // again.
  await sendCommand(page, time('2040-01-16T00:00'))
  // The match must be exact: otherwise the 1 would also be found in the 10 from before, and the
  // wait would end at once.
  await floor(page).locator('[name=lbl_level]').getByText('1', { exact: true }).waitFor()
  await floor(page).getByText('0/4').waitFor()
  const letters = await page.evaluate(() => GData.myMailDataPool.mails.map(({ mail_tid }) => mail_tid))
  // Exactly one such letter may arrive: the change of period must neither leave it out nor send it
  // twice.
  expect(letters.filter(id => id === 7)).toHaveLength(1)
})
