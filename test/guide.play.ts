import type { Page } from 'playwright-core'
import { afterAll, expect, test } from 'vitest'
import { startTestServer } from '../server/testing'
import { open } from './browser'
import type { GamePage } from './pages/game'
import { clickSeen, comeBack, enterGame } from './player'

declare const { clock, GData, GEvent, GFun, GModule }: GamePage

/** On the shared server, players begin with completed lessons. */
const server = await startTestServer({ client: process.env.CLIENT ?? 'generated/test' })
afterAll(() => server.close())

async function begin(account: string) {
  const page = await open(`${server.url}test/pages/game.html`)
  await enterGame(page, account)
  return page
}

const overlay = (page: Page) => page.locator('[data-ui="Guide/GuideForcePanel"]')
const talk = (page: Page) => overlay(page).locator('[data-ui="Guide/GuideChatComp"]')
/** Taps through the dialogue until the first finger appears. */
async function listen(page: Page) {
  await talk(page).waitFor()
  while (await talk(page).isVisible()) {
    await page.mouse.click(375, 400)
    await page.waitForTimeout(120)
  }
}
const home = (page: Page, name: string) => page.locator(`[data-ui="MainHUD/MainHUDPanel"] [name=${name}]`)

test('a new player is led through his first summon, once', async () => {
  const page = await begin('novice')
  await talk(page).getByText('冒险者').waitFor()
  // The lessons fail to load twice: at the login, and then on the home screen.
  await page.route('**/ui/Guide.html', route => route.abort(), { times: 2 })
  await comeBack(page)
  await talk(page).getByText('冒险者').waitFor()
  await listen(page)

  // Only the button under the finger takes taps.
  await home(page, 'btn_shimo').click({ force: true })
  await home(page, 'btn_zhaohuan').click()
  const piece = page.locator('[data-ui="MoFaZhen/MoFaZhenEquipGetPanel"]')
  await piece.waitFor()
  // The piece and the lesson are still there after the reload.
  await comeBack(page)
  await piece.waitFor()
  await overlay(page).locator('[name=img_guidemask]').waitFor()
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
  // A skipped lesson doesn't return.
  await home(page, 'nd_maintask').click()
  await page.locator('[data-ui="Mail/MailPanel"]').waitFor()
  await page.getByText('一键领取').click()
  expect(await overlay(page).isVisible()).toBe(false)
})

test('a guide waits for its panel, gives way to another one, and never locks the player in', async () => {
  // On the shared server, without lessons.
  const page = await open('test/pages/game.html')
  await enterGame(page, 'guided', 'unlock')
  const call = (method: string, id?: number) =>
    page.evaluate(([method, id]) => GModule.call('Guide', method, id), [method, id] as const)
  const offerMayOpen = () =>
    page.evaluate(() => GData.myGuideDataPool.checkForceGuidePanelOpen('ActLimitPanel'))
  const finger = overlay(page).locator('[name=img_guidemask]')

  // Points at the fight button of a panel that isn't open yet.
  await call('showGuide', 32)
  await home(page, 'btn_maoxian').click()
  await finger.waitFor()
  expect(await offerMayOpen()).toBe(false)

  await page.evaluate(() => GModule.openPanel('Mail', 'MailPanel'))
  await page.locator('[data-ui="Mail/MailPanel"] [name=btn_close]').click()
  await finger.waitFor()
  await page.evaluate(() => GModule.call('MainHUD'))
  await overlay(page).waitFor({ state: 'hidden' })
  expect(await offerMayOpen()).toBe(true)

  // Guide 1 replaces guide 11, which returns after the tap that ends guide 1.
  await call('showGuide', 11)
  await finger.waitFor()
  await call('showGuide', 1)
  await home(page, 'nd_maintask').click()
  await finger.waitFor()
  expect(await page.evaluate(() => GData.myGuideDataPool.gid)).toBe(11)

  // The question of auto-summon waits for the guide.
  await page.evaluate(() => GEvent.dispatch('EVENT_MOFAZHEN_SUMMONTIME'))
  await page.waitForFunction(() => GData.myMoFaZhenDataPool.summons.step === 'deciding')
  await page.evaluate(() => clock.advance(1000))
  expect(await finger.isVisible()).toBe(true)
  expect(await page.locator('[data-ui="MoFaZhen/MoFaZhenEquipGetPanel"]').count()).toBe(0)

  // Questions appear above the guide. The next player on this page must not get it.
  await page.evaluate(() => GFun.showDisconnectTip())
  await page.locator('[data-ui="Common/CommonTip"] [name=btn_confirm1]').click()
  await page.locator('[name=input_username]').fill(`heir${process.env.AGAIN}`)
  await page.locator('[name=btn_login]').click()
  await clickSeen(page.locator('[name=btn_enter]'))
  await home(page, 'btn_zhaohuan').click()
  await page.locator('[data-ui="MoFaZhen/MoFaZhenEquipGetPanel"]').waitFor()
  expect(await page.evaluate(() => GData.myGuideDataPool.guideTodoList)).toEqual([])
})

test('an idle player on the home screen sees where to summon, and any tap hides the finger', async () => {
  const page = await begin('dreamer')
  await listen(page)
  // Marks the first lesson as done.
  await page.evaluate(() => {
    for (const { id } of GData.aaa.sGuideDataPool.getLines())
      if (id > 1) GData.myGuideDataPool.addGuideDone(id)
    GEvent.dispatch('EVENT_GUIDE_REMOVE_ALL')
    GData.myGuideDataPool.removeGuideTodo(11)
  })
  // A tap on the quest shows the finger at once.
  await home(page, 'nd_maintask').click()
  await overlay(page).waitFor()
  await page.mouse.click(375, 500)
  const piece = page.locator('[data-ui="MoFaZhen/MoFaZhenEquipGetPanel"]')
  await piece.locator('[name=btn_confirm]').click()
  await piece.waitFor({ state: 'hidden' })
  await page.evaluate(() => clock.advance(11_000))
  await overlay(page).waitFor()
  await home(page, 'nd_chat').click()
  await overlay(page).waitFor({ state: 'hidden' })

  // A player who already uses auto-summon doesn't need its lesson.
  const knows = await page.evaluate(() => {
    const pool = GData.myGuideDataPool
    pool.guidedoneList = pool.guidedoneList.filter(id => id < 70)
    GEvent.dispatch('EVENT_AUTOZHAOHUAN')
    return [70, 71, 72, 80].map(id => pool.isGuideDone(id))
  })
  expect(knows).toEqual([true, true, true, false])
})
