/*
 * Delays the server's answers and checks that a tap made in the meantime doesn't act on what the
 * answer brings. The account is prepared through a direct client, which is closed before the page
 * enters with the same account through `line`. For one panel after another, the test then sends a
 * request, taps again inside `line.hold`, and looks at the outcome. The panels are opened by code,
 * so the way to them doesn't matter.
 */
import type { Locator, Page } from 'playwright-core'
import { expect, inject, test } from 'vitest'
import { TestClient } from '../server/testing'
import type { PanelName } from '../src/core/GView'
import { open } from './browser'
import { openLine } from './line'
import type { GamePage } from './pages/game'
import { enterGame, passTime } from './player'

declare const { GData, GModule, GView }: GamePage

const hammer = 56

/** Opens a panel, and closes all others. */
async function openPanel(page: Page, module: string, name: PanelName, param?: unknown) {
  await page.evaluate(
    ([module, name, param]) => GModule.openPanel(module, name, { param, removeUIName: ['all'] } as object),
    [module, name, param] as const,
  )
  // The selector compares only the end of the attribute, so a panel is found by its name whatever
  // stands before the slash.
  const panel = page.locator(`[data-ui$="/${name}"]`)
  await panel.waitFor()
  return panel
}

/** Taps like a finger, whatever covers the place. */
const tap = (place: Locator) => place.click({ force: true })

test("while an answer is pending, taps don't apply to what it will replace", async () => {
  const hero = await TestClient.login(inject('game'), `snail${process.env.AGAIN}`)
  for (const command of ['seed 1', 'unlock', 'level 40', 'item 11 101 1', `item 1 ${hammer} 9`])
    await hero.command(command)
  const [gem] = hero.all('RespGem').flatMap(({ gems }) => gems)
  // Only the first scheme gets a gem. This makes visible whether a reset hits the wrong scheme.
  await hero.ask('ReqGemSchemeModify', { id: 1, info: [{ slot: 0, gem: gem!.id }] }, 'RespGemScheme')
  await hero.ask('ReqTreasureStaffReforge', { staff_id: 1, use_diamond: 0 }, 'RespTreasureStaff')
  hero.close()
  const line = await openLine(inject('game'))
  const page = await open(`${line.url}test/pages/game.html`)
  await enterGame(page, 'snail')

  const gems = await openPanel(page, 'Gem', 'GemPanel')
  const choose = async (scheme: string) => {
    await gems.locator('[name=combox_fangan]').click()
    await page.locator('[name=list]').getByText(scheme).click()
  }
  // The reset is tapped while the change to the second scheme is still pending. Afterwards the
  // first one is chosen again to see that it is still filled.
  await line.hold(async () => {
    await choose('默认方案2')
    await tap(gems.locator('[name=btn_reset]'))
  })
  await choose('默认方案1')
  await gems.getByText('×2').waitFor()

  const eggs = await openPanel(page, 'Fairy', 'FairyFudanPanel')
  await line.hold(async () => {
    await eggs.locator('[name=btn_ref]').click()
    await tap(eggs.locator('[data-ui="Fairy/FairyFudanComp"]').first())
    // The tapped egg is about to be replaced, so the button for it must not appear.
    expect(await eggs.locator('[name=btn_fuhua]').isVisible()).toBe(false)
  })

  const tool = await openPanel(page, 'Treasure', 'TreasureToolLvUpPanel', 1)
  await tool.getByText('重 铸').first().click()
  // The tap on btn_use comes before the player can have seen the new result, so it must not accept
  // it.
  await line.hold(async () => {
    await tool.locator('[name=btn_reforge]').click()
    await tap(tool.locator('[name=btn_use]'))
  })
  // After he has had time to see them.
  await passTime(page, 1000)
  await tool.locator('[name=btn_use]').click()
  await expect.poll(() => page.evaluate(() => GData.myTreasureDataPool.ToolList[0]!.attrs.length)).toBe(2)

  const arena = await openPanel(page, 'JJC', 'JJCMainPanel')
  await line.hold(async () => {
    await arena.locator('[name=btn_record]').click()
    await arena.locator('[name=btn_fight]').click()
  })
  await page.locator('[data-ui="JJC/JJCPlayerBattleComp"]').first().waitFor()
  // The answer for the records was asked for first and arrives late. It must not put its panel
  // over the one for the fight.
  expect(await page.evaluate(() => GView.getTopUI()!.name)).toBe('JJCBattlePanel')

  const land = await openPanel(page, 'LingDi', 'LingDiPanel')
  await land.locator('[name=btn_qiangduo]').click()
  const others = page.locator('[data-ui="LingDi/LingDiQiangDuoPanel"]')
  await others.waitFor()
  await line.hold(async () => {
    await others.locator('[name=btn_go]').first().click()
    await others.waitFor({ state: 'hidden' })
    // The land on screen is still the player's own, while that of somebody else is on its way. Had
    // the tap counted, another panel would be on top at the end.
    await tap(land.locator('[name=nd_res0] [name=img_res]'))
  })
  await land.locator('[name=btn_huigui]').waitFor()
  expect(await page.evaluate(() => GView.getTopUI()!.name)).toBe('LingDiPanel')
})
