import type { Page } from 'playwright-core'
import { afterAll, expect, test } from 'vitest'
import { startTestServer } from '../server/testing'
import { open } from './browser'
import { comeBack, enterGame } from './player'

/** All other players begin with their lessons done. */
const server = await startTestServer({ client: process.env.CLIENT ?? 'generated/test' })
afterAll(() => server.close())

async function begin(account: string) {
  const page = await open(`${server.url}test/pages/game.html`)
  await enterGame(page, account)
  return page
}

const overlay = (page: Page) => page.locator('[data-ui="Guide/GuideForcePanel"]')
const talk = (page: Page) => overlay(page).locator('[data-ui="Guide/GuideChatComp"]')
/** Whoever taps away all that is said comes to the first finger. */
async function listen(page: Page) {
  await talk(page).waitFor()
  await expect
    .poll(async () => {
      await page.mouse.click(375, 400)
      return talk(page).isVisible()
    })
    .toBe(false)
}
const home = (page: Page, name: string) => page.locator(`[data-ui="MainHUD/MainHUDPanel"] [name=${name}]`)

test('a new player is led through his first summon, once', async () => {
  const page = await begin('novice')
  await talk(page).getByText('冒险者').waitFor()
  await comeBack(page)
  await talk(page).getByText('冒险者').waitFor()
  await listen(page)

  // Only the button that the finger shows can be tapped.
  await home(page, 'btn_shimo').click({ force: true })
  await home(page, 'btn_zhaohuan').click()
  const piece = page.locator('[data-ui="MoFaZhen/MoFaZhenEquipGetPanel"]')
  await piece.locator('[name=btn_confirm]').click()
  await expect.poll(() => home(page, 'nd_maintask').textContent()).toContain('(1/1)')
  await overlay(page).locator('[name=img_guidemask]').waitFor()
  expect(await page.locator('[data-ui="ShiMo/ShiMoPanel"]').count()).toBe(0)
  await home(page, 'nd_maintask').click()
  await expect.poll(() => home(page, 'nd_maintask').textContent()).toContain('(5/5)')

  await comeBack(page)
  await home(page, 'nd_maintask').click()
  // The next lesson.
  await talk(page).getByText('有你的信').waitFor()
  await overlay(page).getByText('跳 过').click()
  await home(page, 'nd_maintask').click()
  await page.locator('[data-ui="Mail/MailPanel"]').waitFor()
  await overlay(page).locator('[name=img_guidemask]').waitFor()
  await page.getByText('一键领取').click()
  await overlay(page).waitFor({ state: 'hidden' })
})
