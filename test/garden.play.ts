/*
 * Sends fairies to the garden, collects what they yield, and cancels a changed choice. Yields are
 * read both from the labels and from the game's data, so a double payment would be noticed. The
 * page is connected through `line`, which holds the traffic during the double taps.
 */
import type { Page } from 'playwright-core'
import { expect, inject, test } from 'vitest'
import { open } from './browser'
import { openLine } from './line'
import type { GamePage } from './pages/game'
import { closeReward, enterGame, sendCommand } from './player'

declare const { GData }: GamePage

const ui = (page: Page, name: string) => page.locator(`[data-ui="FairyAct/${name}"]`)

test('fairies gather in the garden; a choice of fairies survives the purchase of a seat, but counts only once confirmed', async () => {
  const line = await openLine(inject('game'))
  const page = await open(`${line.url}test/pages/game.html`)
  const fairies = [1, 2, 5, 9].map(kind => `fairy ${kind} 1`)
  await enterGame(page, 'gardener', 'level 30', 'unlock', 'gardenevent', ...fairies)
  const essence = () => page.evaluate(() => GData.myUserInfoPool.getRes(98).count)
  await page.locator('[data-ui="MainHUD/MainHUDRUIconComp"]').filter({ hasText: '宠物花园' }).click()
  const [garden, dialog] = [ui(page, 'FairyActGardenComp'), ui(page, 'FairyActConfigPanel')]
  const [seats, idle] = [dialog.locator('[name=ls_up] > *'), dialog.locator('[name=ls_down] > *')]
  const signs = ui(page, 'FairyActYieldComp')
  await garden.getByText('尚未派遣宠物').waitFor()

  // The two best fairies: 80 and 40.
  await garden.locator('[name=btn_set]').click()
  // Takes the first idle fairy twice. Waiting for its seat before the next tap matters, as the
  // list of idle ones changes.
  for (const yields of ['+80', '+40']) {
    await idle.first().click()
    await seats.filter({ hasText: yields }).filter({ visible: true }).first().waitFor()
  }
  await dialog.locator('[name=btn_confin]').click()
  await garden.getByText('120/小时').waitFor()
  expect((await signs.allTextContents()).map(text => text.trim()).sort()).toEqual(['+40', '+80'])

  // One hour and two seconds, so a full hour has passed: 80 + 40 = 120.
  await sendCommand(page, `timemock ${Math.floor(Date.now() / 1000) + 3602}`)
  await garden.getByText('120/5000').waitFor()
  await line.hold(() => garden.locator('[name=btn_get]').dblclick())
  await closeReward(page)
  expect(await essence()).toBe(120)
  await garden.locator('[name=btn_get_quick]').click()
  await line.hold(() => ui(page, 'FairyActTipsPanel').locator('[name=btn_confin]').dblclick())
  await closeReward(page)
  // The quick collection pays eight hours, 960, so the total is 1080. Paid twice, it would be
  // 2040.
  expect(await essence()).toBe(120 + 8 * 120)

  // He buys a seat while he is choosing other fairies, and then cancels the choice.
  await garden.locator('[name=btn_set]').click()
  await seats.first().click()
  await dialog.locator('[name=btn_add]').click()
  await ui(page, 'FairyActTipsPanel').locator('[name=btn_confin]').click()
  await dialog.getByText('4/8').waitFor()
  // The fairy with 80 was taken off its seat, so the first seat shows 40. After the purchase this
  // must still be so, although nothing was confirmed.
  expect(await seats.first().textContent()).toContain('+40')
  await dialog.locator('[name=btn_close]').click()
  await dialog.waitFor({ state: 'hidden' })
  // Closing without confirming drops the choice: both fairies still yield 120 an hour.
  await garden.getByText('120/小时').waitFor()
  expect(await signs.count()).toBe(2)
})
