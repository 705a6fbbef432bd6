/*
 * Plays the summoning circle in a real browser: pieces are summoned, worn and sold, the circle is
 * raised, and auto-summon runs until it has to stop. A test opens a page, enters the game under a
 * name of its own with commands that set up its situation, then acts through locators and reads
 * the result from the screen. Tests about a bad connection call openLine first and load the page
 * from the address of that line. Those that need the game clock or its data load
 * test/pages/game.html, where these objects are on window.
 */
import type { Page } from 'playwright-core'
import { expect, inject, test } from 'vitest'
import { open } from './browser'
import { openLine } from './line'
import type { GamePage } from './pages/game'
import { comeBack, enterGame, passTime, sendCommand, tapUntil } from './player'

/**
 * These exist in the browser page and not in the test process, so they work just inside callbacks
 * for evaluate and evaluateHandle.
 */
declare const { clock, GData, GEvent }: GamePage

const home = (page: Page, name: string) => page.locator(`[data-ui="MainHUD/MainHUDPanel"] [name=${name}]`)
const panel = (page: Page, name: string) => page.locator(`[data-ui="MoFaZhen/${name}"]`)
const dialog = (page: Page) => panel(page, 'MoFaZhenEquipGetPanel')
/**
 * The title has to be plain digits: an empty one would count as 0, and one with a unit would give
 * NaN.
 */
const sand = async (page: Page) =>
  Number(await home(page, 'btn_zhaohuan').locator('[name=title]').textContent())
const levelIn = (page: Page, slot: number) => home(page, `nd_equip${slot}`).locator('[name=lbl_lv]')

/**
 * Clicks a fixed point, counted from the top left corner of the element, instead of its middle.
 */
const tapCircle = (page: Page) => page.locator('[name=nd_dianji]').click({ position: { x: 60, y: 114 } })

test("a tap on the circle summons a piece, which waits for the player's decision even after a reload", async () => {
  const page = await open()
  await enterGame(page, 'summoner', 'seed 8')
  // The first piece is a belt, and the hero has none yet.
  const before = await sand(page)
  await tapCircle(page)
  await dialog(page).waitFor()
  expect(await sand(page)).toBe(before - 1)
  // A function, as the name has to be read anew after the reload.
  const name = () => dialog(page).locator('[name=nd_new] [name=lbl_name]').textContent()
  const offered = await name()
  await comeBack(page)
  await dialog(page).waitFor()
  expect(await name()).toBe(offered)
  await dialog(page).locator('[name=btn_confirm]').click()
  await dialog(page).waitFor({ state: 'hidden' })
  await tapCircle(page)
  await dialog(page).waitFor()
  // Two taps cost two in all, so showing the waiting piece again after the reload was free.
  expect(await sand(page)).toBe(before - 2)
})

test('a replaced piece is sold or offered next, and a doubtful choice needs a confirmation', async () => {
  const page = await open()
  await enterGame(page, 'trader')
  const gold = () => home(page, 'nd_playerhead').locator('[name=nd_res1] [name=lbl_num]').textContent()
  const wear = dialog(page).locator('[name=btn_confirm]')
  const question = page.locator('[data-ui="Common/CommonTip"]')

  await sendCommand(page, 'piece 1 3')
  await wear.click()
  await dialog(page).waitFor({ state: 'hidden' })
  await expect.poll(gold).not.toBe('0')

  // Weaker than the axe that he is wearing.
  await sendCommand(page, 'piece 1 2')
  await wear.click()
  await question.getByText('战力更低').waitFor()
  // Cancelling keeps the offer open, so the next taps still concern the weaker piece.
  await question.locator('[name=btn_cancel]').click()
  // After this tap on the checkbox, putting on the weaker piece brings up the axe that he wore as
  // the next offer, instead of closing the window.
  await dialog(page).locator('[name=checkbox_sell]').click()
  await wear.click()
  const offered = dialog(page).locator('[name=nd_new] [name=lbl_name]')
  await expect.poll(() => offered.textContent()).toContain('白银利斧')
  // The axe is now stronger than the piece he wears, so selling it raises a question too.
  await dialog(page).locator('[name=btn_sell]').click()
  await question.getByText('战力更高').waitFor()
  await question.locator('[name=btn_confirm]').click()
  await dialog(page).waitFor({ state: 'hidden' })
  await comeBack(page)
  // count doesn't wait for anything, so this reads the page just as comeBack leaves it.
  expect(await dialog(page).count()).toBe(0)
  expect(await levelIn(page, 1).textContent()).toBe('1')
})

test('a decision that is lost with the connection can be made again', async () => {
  const line = await openLine(inject('game'))
  const page = await open(line.url)
  await enterGame(page, 'unheard', 'piece 1 3')
  const checkbox = dialog(page).locator('[name=checkbox_sell]')
  const offered = dialog(page).locator('[name=nd_new] [name=lbl_name]')
  const first = await offered.textContent()
  // Makes the replaced piece the next offer. A successful decision then shows as a changed name in
  // the same window, which the last poll looks for.
  await checkbox.click()
  line.silence()
  await dialog(page).locator('[name=btn_confirm]').click()
  line.restore()
  // The choice made during the silence had no effect: the same piece is still on offer.
  expect(await offered.textContent()).toBe(first)
  // After this pause, the next tap doesn't count as a repeated one.
  await page.waitForTimeout(1000)
  await dialog(page).locator('[name=btn_confirm]').click()
  await expect.poll(() => offered.textContent()).not.toBe(first)
})

