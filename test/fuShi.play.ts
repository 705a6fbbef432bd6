/*
 * Follows runes from their pieces to a fight: two are activated, one is equipped, and then it is
 * exchanged for a third. The steps build on each other, as the bond needs both activated runes and
 * the fight shows the rune equipped last. The button that opens the runes also carries a picture
 * of the equipped one, which the test compares before and after each change.
 */
import { expect, test } from 'vitest'
import { open } from './browser'
import { enterGame, tapBeside } from './player'

const isSeen = { state: 'visible' } as const

test('a player activates two runes and their bond, changes the equipped rune, and sees it in a fight', async () => {
  const page = await open()
  // Pieces of the ember rune and the cloud rune. The rock rune gives a shield in the first round.
  await enterGame(page, 'runesmith', 'unlock', 'item 1 61 30', 'item 1 64 30', 'rune 7 1')
  const panel = (name: string) => page.locator(`[data-ui="FuShi/${name}"]`)
  const entry = page.locator('[name=btn_lilian1]')
  await entry.click()
  await panel('FuShiPanel').getByText('还没有穿戴符石').waitFor(isSeen)
  await panel('FuShiPanel').locator('[name=btn_enter]').click()

  const runes = panel('FuShiMainComp').locator('[name=ls_item] [data-ui="Common/IconFuShi"]')
  const dialog = panel('FuShiLevelUpPanel')
  // Takes the first icon that can be activated in each pass. `:scope` makes the filter test the
  // icon itself and not something inside it.
  for (const name of ['火种符石', '流云符石']) {
    await runes
      .filter({ hasText: '可激活' })
      .filter({ has: page.locator(':scope[data-c3="1"]') })
      .first()
      .click()
    await dialog.locator('[name=btn_jihuo]').click()
    await dialog.getByText(name).waitFor(isSeen)
    // The second rune is activated but not equipped, so its dialog stays open and is closed after
    // the loop.
    if (name === '流云符石') break
    await dialog.locator('[name=btn_chuandai]').click()
    await dialog.waitFor({ state: 'hidden' })
  }
  await dialog.locator('[name=btn_close]').click()
  await runes.first().getByText('已装备').waitFor(isSeen)
  await panel('FuShiMainPanel').locator('[name=btn_jiban]').click()
  await panel('FuShiJiBanItemComp')
    .filter({ hasText: '云开见日' })
    .and(page.locator('[data-c1="1"]'))
    .waitFor()
  await panel('FuShiMainPanel').locator('[name=btn_close]').click()
  await entry.click()
  await panel('FuShiPanel').getByText('羁绊属性').waitFor(isSeen)
  expect(await panel('FuShiPanel').locator('[name=ls_attrall]').innerText()).toContain('80')

  await tapBeside(page, panel('FuShiPanel'))
  // A function, so that each call reads the picture anew: with the first rune, with none, and with
  // the new one.
  const picture = () => entry.locator('[name=icon]').innerHTML()
  const worn = await picture()
  await entry.click()
  await panel('FuShiPanel').locator('[name=btn_enter]').click()
  await panel('FuShiMainComp').locator('[name=nd_fushi0]').click()
  await dialog.locator('[name=btn_tuoxia]').click()
  // The empty slot must be visible first; otherwise `bare` could still hold the old picture.
  await panel('FuShiMainComp').locator('[name=img_add0]').waitFor(isSeen)
  const bare = await picture()
  expect(bare).not.toBe(worn)
  await runes.getByText('磐岩符石').click()
  await dialog.locator('[name=btn_chuandai]').click()
  await expect.poll(picture).not.toBe(bare)
  await panel('FuShiMainPanel').locator('[name=btn_close]').click()
  await panel('FuShiMainPanel').waitFor({ state: 'hidden' })

  await page.locator('[name=btn_maoxian]').click()
  await page.locator('[data-ui="MaoXian/MaoXianPanel"] [name=btn_tiaozhan]').click()
  const fight = page.locator('[data-ui="PvpFight/PvpFightPanel"]')
  await fight.locator('[name=nd_left0]').getByText('磐岩符石').waitFor(isSeen)
  // One rune is equipped, so the second place in the fight stays hidden.
  expect(await fight.locator('[name=nd_left1]').isVisible()).toBe(false)
})
