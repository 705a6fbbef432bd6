/*
 * Plays through the arena in a real browser, from the first visit to fights, revenge, rewards and
 * the cross-server arena. Each test enters the game under its own account, with commands that
 * prepare the player, and then works through the panels by their `data-ui` names. A fight follows
 * a fixed path: challenge a rival, `watch` until the result shows, then `closeResult` before the
 * panel beneath is used again. Checks rely mostly on visible texts, and on the page's `GData`
 * where a number is needed.
 */
import type { Page } from 'playwright-core'
import { expect, inject, test } from 'vitest'
import { open } from './browser'
import { openLine } from './line'
import type { GamePage } from './pages/game'
import { closeReward, comeBack, enterGame, sendCommand, tapBeside, watchFight } from './player'

/**
 * Lives in the game page, so it is reachable only inside functions passed to `evaluate`.
 */
declare const { GData }: GamePage

const ui = (page: Page, name: string) => page.locator(`[data-ui="${name}"]`)
const main = (page: Page) => ui(page, 'JJC/JJCMainPanel')
const rivals = (page: Page) => ui(page, 'JJC/JJCBattlePanel')
const records = (page: Page) => ui(page, 'JJC/JJCRecordPanel')
const result = (page: Page) => ui(page, 'JJC/JJCResultPanel')

/**
 * `address` is put before the page's path, so a test can load the game through a line that it
 * controls.
 */
async function enter(account: string, commands: string[], address = '') {
  const page = await open(`${address}test/pages/game.html`)
  await enterGame(page, account, ...commands)
  return page
}

/**
 * Raises the player's attributes so far that the fights are won and their outcome doesn't depend
 * on chance.
 */
const strong = ['attr 1 1000000', 'attr 2 1000000', 'attr 4 1000000']

/**
 * The match must be exact: `竞技场` is also the end of `传奇竞技场`, the other arena.
 */
async function openArena(page: Page, name: string) {
  await ui(page, 'MainHUD/MainHUDPanel').locator('[name=btn_tiaozhan]').click()
  await page.getByText(name, { exact: true }).filter({ visible: true }).click()
}

async function watch(page: Page) {
  await watchFight(page)
  await result(page).waitFor()
}

const closeResult = (page: Page) => tapBeside(page, result(page))

const tickets = (page: Page) => page.evaluate(() => GData.myJJCDataPool.getChallengeTicketNum())

test('a new player is asked for his name, beats a rival and rises; a double tap starts only one fight', async () => {
  const line = await openLine(inject('game'))
  const page = await enter('gladiator', ['unlock', 'item 1 5 5', ...strong], line.url)
  await openArena(page, '竞技场')
  await ui(page, 'Setting/SettingRenamePanel').locator('[name=btn_ok]').click()
  await main(page).locator('[name=nd_player0]').getByText('天下第一').waitFor()
  const own = main(page).locator('[name=nd_my]')
  await own.getByText('积分:1000').waitFor()

  await main(page).locator('[name=btn_fight]').click()
  const challenge = rivals(page).locator('[name=btn_taozhan]').first()
  await challenge.waitFor()
  // Both taps fall within one hold of the line, which is why this page was opened through
  // `line.url`.
  await line.hold(async () => {
    await challenge.click()
    await challenge.click()
  })
  await watch(page)
  await result(page).getByText('胜 利').waitFor()
  // Read before the result closes, as the player's own row must show the same score later.
  const score = await result(page).locator('[name=nd_player1] [name=lbl_score]').innerText()
  await closeResult(page)
  // A second fight would have used another ticket and left fewer than 4.
  expect(await tickets(page)).toBe(4)
  await rivals(page).locator('[name=btn_close]').click()
  await own.getByText(score, { exact: true }).waitFor()

  // The player has kept his name and is not asked again.
  await comeBack(page)
  await openArena(page, '竞技场')
  await main(page).waitFor()
})

