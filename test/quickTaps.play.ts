/*
 * Taps quickly and repeatedly on the game's windows, and checks that surplus taps neither repeat
 * an action nor hit what has just appeared under the finger, while intended taps still count.
 * `enter` logs in and prepares the account by commands, and `openPanel` goes straight to a window.
 * `tapOn` then performs the row of taps with the game clock under its control, so that the pauses
 * do not depend on the speed of the machine. The results are read from the game's data or from the
 * visible text.
 */
import type { Locator, Page } from 'playwright-core'
import { expect, inject, test } from 'vitest'
import type { PanelName } from '../src/core/GView'
import { open } from './browser'
import type { GamePage } from './pages/game'
import { closeReward, enterGame, passTime, sendCommand } from './player'

declare const { clock, GData, GEvent, GModule, GView }: GamePage

const ui = (page: Page, name: string) => page.locator(`[data-ui="${name}"]`)

async function enter(account: string, ...commands: string[]) {
  // The address of the running game is provided by the setup of the test run and reaches the test
  // through `inject`.
  const page = await open(`${inject('game')}test/pages/game.html`)
  await enterGame(page, account, ...commands)
  return page
}

/**
 * Taps an element `times` times, or until `answered` returns true. The game clock advances by `pause` milliseconds
 * between two taps, however slow the page is.
 */
async function tapOn(
  thing: Locator,
  times: number,
  pause: number,
  answered?: (tap: number) => Promise<unknown>,
) {
  const page = thing.page()
  await thing.waitFor()
  // Lets a second of game time pass before the first tap, so that a window that has just opened is
  // not tapped in its first moments.
  await passTime(page, 1000)
  // The place is measured once, and the mouse clicks there each time. If the element moves,
  // vanishes or is covered, the next tap hits whatever lies there now, as a player's finger would.
  // Clicking the locator would follow the element instead.
  const { x, y, width, height } = (await thing.boundingBox())!
  // A function can't be copied out of the page, so only a handle to it is kept until the end.
  const flow = await page.evaluateHandle(() => Reflect.get(clock, 'sinceTick'))
  // From here on the clock sees no time pass by itself, and `passTime` alone moves it. `void`
  // keeps the clock from being returned, which would make the browser try to copy it.
  await page.evaluate(() => void Object.assign(clock, { sinceTick: () => 0 }))
  for (let tap = 1, isEnough = false; tap <= times && !isEnough; tap++) {
    await page.mouse.click(x + width / 2, y + height / 2)
    // Without `answered`, the page gets 300 real milliseconds to react. Only the value true ends
    // the row early; a callback that merely waits for an element yields undefined, and the taps go
    // on.
    isEnough = (await (answered?.(tap) ?? page.waitForTimeout(300))) === true
    await passTime(page, pause)
  }
  // Gives the clock its own flow back, so that the steps after the row run in normal time.
  await page.evaluate(sinceTick => void Object.assign(clock, { sinceTick }), flow)
}

/**
 * Opens a window through the game's own module instead of by way of the menus. Inside the
 * callback, `page` is the number of the tab, not the browser page; the values are handed over as a
 * tuple because the callback can't see the variables outside.
 */
const openPanel = (page: Page, module: string, panel: string, tab = 0) =>
  page.evaluate(([module, panel, page]) => void GModule.openPanel(module, panel as never, { page }), [
    module,
    panel,
    tab,
  ] as const)

