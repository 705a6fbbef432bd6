/*
 * Plays fights in a browser and compares what the screen shows with the game's own data. The page
 * is `test/pages/game.html`, whose globals let a test read that data and drive the clock itself:
 * `watch` steps through a fight far faster than it would play, and can stop at a given round. The
 * tests start a fight by a button or a command, wait for its panel, advance the clock, and then
 * wait for the result. Other cases break the loading or the connection on purpose.
 */
import type { Page } from 'playwright-core'
import { expect, inject, test } from 'vitest'
import { open } from './browser'
import { openLine } from './line'
import type { GamePage } from './pages/game'
import { clickSeen, enterGame, sendCommand } from './player'

/**
 * Types only: these names exist in the browser, so they may be used just inside functions that are
 * handed to the page, such as those of `evaluate`.
 */
declare const { clock, GData, GEvent, GView }: GamePage

const ui = (page: Page, name: string) => page.locator(`[data-ui="${name}"]`)
const fight = (page: Page) => ui(page, 'PvpFight/PvpFightPanel')
const result = (page: Page) => ui(page, 'MaoXian/MaoXianResultPanel')

async function enter(account: string, ...commands: string[]) {
  const page = await open('test/pages/game.html')
  await enterGame(page, account, ...commands)
  return page
}

/** Advances the clock of a fight in steps of one frame, until the round shows the text `until`. */
const watch = (page: Page, milliseconds: number, until = '') =>
  page.evaluate(
    ([milliseconds, until]) => {
      const round = () => document.querySelector('[data-ui="PvpFight/PvpFightPanel"] [name=lbl_round]')
      // The whole loop runs in the page in one go. It ends early when the round's label equals
      // `until`; an empty `until` runs the full time. A time that isn't a multiple of 16 is
      // rounded up: 3000 gives 188 steps, or 3008 ms.
      for (let passed = 0; passed < milliseconds && (!until || round()?.textContent !== until); passed += 16)
        clock.advance(16)
    },
    [milliseconds, until] as const,
  )

/**
 * Clicks near the corner of the element, as Playwright would otherwise aim at its centre.
 */
const closeResult = (page: Page) =>
  result(page)
    .locator('[name=nd_close]')
    .click({ position: { x: 9, y: 9 } })

test('a new player wins the first stage, and gets exactly what the result shows', async () => {
  const page = await enter('adventurer', 'unlock')
  // Reads the amount from the game's data and not from a label, so the comparison with the result
  // is exact.
  const gold = () => page.evaluate(() => GData.myUserInfoPool.getRes(1).count)
  const before = await gold()
  await ui(page, 'MainHUD/MainHUDPanel').locator('[name=btn_maoxian]').click()
  const panel = ui(page, 'MaoXian/MaoXianPanel')
  await panel.getByText('冒险挑战1-1').waitFor()
  // A hurried double tap starts only one fight.
  await panel.locator('[name=btn_tiaozhan]').dblclick({ delay: 50 })
  await fight(page).waitFor()
  // The damage must be readable with reduced motion too.
  const seen = await page.evaluate(() => {
    // The steps and the reading share one call, so the opacity is taken right at the step where
    // the first number is found. If no number appears within 30 seconds of game time, the result
    // is undefined and the check below fails.
    for (let passed = 0; passed < 30_000; passed += 16) {
      clock.advance(16)
      const number = document.querySelector('[data-ui="PvpFight/DamageNormal"] > *')
      if (number) return getComputedStyle(number).opacity
    }
  })
  expect(seen).toBe('1')
  await watch(page, 60_000)
  await result(page).getByText('胜 利').waitFor()
  const items = await page.evaluate(() => GData.myUserInfoPool.fightInfo!.result!.items)
  // The gain must equal the entry with id 1 among the result's items; a reward that was paid twice
  // would show up here.
  expect((await gold()) - before).toBe(items.find(({ id }) => id === 1)!.num)
  // From here on, purchases are shown at once.
  await result(page).getByText('额外').filter({ visible: true }).click()
  await clickSeen(ui(page, 'MaoXian/MaoXianShiMoRewardPanel').locator('[name=btn_buy]'))
  await ui(page, 'Common/RewardPanel').getByText('60', { exact: true }).waitFor()
  await panel.getByText('冒险挑战1-2').waitFor()
  expect(await panel.locator('[name=btn_linqu]').isVisible()).toBe(false)
})

