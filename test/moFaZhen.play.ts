import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { open } from './browser'
import { enterGame, sendCommand } from './player'

const home = (page: Page, name: string) => page.locator(`[data-ui="MainHUD/MainHUDPanel"] [name=${name}]`)
const dialog = (page: Page) => page.locator('[data-ui="MoFaZhen/MoFaZhenEquipGetPanel"]')
const stock = (page: Page) => home(page, 'btn_zhaohuan').locator('[name=title]').textContent()

const tapCircle = (page: Page) => page.locator('[name=nd_dianji]').click({ position: { x: 60, y: 114 } })

test('a tap on the circle brings a piece, which is worn for good', async () => {
  const page = await open()
  await enterGame(page, 'summoner')
  await sendCommand(page, 'item 9 302 1')
  await dialog(page).locator('[name=btn_confirm]').click()
  await dialog(page).waitFor({ state: 'hidden' })
  const helmet = home(page, 'nd_equip3').locator('[name=lbl_lv]')
  await helmet.waitFor()

  await tapCircle(page)
  await expect.poll(() => stock(page)).toBe('59')
  await dialog(page).waitFor()
  // What is not decided waits, also over a new login.
  await page.reload()
  await page.locator('[name=btn_login]').click()
  await page.locator('[name=btn_enter]').click()
  await dialog(page).locator('[name=btn_sell]').click()
})
