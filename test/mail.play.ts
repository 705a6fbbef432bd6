/*
 * Works through the mailbox as a player would: reading, claiming and deleting the welcome mails,
 * then claiming one sent by a command, and finally trying to claim without a connection. In the
 * first test, each step builds on what the previous one left in the box. The red point on the way
 * to the mailbox must follow its content.
 */
import { expect, test } from 'vitest'
import { open } from './browser'
import { closeReward, enterGame, sendCommand } from './player'

const isSeen = { state: 'visible' } as const

test('mails are read, claimed and deleted, and a new mail raises a red point', async () => {
  const page = await open()
  await enterGame(page, 'reader')
  const entry = page.locator('[name=btn_yewai] [name=img_red]')
  const box = page.locator('[data-ui="Mail/MailPanel"]')
  const detail = page.locator('[data-ui="Mail/MailDetailPanel"]')
  const rows = box.locator('[data-ui="Mail/MailItemComp"]')
  // Expects the home screen, so the box has to be closed before it is called again.
  const openBox = async () => {
    await page.getByText('野外', { exact: true }).click()
    await page.getByText('邮件', { exact: true }).first().click()
    await box.waitFor()
  }

  // The welcome mails of a new player. A deleted mail gives him its gift first.
  await openBox()
  await rows.getByText('欢迎来到星环').click()
  await detail.locator('[name=btn_shanchu]').click()
  await page.locator('[data-ui="Common/CommonTip"]').getByText('确 定').filter({ visible: true }).click()
  await closeReward(page)
  // Two welcome mails minus the deleted one. Polled, as the list may change a little later than
  // the reward window closes.
  await expect.poll(() => rows.count()).toBe(1)
  for (const row of await rows.all()) {
    await row.click()
    await detail.locator('[name=btn_close]').click()
    // The next row can be clicked only when the window no longer covers it.
    await detail.waitFor({ state: 'hidden' })
  }
  await box.locator('[name=btn_shanchu]').click()
  await box.getByText('还没有邮件').waitFor()
  // With nothing left to claim, the button is marked by a class.
  expect(await box.locator('[name=btn_lingqu]').getAttribute('class')).toContain('grayed')
  await box.locator('[name=btn_close]').click()
  await entry.waitFor({ state: 'hidden' })

  await sendCommand(page, 'mail [b]来信[/b]')
  await entry.waitFor(isSeen)
  await openBox()
  // The brackets must appear as typed: a title isn't read as markup.
  await rows.getByText('[b]来信[/b]').click()
  await detail.locator('[name=btn_lingqu]').click()
  await closeReward(page)
  await detail.getByText('已领取').waitFor()
  // `data-c1="1"` marks a gift as received. The second test expects none of these after a failed
  // claim.
  expect(await detail.locator('[data-ui="Common/IconItem"][data-c1="1"]').count()).toBe(1)
  await detail.locator('[name=btn_close]').click()
  await box.locator('[name=btn_close]').click()
  await entry.waitFor({ state: 'hidden' })
})

test("without a connection, a claimed mail doesn't look claimed", async () => {
  const page = await open()
  await enterGame(page, 'cut off')
  await page.getByText('野外', { exact: true }).click()
  await page.getByText('邮件', { exact: true }).first().click()
  await page.locator('[data-ui="Mail/MailItemComp"]').getByText('欢迎来到星环').click()
  await page.context().setOffline(true)
  const detail = page.locator('[data-ui="Mail/MailDetailPanel"]')
  await detail.locator('[name=btn_lingqu]').click()
  // The test expects that nothing changes, so there is no event to wait for. This gives the page
  // time to show a wrong result.
  await page.waitForTimeout(500)
  expect(await detail.locator('[name=btn_lingqu]').isVisible()).toBe(true)
  expect(await detail.locator('[data-ui="Common/IconItem"][data-c1="1"]').count()).toBe(0)
})
