/*
 * Plays the game in a browser while the proxy from `openLine` drops, refuses, delays or holds back
 * its traffic, and checks that the page recovers and that no tap is lost or paid twice. The first
 * test starts a server of its own with a short heartbeat, while the others share the injected one.
 * In each test the page is opened at the proxy's address, so the line can be disturbed at chosen
 * moments. Results are read from visible text, console messages or the page's own data, usually by
 * polling, since an answer may still be on its way.
 */
import { mkdtempSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { expect, inject, onTestFinished, test } from 'vitest'
import { startServer } from '../server/main'
import { TestClient } from '../server/testing'
import { open } from './browser'
import { openLine } from './line'
import type { GamePage } from './pages/game'
import { clickSeen, closeReward, enterGame, passTime, sendCommand } from './player'

/**
 * Globals of the page, not of the test process. They exist only inside functions passed to
 * `page.evaluate`.
 */
declare const { GData, GModule, GView }: GamePage

/** Seconds between two heartbeats. After two missed ones, the connection counts as lost. */
const heartbeat = 1

test('a connection that falls silent and is then refused is noticed quickly, and restored', async () => {
  const data = mkdtempSync(join(tmpdir(), 'line-'))
  const client = process.env.CLIENT ?? 'generated/test'
  // Port 0 lets the system pick a free port; the proxy takes the real one from `server.url`.
  const server = await startServer({ port: 0, client, data, debug: true, taught: true, heartbeat })
  // Vitest runs these hooks in reverse order, so the proxy opened below is closed first, then the
  // server, and the data directory goes last.
  onTestFinished(async () => {
    await server.close()
    rmSync(data, { recursive: true, force: true })
  })
  const line = await openLine(server.url)
  const page = await open(line.url)
  // The first interruption comes before the home screen has loaded.
  await page.route('**/ui/MainHUD.html', route => {
    // Cuts every open connection but leaves the line open, so the request continued next goes
    // through a new one.
    line.restore()
    return route.continue()
  })
  await enterGame(page, 'in a tunnel')
  await page.locator('[data-layer=loading] > *').waitFor({ state: 'hidden' })
  await sendCommand(page, 'item 1 1 700')
  const coins = page.locator('[name=nd_res1]')
  await coins.getByText('700').waitFor()

  const wait = page.locator('[data-layer=loading] > *')
  // Measures from its own call, so call it right after changing the line. The timeout of 20
  // seconds exceeds both bounds below (12 and 15), so a late change fails with the measured time.
  const since = async (state: 'visible' | 'hidden') => {
    const start = Date.now()
    await wait.waitFor({ state, timeout: 20_000 })
    return (Date.now() - start) / 1000
  }
  // The sockets stay open while their data is dropped, so the page gets no close event and has
  // only the missing heartbeats to go by.
  line.silence()
  // The browser itself would only notice after a minute.
  expect(await since('visible')).toBeLessThan(2 * heartbeat + 10)
  await page.getByText('网络已断开，正在重新连接…').waitFor()
  // Closes the silent connections and each new one at once, so an attempt to reconnect within the
  // next half second fails.
  line.refuse()
  await page.waitForTimeout(500)
  line.restore()
  // Attempts to reconnect are five seconds apart.
  expect(await since('hidden')).toBeLessThan(5 + 10)
  // 700 + 50 = 750 shows that the new connection carries commands and that the earlier coins were
  // kept.
  await sendCommand(page, 'item 1 1 50')
  await coins.getByText('750').waitFor()
})

test('a double tap on a reward claims it without an error', async () => {
  const line = await openLine(inject('game'))
  const page = await open(line.url, {})
  const refused: string[] = []
  // Attached before the login, so that a protocol error from any later step ends up in `refused`,
  // which must still be empty at the end.
  page.on('console', message => message.text().includes('错误协议') && refused.push(message.text()))
  await enterGame(page, 'hasty', 'unlock', 'stage 7', 'mail 来信', 'progress summon')
  // The proxy delays each direction by half of this, 75 ms. The second click of a `dblclick`
  // follows at once, so it comes before the first answer.
  line.slowDown(150)
  const home = page.locator('[data-ui="MainHUD/MainHUDPanel"]')
  const failure = page.getByText('附件领取失败，请稍后再试')

  await home.locator('[name=btn_yewai]').click()
  await home.getByText('邮件').click()
  const mail = page.locator('[data-ui="Mail/MailDetailPanel"]')
  await page.locator('[data-ui="Mail/MailItemComp"]').getByText('来信').click()
  await mail.locator('[name=btn_lingqu]').dblclick()
  await closeReward(page)
  await mail.locator('[name=btn_close]').click()
  await page.getByText('一键领取').dblclick()
  await closeReward(page)
  expect(await failure.count()).toBe(0)
  await page.locator('[data-ui="Mail/MailPanel"] [name=btn_close]').click()
  await home.locator('[data-ui="MainHUD/MainTaskComp"]').dblclick()

  await home.locator('[name=btn_stage]').click()
  const tasks = page.locator('[data-ui="Task/TaskPanel"]')
  // Buttons outside the current view may match too, so only the first visible one is taken.
  await tasks.getByText('领 取').filter({ visible: true }).first().dblclick()
  await closeReward(page)
  await tasks.getByText('关卡能力').click()
  await tasks.getByText('学 习').filter({ visible: true }).first().dblclick()
  await tasks.getByText('已学会').filter({ visible: true }).first().waitFor()
  expect(refused).toEqual([])
})

test('on a slow connection, no request is lost and nothing is paid twice', async () => {
  const [diamond, ticket, hourglass, meal, voucher] = [2, 5, 16, 99, 999] as const
  // Prepares the account without a browser. This client is closed before the page logs in.
  const hero = await TestClient.login(inject('game'), `patient${process.env.AGAIN ?? ''}`)
  const begin = [
    'level 40',
    'unlock',
    'mineevent',
    'minekind 0 1',
    'minekind 1 1',
    'servitor 3 1',
    'servitor 3 1',
  ]
  const supplies = [
    `item 1 ${diamond} 5000`,
    `item 1 ${meal} 5`,
    `item 1 ${voucher} 300`,
    'rune 1 1',
    'rune 7 1',
  ]
  // Sent one at a time, as later steps build on earlier ones: the servitors must exist before they
  // can be sent to a mine.
  for (const command of [...begin, ...supplies]) await hero.command(command)
  // Joins the servitors of all such messages so far. The newest come last, so slot 0 takes
  // `at(-1)` and slot 1 takes `at(-2)`, and no servitor is sent twice.
  const crew = hero.all('RespServitor').flatMap(({ servitors }) => servitors)
  for (const slot of [0, 1])
    await hero.ask('ReqMineGather', { slot, servitor_id: [crew.at(-1 - slot)!.pid] }, 'RespMineData')
  // Moves the clock 14,400 seconds ahead, so that both mines are ready to collect in the last part
  // of this test.
  await hero.command(`timemock ${Math.floor(Date.now() / 1000) + 4 * 3600}`)
  hero.close()

  const line = await openLine(inject('game'))
  const page = await open(`${line.url}test/pages/game.html`)
  await enterGame(page, 'patient')
  const panel = (name: string) => page.locator(`[data-ui="${name}"]`)
  // Reads what the page knows, which changes only after an answer has arrived. The id is passed as
  // an argument because the function runs in the browser and can't see variables of the test.
  const held = (id: number) => page.evaluate(id => GData.myUserInfoPool.getRes(id).count, id)
  const before = { hourglass: await held(hourglass), ticket: await held(ticket) }

  // Two purchases in the shop. The second one waits for its turn, but its window closes at once too.
  await page.evaluate(() => GModule.openPanel('Store', 'StorePanel', { page: 1 }))
  const buy = panel('Store/StoreDetailPanel').locator('[name=btn_goumai]')
  const tile = (name: string) =>
    panel('Store/StorePanel').locator('[data-ui="Common/IconItemStore"]').filter({ hasText: name }).first()
  await tile('加速沙漏').waitFor()
  // No answer gets through until the callback ends, so waiting for a hidden window in here proves
  // that it closes without one.
  await line.hold(async () => {
    await tile('加速沙漏').click()
    await buy.click()
    await buy.waitFor({ state: 'hidden' })
    await tile('挑战券').click()
    await buy.click()
    await buy.waitFor({ state: 'hidden' })
  })
  await expect.poll(() => held(hourglass)).toBeGreaterThan(before.hourglass)
  await expect.poll(() => held(ticket)).toBeGreaterThan(before.ticket)
  await page.evaluate(() => GView.closeUI('StorePanel'))

  // Goods can't be bought again while their payment with vouchers is pending.
  await page.evaluate(() => GModule.openPanel('LingDi', 'LingDiGuaJiPanel'))
  const [week, month] = ['btn_qitian', 'btn_yiyue'].map(name =>
    panel('LingDi/LingDiGuaJiPanel').locator(`[name=${name}]`),
  )
  const price = panel('Common/DJJCostPanel')
  await month!.waitFor()
  await line.hold(async () => {
    for (const offer of [week!, month!]) {
      await offer.click()
      await clickSeen(price.locator('[name=btn_confirm]'))
      await price.waitFor({ state: 'hidden' })
    }
    // Both payments are still unanswered here, so this tap must bring up the notice instead of
    // another price window.
    await month!.click()
    await page.getByText('正在处理，请稍候').waitFor()
  })
  // One payment for each offer leaves 202 vouchers. Another payment of 68 would leave 134.
  await expect.poll(() => held(voucher)).toBe(300 - 30 - 68)
  await page.evaluate(() => GView.closeUI('LingDiGuaJiPanel'))

  // Three taps before the answer pay for one step.
  await page.evaluate(() => GModule.openPanel('Vip', 'VipPanel'))
  const vip = panel('Vip/VipPanel')
  await vip.getByText('0/6').waitFor()
  const diamonds = await held(diamond)
  await line.hold(async () => {
    for (let tap = 0; tap < 3; tap++) {
      await vip.locator('[name=btn_buy]').click()
      // Long enough that the next tap isn't dropped as a quick one in the same place. Only the
      // pending request can stop it.
      await page.waitForTimeout(1200)
    }
  })
  await vip.getByText('1/6').waitFor()
  await vip.locator('[name=btn_buy]').click()
  await vip.getByText('2/6').waitFor()
  // One step for the three held taps and one for the tap after them, at 20 diamonds each, makes
  // 40.
  expect(diamonds - (await held(diamond))).toBe(2 * 20)
  await page.evaluate(() => GView.closeUI('VipPanel'))

  // Each of the two runes gets a slot of its own.
  const wear = (id: number) =>
    page.evaluate(id => {
      GModule.openPanel('FuShi', 'FuShiLevelUpPanel', { param: GData.aaa.sRuneDataPool.getLine(id)! })
    }, id)
  const rune = panel('FuShi/FuShiLevelUpPanel').locator('[name=btn_chuandai]')
  await wear(1)
  await rune.waitFor()
  // The second rune is put on before the page has heard about the first, so its slot can't be
  // chosen from answered requests alone.
  await line.hold(async () => {
    await rune.click()
    await rune.waitFor({ state: 'hidden' })
    await wear(7)
    // Time to see the second rune. Quick taps in the same place are ignored.
    await passTime(page, 1000)
    await rune.click()
  })
  await rune.waitFor({ state: 'hidden' })
  // Empty slots are filtered out. If both runes had gone into the same slot, one would be missing
  // from the list.
  const worn = () => page.evaluate(() => GData.myFuShiDataPool.equipedRune.filter(Boolean))
  await expect.poll(worn).toEqual([1, 7])

  await page.evaluate(() => GModule.openPanel('ActShimo', 'ActShimoMainPanel'))
  const mine = (slot: number) => panel('ActShimo/ActShimoMineItemComp').nth(slot)
  await mine(1).locator('[name=btn_get]').waitFor()
  // Both mines are collected before either answer arrives, and both must become free for a new
  // crew.
  await line.hold(async () => {
    for (const slot of [0, 1]) await mine(slot).locator('[name=btn_get]').click()
  })
  for (const slot of [0, 1]) await mine(slot).locator('[name=btn_set]').waitFor()
})

test('on a slow line, a purchase right after a reconnection counts as made', async () => {
  const [diamond, hourglass] = [2, 16] as const
  const line = await openLine(inject('game'))
  const page = await open(`${line.url}test/pages/game.html`)
  await enterGame(page, 'late buyer', 'unlock', `item 1 ${diamond} 5000`)
  const held = (id: number) => page.evaluate(id => GData.myUserInfoPool.getRes(id).count, id)
  const before = { diamond: await held(diamond), hourglass: await held(hourglass) }
  let isTold = false
  const told = page.getByText('网络不稳定，刚才的操作可能没有完成').waitFor()
  // Nobody awaits `told`: it may only set the flag. The empty second callback handles its
  // rejection when the message never appears, which is the expected outcome.
  told.then(
    () => {
      isTold = true
    },
    () => {},
  )

  await page.evaluate(() => GModule.openPanel('Store', 'StorePanel', { page: 1 }))
  await page.locator('[data-ui="Common/IconItemStore"]').filter({ hasText: '加速沙漏' }).first().click()
  const buy = page.locator('[data-ui="Store/StoreDetailPanel"] [name=btn_goumai]')
  await buy.waitFor()
  // Set before the cut, so that the new connection is slow from its first byte: 1.5 seconds each
  // way.
  line.slowDown(3000)
  line.restore()
  const wait = page.locator('[data-layer=loading] > *')
  // Waits for the spinner to appear first. Before the page notices the cut, waiting for `hidden`
  // would succeed at once.
  await wait.waitFor()
  await wait.waitFor({ state: 'hidden' })
  // The answer to the reconnection arrives a second later, and the one to the purchase two more seconds later.
  await page.waitForTimeout(2000)
  await buy.click()
  await expect.poll(() => held(hourglass), { timeout: 20_000 }).toBeGreaterThan(before.hourglass)
  const row = await page.evaluate(() => GData.myStoreDataPool.curShopData!.price[0]!.count)
  // The price was paid exactly once, and the warning about an unfinished action hadn't appeared by
  // then.
  expect([before.diamond - (await held(diamond)), isTold]).toEqual([row, false])
})
