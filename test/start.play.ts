import { test } from 'vitest'
import { open } from './browser'
import { enterGame, sendCommand } from './player'

test('a start without the shared screens says so, and begins again with a tap', async () => {
  const page = await open()
  await page.locator('[name=btn_login]').waitFor()
  await page.route('**/ui/Common.html', route => route.abort())
  await page.reload()
  await page.getByText('资源加载失败，点击屏幕重试').waitFor()
  await page.unrouteAll()
  await page.mouse.click(375, 600)
  await page.locator('[name=btn_login]').waitFor()
})

test('a feature that does not load says so, the others open, and it comes at the next tap', async () => {
  const page = await open()
  await enterGame(page, 'far away')
  await sendCommand(page, 'unlock')
  const home = page.locator('[data-ui="MainHUD/MainHUDPanel"]')
  const openMail = async () => {
    await home.locator('[name=btn_yewai]').click()
    await home.locator('[name=nd_entry]').getByText('邮件').click()
  }
  await page.route('**/ui/Mail.html', route => route.abort())
  await openMail()
  await page.getByText('资源加载失败，请检查网络后重试').waitFor()
  await page.unrouteAll()
  await home.locator('[name=nd_playeravatar]').first().click()
  const settings = page.locator('[data-ui="Setting/SettingPanel"]')
  await settings.waitFor()
  await settings.locator('[name=btn_close]').click()
  await openMail()
  await page.locator('[data-ui="Mail/MailPanel"]').waitFor()
})
