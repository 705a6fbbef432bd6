/*
 * Follows two mines from sending a crew to the end of its work, in a page connected through a
 * proxy. The first mine is sped up with horns and collected across a lost connection; the second
 * finishes by a change of the clock while the player is at home. Amounts and red points are read
 * from the page's own data, so they show what the player would see.
 */
import type { Page } from 'playwright-core'
import { expect, inject, test } from 'vitest'
import { RedPoint } from '../src/hud/RedPoint'
import { open } from './browser'
import { openLine } from './line'
import type { GamePage } from './pages/game'
import { closeReward, enterGame, sendCommand } from './player'

declare const { GData, GRedPoint }: GamePage

const ui = (page: Page, name: string) => page.locator(`[data-ui="ActShimo/${name}"]`)
const held = (page: Page, id: number) => page.evaluate(id => GData.myUserInfoPool.getRes(id).count, id)
const [horn, meal, ore] = [35, 99, 101] as const
const [gravel, iron] = [1, 4] as const

test('a crew is sent, sped up and paid once; a red point shows at home when the next mine is done', async () => {
  const line = await openLine(inject('game'))
  const page = await open(`${line.url}test/pages/game.html`)
  const begin = ['level 30', 'unlock', 'mineevent', `minekind 0 ${iron}`, `minekind 1 ${gravel}`]
  const supplies = [`item 1 ${meal} 5`, `item 1 ${horn} 8`, 'servitor 3 1', 'servitor 3 1']
  await enterGame(page, 'foreman', ...begin, ...supplies)
  const icon = page.locator('[data-ui="MainHUD/MainHUDRUIconComp"]').filter({ hasText: '精灵矿场' })
  await icon.click()
  const slot = (at: number) => ui(page, 'ActShimoMineItemComp').nth(at)
  const window = ui(page, 'ActShimoSetPanel')
  // Looked up anew for each click, so `first()` means whatever is first in the lower list at that
  // moment.
  const free = window.locator('[name=ls_down] [data-ui="Common/IconShiMo"]')
  const question = page.locator('[data-ui="Common/CommonTip"]')
  const meals = await held(page, meal)

  await slot(0).locator('[name=btn_set]').click()
  await free.first().click()
  await window.locator('[name=btn_confin]').click()
  // One servitor isn't enough for this mine, so the window stays open with the first choice in
  // place.
  await page.getByText('派遣的精灵数量不足').waitFor()
  // Another mine changes meanwhile.
  await sendCommand(page, `minekind 5 ${gravel}`)
  await free.first().click()
  await window.getByText('+40%').waitFor()
  await window.locator('[name=btn_confin]').click()
  await question.locator('[name=btn_confirm]').click()
  await slot(0).locator('[name=btn_add]').click()
  expect(await held(page, meal)).toBe(meals - 1)
  const hurry = page.locator('[data-ui="Common/SpeedUpPanel"]')
  await hurry.getByText('8/8').waitFor()
  await hurry.locator('[name=btn_confirm]').click()

  const collect = slot(0).locator('[name=btn_get]')
  await collect.waitFor()
  // The claim below is dropped on its way and never reaches the server.
  line.silence()
  await collect.click()
  await line.reconnect(page)
  // `reconnect` has waited until the game knew that the first claim was lost, so this one is
  // accepted. Its second click must not be paid again.
  await collect.dblclick()
  // The crew's bonus of 40% applies: 25 × 1.4 = 35 ore at least.
  await expect.poll(() => held(page, ore)).toBeGreaterThanOrEqual(25 * 1.4)
  await closeReward(page, String(await held(page, ore)))
  await slot(0).locator('[name=btn_set]').waitFor()

  await slot(1).locator('[name=btn_set]').click()
  await free.first().click()
  await window.locator('[name=btn_confin]').click()
  await question.locator('[name=btn_confirm]').click()
  await slot(1).locator('[name=btn_add]').waitFor()
  await ui(page, 'ActShimoMainPanel').locator('[name=btn_close]').click()
  // The key is passed as an argument, as imports of the test don't exist in the browser.
  const marks = () => page.evaluate(key => GRedPoint.getRedPointCnt(key), RedPoint.MODULE_ACTSHIMO_MINE)
  // Must be zero first, so that the later 1 can only come from the finished mine.
  await expect.poll(marks).toBe(0)
  // 7,200 seconds ahead, which is past the end of the second crew's work.
  await sendCommand(page, `timemock ${Math.floor(Date.now() / 1000) + 2 * 3600}`)
  await expect.poll(marks).toBe(1)
})
