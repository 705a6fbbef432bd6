/*
 * Plays the territory screen, first as a player who gathers and hires, then as an owner whose land
 * is visited by a thief. Both tests use one server that is started for this file and closed at its
 * end. `openLand` logs in and returns once the map is drawn; from there, the tests tap places and
 * read the windows that open. The thief has no browser: he is a client that talks to the same
 * server, and the owner's page has to react to what he does.
 */
import type { Page } from 'playwright-core'
import { afterAll, expect, test } from 'vitest'
import { startTestServer, TestClient } from '../server/testing'
import { open } from './browser'
import type { GamePage } from './pages/game'
import { closeReward, enterGame, sendCommand, watchFight } from './player'

declare const { GData, GModule }: GamePage

/** A server of its own, as its clock is moved to the harvest. */
const server = await startTestServer({ client: process.env.CLIENT ?? 'generated/test', taught: true })
afterAll(() => server.close())
/**
 * How far the server's clock has been moved ahead of the real time. It is raised before each move,
 * so the clock only goes forward.
 */
let hours = 0

const ui = (page: Page, name: string) => page.locator(`[data-ui="${name}"]`)
const panel = (page: Page, name: string) => ui(page, `LingDi/${name}`)
/**
 * `map(page, 'nd_res0')` looks for `[name=nd_res0]` inside the window `LingDi/LingDiPanel`, so
 * equal names in other windows don't interfere.
 */
const map = (page: Page, name: string) => panel(page, 'LingDiPanel').locator(`[name=${name}]`)

async function openLand(account: string, ...commands: string[]) {
  const page = await open(`${server.url}test/pages/game.html`)
  await enterGame(page, account, 'unlock', ...commands)
  await ui(page, 'MainHUD/MainHUDPanel').locator('[name=btn_yewai]').click()
  await page.getByText('领地', { exact: true }).filter({ visible: true }).click()
  await map(page, 'nd_res0').waitFor()
  return page
}

test('a farmer gathers berries, a second one is hired, and the steward keeps them busy', async () => {
  const page = await openLand('settler', 'level 30', 'item 1 11 60')
  await map(page, 'nd_res0').locator('[name=img_res]').click()
  await panel(page, 'LingDiResGetPanel').locator('[name=btn_caiji]').click()
  await map(page, 'nd_res0').getByText('×1').waitFor()
  // The text says that no farmer is idle: the only one is at work.
  await map(page, 'lbl_status1').getByText('空闲：0').waitFor()
  hours++
  // The command takes seconds. With `hours` at 1, this is 3600 seconds from now, and the harvest
  // is due.
  await sendCommand(page, `servertime ${Math.floor(Date.now() / 1000) + 3600 * hours}`)
  await closeReward(page, '1000')
  await map(page, 'nd_res0').getByText('×1').waitFor({ state: 'hidden' })

  await map(page, 'btn_worker').click()
  const farmers = panel(page, 'LingDiWorkerPanel')
  // A double tap must hire one farmer, so the total awaited next is 2.
  await farmers.locator('[name=btn_get]').dblclick({ delay: 50 })
  await farmers.getByText('共有2名农夫').waitFor()
  await farmers.locator('[name=btn_close]').click()

  // The steward chooses the place that the player is looking at.
  await map(page, 'nd_res4').locator('[name=img_res]').click()
  const place = panel(page, 'LingDiResGetPanel')
  await place.getByText('采 集', { exact: true }).waitFor()
  await page.evaluate(() => {
    // Fixed before the steward's window opens, so that choices made in the page with `Math.random`
    // come out the same in each run.
    Math.random = () => 0.999
    GModule.openPanel('LingDi', 'LingDiGuaJiPanel')
  })
  const steward = panel(page, 'LingDiGuaJiPanel')
  await steward.locator('[name=btn_shiyong]').click()
  await ui(page, 'Common/CommonTip').getByText('开始试用').filter({ visible: true }).click()
  // `all()` takes the boxes that exist at this moment and doesn't wait for more.
  for (const kind of await steward.locator('[name=checkbox1]').all()) await kind.click()
  await steward.locator('[name=btn_start]').click()
  // This window has been open since before the steward started. Its button must change from
  // gathering to adjusting by itself.
  await place.getByText('调 整', { exact: true }).waitFor()
  await place.locator('[name=btn_close]').click()
  // Now neither of the two farmers is idle.
  await map(page, 'lbl_status1').getByText('空闲：0').waitFor()
  await map(page, 'nd_guaji').click()
  await map(page, 'btn_guaji').waitFor()
})

test('an owner sees a thief arrive, and drives him away', async () => {
  const page = await openLand('owner', 'level 40')
  const thief = await TestClient.login(server.url, `thief${process.env.AGAIN}`)
  for (const command of ['unlock', 'level 40']) await thief.command(command)
  const { neighbor } = await thief.ask('ReqLandList', { refresh: 0 }, 'RespLandList')
  const uid = await page.evaluate(() => GData.myUserInfoPool.uid)
  // Fails at the next use of `land` if the owner isn't among the neighbours that the thief was
  // offered.
  const land = neighbor.find(({ player }) => player!.uid === uid)!
  await sendCommand(page, 'attr 1 100000000', 'attr 2 100000000')
  const place = map(page, 'nd_res1')
  await place.locator('[name=img_res]').click()
  // The window has to be open before the thief comes, because the test is about it closing by
  // itself when he arrives.
  await panel(page, 'LingDiResGetPanel').waitFor()
  // Entry 1 of the land's ids belongs to the place `nd_res1` that the owner is looking at.
  await thief.ask('ReqLandGather', { land_id: land.land_id[1], worker_num: 1 }, 'RespLandRes')
  await panel(page, 'LingDiResGetPanel').waitFor({ state: 'hidden' })

  await place.getByText('00:').waitFor()
  await place.locator('[name=img_res]').click()
  await panel(page, 'LingDiResFightPanel').locator('[name=btn_quzhu]').click()
  await watchFight(page)
  const result = ui(page, 'MaoXian/MaoXianResultPanel')
  await result.getByText('小偷落荒而逃').waitFor()
  // Near the corner, as a click goes to the middle by default, where the result itself may be in
  // the way.
  await result.locator('[name=nd_close]').click({ position: { x: 9, y: 9 } })
  await place.getByText('00:').waitFor({ state: 'hidden' })
  // The thief had sent 1 worker. The server's news to him must show that worker as free again, and
  // it may arrive a little later, hence the poll.
  await expect.poll(() => thief.latest('RespLandInfo').worker_remain).toBe(1)

  await map(page, 'btn_jishi').click()
  await panel(page, 'LingDiRecordPanel').getByText('击退了').waitFor()
})