test("if a fight can't load, its result appears, and nothing reveals it before", async () => {
  const page = await enter('blind', 'unlock')
  const stage = ui(page, 'MaoXian/MaoXianPanel').locator('[name=lbl_stage]')
  const gold = ui(page, 'MainHUD/PlayerHead').locator('[name=nd_res1] [name=lbl_num]')
  const shown = async () => [await stage.textContent(), await gold.textContent()]
  // The handler below reads this when the fight's file is requested, so it must be filled before
  // the button is clicked.
  let before: unknown
  await page.route('**/ui/PvpFight.html', async route => {
    // Holds the file back until the outcome of the fight has reached the page. From then on the
    // stage and the gold could give it away, so the labels are compared at this moment, and then
    // the loading is made to fail.
    await page.waitForFunction(() => GData.myUserInfoPool.fightInfo)
    expect(await shown()).toEqual(before)
    await route.abort()
  })
  await ui(page, 'MainHUD/MainHUDPanel').locator('[name=btn_maoxian]').click()
  await stage.getByText('1-1').waitFor()
  before = await shown()
  await ui(page, 'MaoXian/MaoXianPanel').locator('[name=btn_tiaozhan]').click()
  await result(page).getByText('胜 利').waitFor()
  await stage.getByText('1-2').waitFor()
  // Compares with the gold from before the fight, and polls, as the label may change later than
  // the stage.
  await expect.poll(() => gold.textContent()).not.toBe((before as string[])[1])
  await closeResult(page)
  // From here on, new items are shown at once.
  await sendCommand(page, 'item 1 2 77')
  await ui(page, 'Common/RewardPanel').getByText('77').waitFor()
})

test('a skipped fight ends once and at once, and the next one plays at its normal speed', async () => {
  // Both fights last for all rounds.
  const page = await enter('quick fighter', 'unlock', 'attr 1 1000000', 'attr 2 -400')
  // Installs the recorders before the first fight, so that no event is missed.
  await page.evaluate(() => {
    const results: number[] = []
    /** Milliseconds that each fight needs for its first round. */
    const paces: number[] = []
    // Zero means that no first round is being timed. The start of a fight sets it, and reaching
    // the second round clears it, so a fight adds one pace at most.
    let start = 0
    GEvent.on('EVENT_MAOXIAN_FIGHT', null, () => {
      start = clock.now
    })
    GEvent.on('EVENT_MAOXIAN_FIGHT_RESULT', null, () =>
      results.push(GData.myUserInfoPool.fightInfo!.battle_id),
    )
    clock.add(() => {
      const round = document.querySelector('[data-ui="PvpFight/PvpFightPanel"] [name=lbl_round]')
      if (!start || round?.textContent !== '第2回合') return
      paces.push(clock.now - start)
      start = 0
    })
    // Puts both lists on `window`, where later calls can read them by name.
    Object.assign(window, { results, paces })
  })
  // A string is evaluated as an expression in the page, so the name needs no declaration here.
  const results = () => page.evaluate('results')
  const skip = fight(page).locator('[name=btn_close]')
  await sendCommand(page, 'fight 1050')
  await fight(page).waitFor()
  await watch(page, 60_000, '第4回合')
  // The button to skip is still hidden in round 4; one round later it can be clicked.
  expect(await skip.isVisible()).toBe(false)
  await watch(page, 60_000, '第5回合')
  await skip.click()
  await result(page).getByText('失 败').waitFor()
  expect(await results()).toEqual([1050])
  await closeResult(page)

  await sendCommand(page, 'fight 1060')
  await fight(page).waitFor()
  await watch(page, 60_000, '第5回合')
  // The second fight has run for several rounds by now, so a late second result of the first one
  // would be in the list.
  expect(await results()).toEqual([1050])
  await skip.click()
  await result(page).getByText('失 败').waitFor()
  // Lets three more seconds of game time pass, so that a second end of the skipped fight would be
  // recorded before the list is read.
  await watch(page, 3000)
  expect(await results()).toEqual([1050, 1060])
  // At least a second. It would be shorter if steps of the first fight were still running.
  for (const pace of (await page.evaluate('paces')) as number[]) expect(pace).toBeGreaterThan(1000)
})

