/*
 * Plays a season of the battle pass in the game, from the first claim to the mail with the rewards
 * that were left. The steps build on each other: the level, the purchase and the changed time
 * carry over, so their order matters. Most steps wait for a text or a reward window before the
 * next tap.
 */
import { expect, test } from 'vitest'
import { open } from './browser'
import { clickSeen, closeReward, enterGame, sendCommand } from './player'

const isSeen = { state: 'visible' } as const

test('a season of the battle pass: claiming rewards, buying the pass and a level, and getting the rest by mail', async () => {
  const page = await open()
  await enterGame(page, 'season')
  await sendCommand(page, 'level 14')
  const icon = page.locator('[data-ui="MainHUD/MainHUDRUIconComp"]').filter({ hasText: '战令' })
  await icon.locator('[name=img_red]').waitFor(isSeen)
  await icon.click()

  const pass = page.locator('[data-ui="ActivityPass/ActPassPanel"]')
  // Finds a row by its exact number in the number label, so that 1 matches neither 10 nor an
  // amount of 1.
  const level = (number: number) =>
    pass
      .locator('[data-ui="ActivityPass/ActPassItemComp"]')
      .filter({ has: page.getByText(String(number), { exact: true }).and(page.locator('[name=lbl_num]')) })
  await level(1).dblclick()
  await closeReward(page, '30')
  await level(1).getByText('已领取').waitFor(isSeen)
  await pass.locator('[name=btn_task]').click()
  await pass.getByText('领 取').filter({ visible: true }).click()
  await closeReward(page, '300')
  await pass.getByText('当前 2 级').waitFor()

  await pass.locator('[name=btn_pass]').click()
  await clickSeen(pass.locator('[name=btn_buy]'))
  await page.getByText('购买成功').waitFor()
  await closeReward(page, '680')
  // The purchase has opened a second reward in the row that was already claimed.
  await level(1).click()
  await closeReward(page, '60')
  await pass.getByText('购买等级').click()
  const question = page.locator('[data-ui="Common/CommonTip"]')
  await question.getByText('提升至3级').waitFor()
  await question.getByText('确 定').filter({ visible: true }).click()
  await closeReward(page, '300')
  await pass.getByText('当前 3 级').waitFor()

  // Sets the time 28 days, or 2,419,200 seconds, ahead. The pass is then back at level 1 and for
  // sale again.
  await sendCommand(page, `timemock ${Math.floor(Date.now() / 1000) + 28 * 24 * 3600}`)
  await pass.getByText('当前 1 级').waitFor()
  expect(await pass.locator('[name=btn_buy]').innerText()).toContain('68.00')
  await pass.locator('[name=btn_close]').click()
  await page.getByText('野外', { exact: true }).click()
  await page.getByText('邮件', { exact: true }).first().click()
  await page.locator('[data-ui="Mail/MailItemComp"]').getByText('战令赛季奖励').waitFor(isSeen)
})