test('a defeated player sees the attack in his records, and can avenge it once', async () => {
  // Higher than all others, including those from an earlier attempt.
  const top = 9000 + 1000 * Number(process.env.AGAIN)
  // `AGAIN` must be set, or the score becomes NaN. With 1, Ann gets 10000 and Ben 10005, which
  // makes them neighbours, so that Ann can find Ben among her rivals.
  const ann = await enter('bully', ['unlock', 'item 1 5 5', 'item 1 1 2000', `arenascore ${top}`, ...strong])
  const ben = await enter('victim', ['unlock', 'item 1 5 5', `arenascore ${top + 5}`])
  // Passed as a string because `GModule` is not declared here; the page evaluates it without type
  // checks.
  await ben.evaluate("GModule.openPanel('JJC', 'JJCMainPanel')")
  // Opened before the attack, so the new record has to reach a panel that is already on screen.
  await main(ben).locator('[name=btn_record]').click()
  await records(ben).waitFor()
  // The order follows the pages: `names[0]` is Ann, the attacker, and `names[1]` is Ben.
  const names = await Promise.all([ann, ben].map(page => page.evaluate(() => GData.myUserInfoPool.name)))
  await ann.evaluate("GModule.openPanel('JJC', 'JJCMainPanel')")
  await main(ann).locator('[name=btn_fight]').click()
  await rivals(ann).locator('[name=btn_reflash]').click()
  // Picks Ben's row by his name, since his place in the list isn't fixed. The inner locator must
  // come from Ann's page, as Playwright doesn't mix pages.
  const row = rivals(ann)
    .locator('[data-ui="JJC/JJCPlayerBattleComp"]')
    .filter({ has: ann.getByText(names[1]!, { exact: true }) })
  await row.locator('[name=btn_taozhan]').click()
  await watch(ann)

  // Ben's records stay open.
  await records(ben).getByText(names[0]!).waitFor()
  // Ben grows strong only after the attack, or he would have won the defence. His values are 100
  // times Ann's, so the revenge succeeds.
  await sendCommand(ben, 'attr 1 100000000', 'attr 2 100000000')
  await records(ben).getByText('防守失败').waitFor()
  await records(ben).locator('[name=btn_taozhan]').click()
  await watch(ben)
  await result(ben).getByText('胜 利').waitFor()
  await closeResult(ben)
  await records(ben).getByText('已复仇').waitFor()
  // `isVisible` doesn't wait, so this check relies on the text awaited just before.
  expect(await records(ben).locator('[name=btn_taozhan]').isVisible()).toBe(false)
  await records(ben).locator('[name=btn_close]').click()
  // The won revenge puts Ben in the first place of the main panel.
  await main(ben).locator('[name=nd_player0]').getByText(names[1]!).waitFor()
})

test('a red point leads to the daily reward, which can be claimed once', async () => {
  const page = await enter('winner', ['unlock', 'arenaend 1'])
  await page.evaluate("GModule.openPanel('JJC', 'JJCMainPanel')")
  const button = main(page).locator('[name=btn_reward]')
  await button.locator('[name=img_red]').waitFor()
  await button.click()
  const rewards = ui(page, 'JJC/JJCRewardPanel')
  // The rank shown in the panel is compared with the one in the client's data, because it depends
  // on who else has played.
  const rank = await page.evaluate(() => GData.myJJCDataPool.getArenaRewardInofByType(1)!.rank)
  expect(await rewards.locator('[name=lbl_rank]').last().innerText()).toBe(String(rank))
  // The double click checks that a hasty second tap does no harm to the claim.
  await rewards.locator('[name=btn_get]').dblclick()
  await ui(page, 'Common/RewardPanel').waitFor()
  await rewards.getByText('已领取').waitFor()
  await button.locator('[name=img_red]').waitFor({ state: 'hidden' })
  await closeReward(page)
  await rewards.locator('[name=btn_meizhou]').click()
  await rewards.getByText('未上榜').waitFor()
})

test("the cross-server arena shows the players' home servers, and a sixth fight costs diamonds", async () => {
  const page = await enter('legend', ['unlock', ...strong])
  await openArena(page, '传奇竞技场')
  const home = ui(page, 'LegendaryJJC/LegendaryJJCPanel')
  // Two different server names prove that the list isn't limited to one server.
  await home.getByText('晨星').first().waitFor()
  await home.getByText('流萤').first().waitFor()
  await home.locator('[name=btn_fight]').click()
  // Counts down the free fights: 4/5 is shown after the first, 0/5 after the fifth.
  for (const left of [4, 3, 2, 1, 0]) {
    await rivals(page).locator('[name=btn_taozhan]').first().click()
    await watch(page)
    await closeResult(page)
    await rivals(page).getByText(`${left}/5`).waitFor()
  }
  // With 0/5 left, the challenge brings a message instead of a fight.
  await rivals(page).locator('[name=btn_taozhan]').first().click()
  await page.getByText('次数已用完').waitFor()
  // The counter itself offers another fight for 50 diamonds; confirming turns 0/5 into 1/5.
  await rivals(page).locator('[name=nd_count]').click()
  const question = ui(page, 'Common/CommonTip')
  await question.getByText('50钻石').waitFor()
  await question.locator('[name=btn_confirm]').click()
  await rivals(page).getByText('1/5').waitFor()
  // Empties the count in the page's own data, so the next confirmation leads to the ways to get
  // more instead of a purchase.
  await page.evaluate(() => {
    GData.myUserInfoPool.getRes(2).count = 0
  })
  await rivals(page).locator('[name=nd_count]').click()
  await question.locator('[name=btn_confirm]').click()
  await ui(page, 'Common/GetPathPanel').waitFor()
})