test('a beaten boss can be swept for free once, and then for diamonds', async () => {
  const page = await enter('sweeper', 'unlock', 'level 5', 'attr 1 100000', 'attr 2 100000')
  await ui(page, 'MainHUD/MainHUDPanel').locator('[name=btn_tiaozhan]').click()
  await page.getByText('野外首领').click()
  const bosses = ui(page, 'MaoXian/MaoXianBossItem')
  await bosses.first().locator('[name=btn_tiaozhan]').click()
  await fight(page).waitFor()
  await watch(page, 60_000)
  await closeResult(page)
  await bosses.first().locator('[name=btn_saodang]').click()
  const sweep = ui(page, 'MaoXian/MaoXianBossSaoDangPanel')
  await sweep.getByText('免 费').waitFor()
  await sweep.locator('[name=btn_saodang]').click()
  await result(page).getByText('胜 利').waitFor()
  await closeResult(page)
  // The free sweep is used up, so the same dialog now names a price of 20.
  await sweep.locator('[name=nd_cost]').getByText('20').waitFor()
})

test("a rune describes itself during a fight, a dragon's meter counts the damage, and an open menu closes with its screen", async () => {
  const page = await enter('dragon hunter', 'unlock', 'level 40', 'attr 1 100000', 'attr 2 3000')
  const home = ui(page, 'MainHUD/MainHUDPanel')
  // Opens the menu before the fight starts above it; the last two checks expect it to be closed
  // after the fight.
  await home.locator('[name=btn_yewai]').click()
  await sendCommand(page, 'fight 301')
  await fight(page).waitFor()
  const stage = () => fight(page).locator('[name=nd_unit1] [name=lbl_status]').textContent()
  // The meter starts at 1 and must have risen by round 4, which ties it to the damage dealt in
  // between.
  expect(await stage()).toBe('1')
  await watch(page, 60_000, '第4回合')
  expect(Number(await stage())).toBeGreaterThan(1)
  await fight(page).locator('[name=nd_left2]').click()
  const tip = fight(page).locator('[name=nd_tips]')
  await tip.getByText('LV.10').waitFor()
  await page.mouse.click(375, 300)
  await tip.waitFor({ state: 'hidden' })
  // Opens the description again and leaves it open, so the fight also has to end properly with it
  // on the screen.
  await fight(page).locator('[name=nd_left2]').click()
  await tip.waitFor()
  await watch(page, 90_000)
  // Nobody defeats the dragon, so the title is neutral.
  await result(page).getByText('挑战结束').waitFor()
  await closeResult(page)
  await result(page).waitFor({ state: 'hidden' })
  expect(await home.locator('[name=nd_entry]').getByText('邮件').isVisible()).toBe(false)
  expect(await page.evaluate(() => GView.isMenuOpen)).toBe(false)
})

test('a fight whose request was lost with the connection can be started again, and counts once', async () => {
  // The page reaches the server through `line`, which lets the test lose, delay and restore its
  // messages.
  const line = await openLine(inject('game'))
  const page = await open(`${line.url}test/pages/game.html`)
  await enterGame(page, 'tunnel', 'unlock')
  await ui(page, 'MainHUD/MainHUDPanel').locator('[name=btn_maoxian]').click()
  const panel = ui(page, 'MaoXian/MaoXianPanel')
  const button = panel.locator('[name=btn_tiaozhan]')
  // The panel's files load over the same line.
  await button.waitFor()
  line.silence()
  // This tap falls into the silence, so its request is the one that gets lost.
  await button.click()
  await line.reconnect(page)
  line.slowDown(400)
  // The delay of 150 ms sets the two taps apart, so the second one isn't part of the same instant.
  await button.dblclick({ delay: 150 })
  await fight(page).waitFor()
  // The connection breaks during the fight, but the result has already arrived.
  line.restore()
  await watch(page, 60_000)
  await result(page).getByText('胜 利').waitFor()
  // One victory leads from stage 1 to stage 2. After ten more seconds of game time it must still
  // be 2; a fight that counted twice would give 3.
  await expect.poll(() => page.evaluate(() => GData.myUserInfoPool.stageId)).toBe(2)
  await watch(page, 10_000)
  expect(await page.evaluate(() => GData.myUserInfoPool.stageId)).toBe(2)
})
