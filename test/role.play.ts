/*
 * Plays the windows about a character's looks: portraits, titles, fashions and the look of a
 * weapon, and then the sheet of another player. Each test opens its own page, logs in and receives
 * what it needs by commands. Red points, marks such as 使用中 and the windows themselves show when a
 * step has taken effect, so they are awaited before the next tap.
 */
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { uidsOf } from '../server/inhabitants'
import { open } from './browser'
import { closeReward, enterGame, sendCommand, tapBeside } from './player'

/**
 * `as const` keeps the literal type; as a plain string, the state would not be accepted by
 * `waitFor`.
 */
const isSeen = { state: 'visible' } as const
const isGone = { state: 'hidden' } as const
const panel = (page: Page, name: string) => page.locator(`[data-ui="Role/${name}"]`)
/** One of the strongest bots. */
const inhabitant = uidsOf(1)[190]!
const head = '[data-ui="MainHUD/PlayerHead"]'

/** Sends a command that gives an item, and closes the reward window. */
async function gain(page: Page, command: string) {
  await sendCommand(page, command)
  await closeReward(page)
}

test('a red point leads to new portraits and disappears once they were seen; the chosen portrait is used', async () => {
  const page = await open()
  await enterGame(page, 'portrait')
  const dot = page.locator(`${head} > [name=img_red]`)
  // There must be no red point before the command, so that the one seen afterwards is due to the
  // new level.
  await dot.waitFor(isGone)
  await sendCommand(page, 'level 8')
  await dot.waitFor(isSeen)

  await page.locator(`${head} [name=nd_playeravatar]`).click()
  const own = page.locator('[data-ui="Setting/SettingHeadComp"] [name=img_head]')
  // A portrait has no text to compare, so its markup is remembered and must differ later.
  const before = await own.innerHTML()
  await page.locator('[data-ui="Setting/SettingHeadComp"] [name=nd_head]').click()
  const window = panel(page, 'RoleDetailPanel')
  await window.locator('[name=ls_touxiang] [data-ui="Common/IconTouXiang"]').nth(1).click()
  await window.locator('[name=nd_touxiang] [name=btn_use]').click()
  await window.locator('[name=nd_touxiang] [name=lbl_status]').waitFor(isSeen)
  // Only the window's own button is meant, not one that lies deeper inside it.
  await window.locator('> [name=btn_close]').click()
  await expect.poll(() => own.innerHTML()).not.toBe(before)
  await dot.waitFor(isGone)
})

test("a title and a fashion are worn, and choosing a weapon's look takes the fashion off", async () => {
  const page = await open()
  await enterGame(page, 'dresser')
  // The items come one after the other, because each reward window has to be closed before the
  // next command. The first one is sent as `item 5 21 1`.
  for (const item of ['5 21', '6 103']) await gain(page, `item ${item} 1`)
  await page.locator('[name=btn_more]').click()
  const window = panel(page, 'RoleDetailPanel')
  const tab = window.locator('[name=btn_chenhao]')
  await tab.locator('[name=img_red]').waitFor(isSeen)
  await tab.click()
  await window.locator('[name=nd_title] [name=ls_look]').getByText('竞技之王').click()
  // Looking at the title is enough to remove the red point: it has to go before the title is put
  // on.
  await tab.locator('[name=img_red]').waitFor(isGone)
  await window.locator('[name=nd_title] [name=btn_use]').click()
  await window.getByText('已使用').waitFor(isSeen)
  await window.locator('[name=btn_shizhuang]').click()
  // Picks the first entry, which stands for no fashion, and the fourth. Locators search again at
  // each use, so `none` still works after the window was closed and opened again.
  const [none, fashion] = [0, 3].map(index =>
    window.locator('[name=nd_roleavatar] [name=ls_look] > *').nth(index),
  )
  await fashion!.click()
  await window.locator('[name=nd_roleavatar] [name=btn_use]').click()
  await fashion!.getByText('使用中').waitFor(isSeen)
  await window.locator('> [name=btn_close]').click()

  await page.locator('[data-ui="MainHUD/MainHUDEquipShowComp"] [data-ui="Common/IconEquip"]').first().click()
  await page.locator('[name=btn_huanhua]').first().click()
  const looks = panel(page, 'RoleEquipSkinPanel')
  const cells = looks.locator('[data-ui="Role/RoleEquipItemComp"]')
  // The fourth look is still locked: trying to set it brings only a message. The second one can be
  // used, and it is the one that takes the fashion off.
  await cells.nth(3).click()
  await looks.locator('[name=btn_set]').click()
  await page.getByText('尚未解锁').waitFor(isSeen)
  await cells.nth(1).click()
  await looks.locator('[name=btn_set]').click()
  await looks.locator('.used').waitFor(isSeen)
  await looks.locator('[name=btn_close]').click()
  await page.locator('[name=btn_more]').click()
  await window.locator('[name=btn_shizhuang]').click()
  // The mark has moved to the empty entry, although nobody chose it there. The weapon's look alone
  // has ended the fashion.
  await none!.getByText('使用中').waitFor(isSeen)
})

test('a player looks at another one, and compares their attributes', async () => {
  const page = await open()
  await enterGame(page, 'curious')
  await sendCommand(page, `show ${inhabitant}`)
  const other = panel(page, 'RoleOtherInfoPanel')
  // The pieces appear bit by bit, so the count is polled until all twelve show a level.
  await expect
    .poll(() => other.locator('.stage [data-ui="Common/IconEquip"] [name=lbl_lv]:visible').count())
    .toBe(12)
  await other.locator('[name=btn_wing]').click()
  const wings = panel(page, 'RoleOtherWingPanel')
  // The pattern covers the whole text, for example 3阶5级; a longer text that merely contains such a
  // part does not match.
  await wings.getByText(/^\d+阶\d+级$/).waitFor(isSeen)
  // The window with the wings has to go first, as it lies above the button that is tapped next.
  await tapBeside(page, wings)
  await other.locator('[name=btn_attrcompare]').click()
  const rows = panel(page, 'RoleOtherAttrUpDownPanel')
  await rows.locator('[data-c1="2"]').getByText('生命', { exact: true }).waitFor(isSeen)
  await rows.locator('[name=btn_close]').click()
  await other.locator('[name=btn_shimoinfo]').click()
  await other.locator('[data-ui="Role/RoleShiMoEquipComp"]').first().click()
  await page.locator('[data-ui="ShiMo/ShiMoUsePanel"][data-c2="1"]').waitFor(isSeen)
})
