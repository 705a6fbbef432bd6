import { mkdtempSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { expect, inject, onTestFinished, test } from 'vitest'
import { startServer } from '../server/main'
import { open } from './browser'
import { openLine } from './line'
import { enterGame, sendCommand } from './player'

/** Seconds between two heartbeats; the line counts as dead after two. */
const heartbeat = 1

test('a line that falls silent, refuses and comes back is noticed at once and restored', async () => {
  const data = mkdtempSync(join(tmpdir(), 'line-'))
  const client = process.env.CLIENT ?? 'generated/test'
  const server = await startServer({ port: 0, client, data, debug: true, taught: true, heartbeat })
  onTestFinished(async () => {
    await server.close()
    rmSync(data, { recursive: true, force: true })
  })
  const line = await openLine(server.url)
  const page = await open(line.url)
  // It breaks for the first time before the home screen stands.
  await page.route('**/ui/MainHUD.html', route => {
    line.restore()
    return route.continue()
  })
  await enterGame(page, 'in a tunnel')
  await page.locator('[data-layer=loading] > *').waitFor({ state: 'hidden' })
  await sendCommand(page, 'item 1 1 700')
  const coins = page.locator('[name=nd_res1]')
  await coins.getByText('700').waitFor()

  const wait = page.locator('[data-layer=loading] > *')
  const since = async (state: 'visible' | 'hidden') => {
    const start = Date.now()
    await wait.waitFor({ state, timeout: 20_000 })
    return (Date.now() - start) / 1000
  }
  line.silence()
  // The browser itself takes a minute to notice.
  expect(await since('visible')).toBeLessThan(2 * heartbeat + 10)
  await page.getByText('网络已断开，正在重新连接…').waitFor()
  line.refuse()
  await page.waitForTimeout(500)
  line.restore()
  // Attempts are five seconds apart.
  expect(await since('hidden')).toBeLessThan(5 + 10)
  await sendCommand(page, 'item 1 1 50')
  await coins.getByText('750').waitFor()
})

test('a double tap on a claim is paid without an error', async () => {
  const line = await openLine(inject('game'))
  const page = await open(line.url)
  const refused: string[] = []
  page.on('console', message => message.text().includes('错误协议') && refused.push(message.text()))
  await enterGame(page, 'hasty', 'unlock', 'stage 7', 'mail 来信', 'progress summon')
  line.slowDown(150)
  const home = page.locator('[data-ui="MainHUD/MainHUDPanel"]')
  const closeReward = () =>
    page.locator('[data-ui="Common/RewardPanel"] [name=nd_close]').click({ position: { x: 9, y: 9 } })
  const failure = page.getByText('附件领取失败，请稍后再试')

  await home.locator('[name=btn_yewai]').click()
  await home.getByText('邮件').click()
  const mail = page.locator('[data-ui="Mail/MailDetailPanel"]')
  await page.locator('[data-ui="Mail/MailItemComp"]').getByText('来信').click()
  await mail.locator('[name=btn_lingqu]').dblclick()
  await closeReward()
  await mail.locator('[name=btn_close]').click()
  await page.getByText('一键领取').dblclick()
  await closeReward()
  expect(await failure.count()).toBe(0)
  await page.locator('[data-ui="Mail/MailPanel"] [name=btn_close]').click()
  await home.locator('[data-ui="MainHUD/MainTaskComp"]').dblclick()

  await home.locator('[name=btn_stage]').click()
  const tasks = page.locator('[data-ui="Task/TaskPanel"]')
  await tasks.getByText('领 取').filter({ visible: true }).first().dblclick()
  await closeReward()
  await tasks.getByText('关卡能力').click()
  await tasks.getByText('学 习').filter({ visible: true }).first().dblclick()
  await tasks.getByText('已学会').filter({ visible: true }).first().waitFor()
  expect(refused).toEqual([])
})