test('a double tap recalls one group of farmers, and sells one piece', async () => {
  const page = await enter(
    'double',
    'level 60',
    'unlock',
    'item 1 11 9000',
    'dress 5',
    'piece 1 2',
    'piece 2 2',
    'piece 3 2',
  )
  const dialog = ui(page, 'MoFaZhen/MoFaZhenEquipGetPanel')
  const waiting = () => page.evaluate(() => GData.myMoFaZhenDataPool.newEquipData.length)
  // Three pieces are waiting. The second tap comes after 250 milliseconds and must be ignored, so
  // two remain.
  await tapOn(dialog.locator('[name=btn_sell]'), 2, 250)
  expect(await waiting()).toBe(2)
  // With this pause, he sees each piece before he sells it.
  await tapOn(dialog.locator('[name=btn_sell]'), 2, 650)
  expect(await waiting()).toBe(0)

  await openPanel(page, 'LingDi', 'LingDiPanel')
  const land = (name: string) => ui(page, `LingDi/${name}`)
  await land('LingDiPanel').locator('[name=btn_worker]').click()
  // One farmer is there at the start: the first tap must lead to two and the second to three. Here
  // both taps count, as the player sees the number change in between.
  const hired = (tap: number) =>
    land('LingDiWorkerPanel')
      .getByText(`共有${tap + 1}名农夫`)
      .waitFor()
  await tapOn(land('LingDiWorkerPanel').locator('[name=btn_get]'), 2, 500, hired)
  await land('LingDiWorkerPanel').locator('[name=btn_close]').click()
  // Sends one farmer to each of three places, which makes three groups that can be recalled.
  for (const place of ['nd_res0', 'nd_res1', 'nd_res2']) {
    await land('LingDiPanel').locator(`[name=${place}] [name=img_res]`).click()
    await land('LingDiResGetPanel').locator('[name=btn_caiji]').click()
    await land('LingDiPanel').locator(`[name=${place}]`).getByText('×1').waitFor()
  }
  await land('LingDiPanel').locator('[name=btn_worker]').click()
  const groups = land('LingDiWorkerPanel').locator('[name=btn_zhaohui]')
  // Both taps hit the place of the first group, where another one may have moved up after the
  // recall. Only one group may go, so two of the three remain.
  await tapOn(groups.first(), 2, 350)
  await expect.poll(() => groups.count()).toBe(2)
})

test("further taps don't close the window of a summoned piece, or swap the old piece back", async () => {
  const page = await enter('drummer', 'dress 3')
  const dialog = ui(page, 'MoFaZhen/MoFaZhenEquipGetPanel')
  // The array stays in the page and keeps growing after this call. `jsonValue` below copies what
  // it holds at that moment.
  const closed = await page.evaluateHandle(() => {
    const names: string[] = []
    GEvent.on('UI_CLOSE', names, (_, name) => void names.push(name))
    return names
  })
  // One tap is enough to summon; the other seven must not close the window that opens.
  await tapOn(page.locator('[name=btn_zhaohuan]'), 8, 350)
  await dialog.waitFor()
  expect(await closed.jsonValue()).toEqual([])
  await dialog.locator('[name=btn_sell]').click()
  await dialog.waitFor({ state: 'hidden' })
  await sendCommand(page, 'piece 1 4')
  const worn = () => page.evaluate(() => GData.myUserInfoPool.getEquip(1)?.id)
  const before = await worn()
  await dialog.locator('[name=checkbox_sell]').click()
  await tapOn(dialog.locator('[name=btn_confirm]'), 2, 600)
  // A second swap would put the old piece on again, and its id would equal `before`.
  expect(await worn()).not.toBe(before)
})

test('ten quick taps put on five better pieces', async () => {
  const slots = [1, 2, 3, 4, 5]
  const page = await enter('hurried', 'dress 1', ...slots.map(slot => `piece ${slot} 4`))
  const waiting = () => page.evaluate(() => GData.myMoFaZhenDataPool.newEquipData.length)
  // Ten taps are the limit for five pieces; the row ends as soon as none is waiting. The callback
  // takes the place of the usual wait, so it has to give the page its 300 milliseconds itself.
  await tapOn(ui(page, 'MoFaZhen/MoFaZhenEquipGetPanel').locator('[name=btn_confirm]'), 10, 250, async () => {
    await page.waitForTimeout(300)
    return !(await waiting())
  })
  expect(await waiting()).toBe(0)
})