test("the circle's level is paid step by step, and an hourglass ends the wait", async () => {
  const page = await open()
  await enterGame(page, 'builder', 'unlock', 'item 1 1 900', 'item 1 16 1')
  await home(page, 'btn_mofazhen').click()
  const screen = panel(page, 'MoFaZhenLevelUpPanel')
  const chance = screen.locator('[name=ls_per] [name=lbl_percur]').first()
  const before = await chance.textContent()
  // Waits for the counter after each payment, so that the next tap can't come before the last one
  // has counted.
  for (const paid of ['1/3', '2/3', '3/3']) {
    await screen.locator('[name=btn_buy]').click()
    await screen.getByText(paid).waitFor()
  }
  await screen.locator('[name=btn_levelup]').click()
  await screen.locator('[name=btn_speedup]').click()
  await page.locator('[data-ui="Common/SpeedUpPanel"]').locator('[name=btn_confirm]').click()
  await page.getByText('魔法阵升到了2级').waitFor()
  // The message can appear before the numbers are redrawn, hence the poll.
  await expect.poll(() => chance.textContent()).not.toBe(before)
  await screen.locator('[name=btn_close]').click()
  await expect.poll(() => home(page, 'btn_mofazhen').locator('[name=img_red]').isVisible()).toBe(false)
})

test('auto-summon sells pieces, stops at a good one, and ends without a connection or star sand', async () => {
  const line = await openLine(inject('game'))
  const page = await open(`${line.url}test/pages/game.html`)
  await enterGame(page, 'idler', 'unlock', 'circle 12', 'dress 3', 'seed 2')
  const settings = panel(page, 'AutoSummonPanel')
  const start = settings.locator('[name=btn_start]')
  const auto = home(page, 'btn_auto')
  await auto.click()
  // Without this choice, auto-summon keeps all pieces that make the hero stronger.
  await settings.locator('[name=combobox_quality]').click()
  await passTime(page, 400)
  await page.getByText('史诗以上').last().click()
  await passTime(page, 400)
  await settings.locator('[name=combobox_num]').click()
  await page.getByText('10件').click()
  // Closes the settings and opens them again before the start, so the choices must also survive
  // that.
  await settings.locator('[name=btn_close]').click()
  await auto.click()
  await start.click()
  await home(page, 'nd_auto').waitFor()
  const offered = dialog(page).locator('[name=nd_new] [name=lbl_name]')
  await dialog(page).waitFor()
  const first = await offered.textContent()
  // The chosen filter means epic or better, so the first piece that stops auto-summon has to be
  // epic, legendary or mythic.
  expect(first).toMatch(/史诗|传说|神话/)

  line.restore()
  // The button for auto-summon is back, so the run has ended, but the piece that stopped it still
  // waits for a decision.
  await auto.waitFor()
  expect(await offered.textContent()).toBe(first)

  // The filters also apply to the rest of the ten pieces. Auto-summon then continues until the star sand runs out. The
  // clock runs faster, as the game waits between two windows.
  await page.evaluate(() => void setInterval(() => clock.advance(200), 50))
  const sure = page.locator('[data-ui="Common/CommonTip"] [name=btn_confirm]')
  const sell = dialog(page).locator('[name=btn_sell]')
  const offer = page.locator('[data-ui="ActivityDaily/ActLimitPanel"] [name=btn_close]')
  // The panel in the first argument is the goal. The others are the buttons that may be needed on
  // the way, with those of windows in front before the ones that start another run.
  await tapUntil(page.locator('[data-ui="Common/GetPathPanel"]'), offer, sure, sell, start, auto)
  // A run takes ten pieces at a time, so it can stop with up to nine left.
  expect(await sand(page)).toBeLessThan(10)
  await auto.waitFor()
})

test('on a slow line, taps on a piece that is just being put on reach nothing behind its window', async () => {
  const line = await openLine(inject('game'))
  const page = await open(`${line.url}test/pages/game.html`)
  await enterGame(page, 'slow dresser', 'dress 1', 'piece 1 4', 'piece 2 4')
  const wear = dialog(page).locator('[name=btn_confirm]')
  // The array stays in the page and grows with each closed window. The handle lets the test read
  // it after the taps.
  const closed = await page.evaluateHandle(() => {
    const names: string[] = []
    GEvent.on('UI_CLOSE', names, (_, name) => void names.push(name))
    return names
  })
  // A trial click waits until the button is visible, still and uncovered, but doesn't press it.
  // Measured earlier, its box could belong to a window that is still moving.
  await wear.click({ trial: true })
  const { x, y } = (await wear.boundingBox())!
  line.slowDown(1500)
  for (let tap = 0; tap < 5; tap++) {
    // Clicks bare coordinates, as a finger would. A click on the locator would wait for the button
    // and so couldn't hit anything behind it. The five taps start at about 0, 350, 700, 1050 and
    // 1400 ms.
    await page.mouse.click(x + 20, y + 20)
    await page.waitForTimeout(350)
  }
  // Two pieces were waiting. One left means that the five taps put on a single piece.
  await expect.poll(() => page.evaluate(() => GData.myMoFaZhenDataPool.newEquipData.length)).toBe(1)
  expect(await closed.jsonValue()).toEqual([])
  expect(await dialog(page).isVisible()).toBe(true)
})
