/*
 * Raises fairies through the game's windows: one test hatches an egg and levels the fairy up, the
 * other spends fairies and stones on rank-ups and releases a fairy. Both enter through
 * `openFairies` and then work in the main panel that it returns. The amounts given at the start
 * are chosen to run out exactly, so the numbers on the screen show what each step has cost or paid
 * back.
 */
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { open } from './browser'
import { closeReward, enterGame, sendCommand } from './player'

const isSeen = { state: 'visible' } as const
const isGone = { state: 'hidden' } as const

/**
 * Takes the page first and the name later, so a test binds its page once and then asks for panels
 * by name.
 */
const panelsOf = (page: Page) => (name: string) => page.locator(`[data-ui="Fairy/${name}"]`)

async function openFairies(page: Page) {
  await page.locator('[name=btn_lilian2]').click()
  // The second tap falls on the level-up button.
  await panelsOf(page)('FairyPanel').locator('[name=btn_enter]').dblclick()
  return panelsOf(page)('FairyMainPanel')
}

test('the first fairy hatches, grows to level 3 and accompanies the hero', async () => {
  const page = await open()
  const panel = panelsOf(page)
  await enterGame(page, 'fairy friend', 'unlock', 'item 1 19 10', 'item 1 18 40')
  const figures = page.locator('[name=nd_hero] [data-action]')
  // `count` doesn't wait. Without this line `alone` could be 0, and the comparison at the end
  // would be wrong.
  await figures.first().waitFor({ state: 'attached' })
  const alone = await figures.count()
  const main = await openFairies(page)
  await main.locator('[name=btn_fudan]').click()
  const eggs = panel('FairyFudanPanel')
  const nest = eggs.locator('[data-ui="Fairy/FairyFudanComp"]').first()
  await nest.click()
  await eggs.locator('[name=btn_fuhua]').click()
  await panel('FairyGetPanel').getByText('点击任意处继续').click()
  await panel('FairyGetPanel').waitFor(isGone)
  await nest.getByText('已孵化').waitFor(isSeen)
  await eggs.locator('[name=btn_close]').click()

  const scales = main.locator('[name=nd_res1] [name=lbl_num]')
  // Ten level-ups at 4 scales each use up the 40 from the start: 36, 32, down to 0. Polling the
  // rest after each tap keeps the next tap from coming before the last one has taken effect.
  for (let left = 36; left >= 0; left -= 4) {
    await main.locator('[name=btn_lvup]').click()
    await expect.poll(() => scales.textContent()).toBe(String(left))
  }
  await main.getByText('1阶3级').waitFor(isSeen)
  await main.getByText('出战中').waitFor(isSeen)
  await main.locator('[name=btn_close]').click()
  await main.waitFor(isGone)
  expect(await page.locator('[name=btn_lilian2]').textContent()).toContain('3')
  // The hero's side has one figure more than before the fairy hatched.
  await expect.poll(() => figures.count()).toBe(alone + 1)
})

test("a fairy that is at work can be used for another one's rank-up; a released fairy returns stones", async () => {
  const page = await open()
  const panel = panelsOf(page)
  // The blue fairy counts for 20 stones, each green one for 10.
  const fairies = ['fairy 9 26', 'fairy 5 1', 'fairy 2 1', 'fairy 1 1']
  // The 20 stones, the blue fairy and one green fairy make 20 + 20 + 10 = 50, the price of the
  // rank-up.
  await enterGame(page, 'fairy breeder', 'unlock', ...fairies, 'item 1 17 20')
  const main = await openFairies(page)
  const icons = main.locator('[data-ui="Common/IconFairy"]')
  await main.getByText('出战中').waitFor(isSeen)

  await main.locator('[name=btn_paiqian]').click()
  const labor = panel('FairyLaborPanel')
  await labor.locator('[data-ui="Fairy/FairyLaborComp"]').first().click()
  const choice = panel('FairyChoosePanel')
  await choice.locator('[data-ui="Common/IconFairy"]').nth(2).click()
  await choice.locator('[name=btn_confirm]').click()
  await labor.getByText('2/小时').waitFor(isSeen)
  await labor.locator('[name=btn_close]').click()

  await main.getByText('升 阶').click()
  const material = page.locator('[data-ui="Common/MaterialPanel"]')
  const take = (index: number) => material.locator('[data-ui="Common/MaterialIcon"]').nth(index).click()
  // Two materials stay below 50, so the confirmation must be refused with a message.
  await take(1)
  await take(0)
  await material.locator('[name=btn_confirm]').click()
  await page.getByText('请先选够升阶所需的材料').waitFor(isSeen)
  await take(3)
  await material.getByText('50/50').waitFor(isSeen)
  // The price is already covered, so this fourth tap must not add anything: three materials remain
  // chosen.
  await take(2)
  expect(await material.locator('[data-c2="1"][data-ui="Common/MaterialIcon"]').count()).toBe(3)
  await material.locator('[name=btn_confirm]').click()
  await main.getByText('2阶6级').waitFor(isSeen)
  // Of the four fairies, two went into the rank-up, which leaves two with a level.
  expect(await icons.getByText('Lv.', { exact: false }).filter({ visible: true }).count()).toBe(2)

  const question = page.locator('[data-ui="Common/CommonTip"]')
  await main.locator('[name=btn_release]').click()
  await page.getByText('出战中的宠物不能放生').waitFor(isSeen)
  await icons.nth(1).click()
  await main.locator('[name=btn_release]').click()
  await question.locator('[name=btn_confirm]').click()
  // The rank-up spent all 20 stones, so the 10 shown here come from the released fairy alone.
  await expect.poll(() => main.locator('[name=nd_res0] [name=lbl_num]').textContent()).toBe('10')
  await main.getByText('出战中').waitFor(isSeen)

  // The fairy with the new rank stays selected, although one before it is gone.
  await closeReward(page)
  await sendCommand(page, 'fairy 7 2', 'fairy 1 26', 'fairy 2 1', 'item 1 17 20')
  await closeReward(page, '20')
  await icons.nth(2).click()
  await main.getByText('升 阶').click()
  await take(0)
  await take(2)
  await material.locator('[name=btn_confirm]').click()
  // This material is asked about before it is used up, so the rank-up needs a second confirmation.
  await question.getByText('“梦独角”会作为升阶材料离开你').waitFor(isSeen)
  await question.locator('[name=btn_confirm]').click()
  await main.getByText('2阶6级').waitFor(isSeen)
  // The rank alone could belong to another fairy; the name proves that the selection is still the
  // same one.
  await main.getByText('糯米').waitFor(isSeen)
})