test('after a question was ticked away, a row of taps sells one good piece and releases one pet', async () => {
  const things = ['piece 1 4', 'piece 2 4', 'piece 3 4', ...Array.from({ length: 5 }, () => 'fairy 1 1')]
  const page = await enter('careless', 'level 60', 'unlock', 'dress 1', ...things)
  const question = ui(page, 'Common/CommonTip')
  // Ticks the box in the question and confirms it, so that the question does not come again. The
  // confirmed action is carried out too, which the counts below include.
  const tickAway = async (button: Locator) => {
    await button.click()
    await question.locator('[name=btn_check]').click()
    await question.locator('[name=btn_confirm]').click()
    await question.waitFor({ state: 'hidden' })
  }
  const sell = ui(page, 'MoFaZhen/MoFaZhenEquipGetPanel').locator('[name=btn_sell]')
  await tickAway(sell)
  // One of the three pieces went with the question. Of these two taps only one may sell, so one
  // piece is left.
  await tapOn(sell, 2, 400)
  expect(await page.evaluate(() => GData.myMoFaZhenDataPool.newEquipData.length)).toBe(1)

  await page.evaluate(() => GView.closeUI('MoFaZhenEquipGetPanel'))
  await openPanel(page, 'Fairy', 'FairyMainPanel')
  const fairies = ui(page, 'Fairy/FairyMainPanel')
  // Picks a pet in the middle of the list, so that others remain that a further tap could release.
  await fairies.locator('[name=ls_fairy] > *').nth(2).click()
  await tickAway(fairies.locator('[name=btn_release]'))
  await closeReward(page)
  await tapOn(fairies.locator('[name=btn_release]'), 3, 400)
  // Five pets, less one released with the question and one by the three taps.
  expect(await page.evaluate(() => GData.myFairyDataPool.fairyOwnList.length)).toBe(3)
})

test('quick taps beside the windows close one after the other', async () => {
  const page = await enter('leaver', 'mail a')
  await openPanel(page, 'Mail', 'MailPanel')
  await ui(page, 'Mail/MailPanel').getByText('a', { exact: true }).first().click()
  await ui(page, 'Mail/MailDetailPanel').waitFor()
  // The name has to be passed as an argument, since the callback runs in the page.
  const isOpen = (panel: PanelName) => page.evaluate(panel => GView.isShowUI(panel), panel)
  await page.evaluate(() => {
    const msg = { op: 0, items: [{ clazz: 1, id: 1, num: 5 }], sp: [] }
    // The message is made up in the page, so the third window opens on top without a reward from
    // the server.
    GView.showUI('RewardPanel', { param: { msg } })
  })
  await passTime(page, 1000)
  const tap = () => page.mouse.click(20, 1300)
  await tap()
  await expect.poll(() => isOpen('RewardPanel')).toBe(false)
  // `tapOn` is not used here, so the game clock runs by itself and real time has to pass between
  // the taps.
  await page.waitForTimeout(350)
  await tap()
  await expect.poll(() => isOpen('MailDetailPanel')).toBe(false)
  // Shows that the second tap closed the upper window only.
  expect(await isOpen('MailPanel')).toBe(true)
  await page.waitForTimeout(350)
  await tap()
  await expect.poll(() => isOpen('MailPanel')).toBe(false)
})

test('a window that a tap has opened closes when the player taps on beside it', async () => {
  const page = await enter('curious', 'unlock', 'level 40')
  await openPanel(page, 'Vip', 'VipPanel')
  // The taps share one spot, which opens a window and then lies beside it. `VipPanel` is the
  // current window again only when that one has closed.
  await tapOn(ui(page, 'Vip/VipPanel').locator('[name=nd_cost]'), 3, 400)
  await expect.poll(() => page.evaluate(() => GView.current?.name)).toBe('VipPanel')
})

test("steps are paid as fast as the player taps, but further taps don't start the level-up", async () => {
  const page = await enter('stepper', 'unlock', 'level 40', 'item 1 1 9000', 'item 1 2 90000')
  await openPanel(page, 'Vip', 'VipPanel')
  const vip = ui(page, 'Vip/VipPanel')
  // Each tap must pay one step: the row goes on only when the text shows 1/6, 2/6 and so on, and a
  // swallowed tap would let the wait run out.
  await tapOn(vip.locator('[name=btn_buy]'), 6, 500, tap => vip.getByText(`${tap}/6`).waitFor())
  await page.evaluate(() => GView.closeUI('VipPanel'))

  await openPanel(page, 'MoFaZhen', 'MoFaZhenLevelUpPanel')
  const circle = ui(page, 'MoFaZhen/MoFaZhenLevelUpPanel')
  // Only three steps are to be paid, so taps 4 to 6 wait for the same 3/3 as the third. They hit
  // the spot where the button for the level-up may have appeared.
  await tapOn(circle.locator('[name=btn_buy]'), 6, 200, tap =>
    circle.getByText(`${Math.min(tap, 3)}/3`).waitFor(),
  )
  // The level-up is still on offer and can't be sped up yet, so none of the surplus taps has
  // started it.
  expect(await circle.locator('[name=btn_levelup]').isVisible()).toBe(true)
  expect(await circle.locator('[name=btn_speedup]').isVisible()).toBe(false)
})
