/*
 * Sets gems on a board by dragging them, and checks where they lie while other things happen: a
 * message, a change of player, a slow line or a lost connection. `openBoard` leads to the board,
 * `drag` moves a gem with the real mouse, and `placesOf` reads the positions back as cell numbers.
 * Cells are counted row by row, five to a row, starting with 0. `drag` doesn't wait for its
 * effect, so a test has to wait or poll where the server must answer first.
 */
import type { Locator, Page } from 'playwright-core'
import { expect, inject, test } from 'vitest'
import { TestClient } from '../server/testing'
import { open } from './browser'
import { openLine } from './line'
import type { GamePage } from './pages/game'
import { comeBack, enterGame, tapBeside } from './player'

declare const { GEvent, GModule }: GamePage

const isSeen = { state: 'visible' } as const
/**
 * Size of a cell in pixels. `placesOf` repeats the number, as its callback runs in the browser and
 * can't see this constant.
 */
const cell = 76

const panelsOf = (page: Page) => (name: string) => page.locator(`[data-ui="Gem/${name}"]`)

async function openBoard(page: Page) {
  const panel = panelsOf(page)
  await page.locator('[name=btn_lilian3]').click()
  await panel('GemEnterPanel').locator('[name=btn_enter]').click()
  await panel('GemPanel').waitFor()
  // The mouse works with bare coordinates and doesn't notice a panel in the way, so the entrance
  // must be gone before a gem is dragged.
  await panel('GemEnterPanel').waitFor({ state: 'hidden' })
}

/**
 * Drags a gem by its first cell, and drops it with its corner on cell `to` of the board; -1 is outside the board.
 * `meanwhile` runs before the drop.
 */
async function drag(page: Page, gem: Locator, to: number, meanwhile = async () => {}) {
  // Positions within the window, as the mouse needs them. The box is null for a gem that isn't
  // visible, so a caller must pass one that can be seen.
  const from = (await gem.boundingBox())!
  const board = (await panelsOf(page)('GemFillComp').boundingBox())!
  const held = { x: 30, y: 30 }
  // Cell 8 is column 3 of row 1, so the corner belongs 228 pixels to the right of the board's
  // corner and 76 below it.
  const x = to < 0 ? 20 : board.x + (to % 5) * cell
  const y = to < 0 ? 1200 : board.y + Math.floor(to / 5) * cell
  await page.mouse.move(from.x + held.x, from.y + held.y)
  await page.mouse.down()
  await page.mouse.move(from.x + held.x + 12, from.y + held.y + 12)
  // Adds the same offset as at the start, so that the corner of the gem, not the pointer, meets
  // the corner of the cell.
  await page.mouse.move(x + held.x, y + held.y, { steps: 3 })
  // The button is still pressed here, so whatever runs now finds the gem in the air.
  await meanwhile()
  await page.mouse.up()
}

/** Pretends that other data of the schemes has changed. */
const hearScheme = (page: Page) =>
  page.evaluate(() => GEvent.dispatch('EVENT_FANGAN_INFO', { reason: 1, def_scheme: 1, schemes: [] }))

/** Cells with the corners of the gems. */
const placesOf = (page: Page) =>
  panelsOf(page)('GemFillComp')
    .locator('[data-ui="Gem/GemLargeComp"]')
    .evaluateAll(gems =>
      (gems as HTMLElement[])
        .filter(gem => !gem.hidden)
        .map(({ style }) => (Number.parseFloat(style.top) / 76) * 5 + Number.parseFloat(style.left) / 76)
        .sort((a, b) => a - b),
    )

const closeReward = (page: Page) => tapBeside(page, panelsOf(page)('GemRewardPanel'))

/** Two gems, which each cover two cells side by side. */
const pair = 'item 11 101 2'

test('a player buys gems, sets and moves them, composes three, and changes the drawing and its name', async () => {
  const page = await open()
  await enterGame(page, 'jeweller', 'unlock', pair, 'item 12 2 1', 'item 1 25 300')
  const panel = panelsOf(page)
  const board = panel('GemPanel')
  await openBoard(page)

  await board.locator('[name=btn_baoshi]').click()
  await panel('GemShopPanel').getByText('粗布宝石袋').first().click()
  const detail = page.locator('[data-ui="Store/StoreDetailPanel"]')
  // Two taps raise the amount to three. With the pair, that makes the five tiles expected below.
  for (let more = 0; more < 2; more++) await detail.locator('[name=btn_jiahao]').click()
  await detail.locator('[name=btn_goumai]').click()
  await closeReward(page)
  await panel('GemShopPanel').locator('[name=btn_back]').click()
  await panel('GemShopPanel').waitFor({ state: 'hidden' })

  // The pair comes first, as its gems are of the first kind.
  const tiles = board.locator('[data-ui="Gem/GemComp"]')
  await expect.poll(() => tiles.count()).toBe(5)
  await drag(page, tiles.nth(0), 0)
  await board.getByText('×2').waitFor(isSeen)
  // The first gem covers cells 0 and 1, so cell 1 must refuse the second one.
  await drag(page, tiles.nth(1), 1)
  expect(await placesOf(page), 'the place is taken').toEqual([0])
  // Cells 8 and 9 end the second row, so a gem of two cells just fits. Now four cells are covered.
  await drag(page, tiles.nth(1), 8)
  await board.getByText('×4').waitFor(isSeen)

  const gems = panel('GemFillComp').locator('[data-ui="Gem/GemLargeComp"]:visible')
  await drag(page, gems.nth(0), 10)
  expect(await placesOf(page), 'nothing moves before the player says so').toEqual([0, 8])
  await board.locator('[name=btn_start]').click()
  // The gem goes from cells 0 and 1 to 1 and 2. Its own old cells must count as free.
  await drag(page, gems.nth(0), 1)
  expect(await placesOf(page), 'over a part of its old place').toEqual([1, 8])
  await drag(page, gems.last(), 8)
  expect(await placesOf(page), 'the other one lies there').toEqual([1, 8])
  // The last gem in the page is the one that was moved before, so the one on cell 8 remains.
  await drag(page, gems.last(), -1)
  await expect.poll(() => placesOf(page)).toEqual([8])
  await board.getByText('×2').waitFor(isSeen)
  await drag(page, tiles.nth(0), 20)
  await board.getByText('×4').waitFor(isSeen)

  await board.locator('[name=btn_hecheng]').click()
  const composing = panel('GemHeChengPanel')
  for (const tile of [0, 2, 3, 4]) await composing.locator('[data-ui="Gem/GemComp"]').nth(tile).click()
  await composing.getByText('100%').waitFor(isSeen)
  await composing.locator('[name=btn_hecheng]').click()
  await closeReward(page)
  // Three gems are used up and one is made, so five tiles become three.
  await expect.poll(() => composing.locator('[data-ui="Gem/GemComp"]').count()).toBe(3)
  await composing.locator('[name=btn_close]').click()

  await board.locator('[name=btn_change]').click()
  await panel('GemTuZhiPanel').getByText('烈火图纸').click()
  await panel('GemTuZhiPanel').locator('[name=btn_change]').click()
  // The drawing needs gems of a higher level, so the game asks.
  await page.locator('[data-ui="Common/CommonTip"]').getByText('确 定').filter({ visible: true }).click()
  await panel('GemTuZhiPanel').locator('[name=btn_close]').click()
  await board.locator('[name=btn_input]').click()
  await panel('GemRenamePanel').locator('[name=input_name]').fill('火之心')
  await panel('GemRenamePanel').locator('[name=btn_ok]').click()
  await board.getByText('火之心').waitFor(isSeen)

  await comeBack(page)
  await openBoard(page)
  // Read after the player has come back, so the places, the name and the drawing must have been
  // saved.
  expect(await placesOf(page)).toEqual([8, 20])
  for (const text of ['火之心', '烈火图纸']) await board.getByText(text).waitFor(isSeen)
})

test("a message from the server doesn't disturb a dragged gem, and the next player sees his own board", async () => {
  const page = await open('test/pages/game.html')
  const heir = `heir of steady${process.env.AGAIN}`
  // Prepares the second account in advance, so that it can open the board as soon as it logs in.
  const other = await TestClient.login(inject('game'), heir)
  await other.command('unlock')
  other.close()
  await enterGame(page, 'steady', 'unlock', pair)
  await openBoard(page)
  const board = panelsOf(page)('GemPanel')
  await drag(page, board.locator('[data-ui="Gem/GemComp"]').first(), 0)
  await board.getByText('×2').waitFor(isSeen)
  await board.locator('[name=btn_start]').click()
  await drag(page, board.locator('[data-ui="Gem/GemFillComp"] [data-ui="Gem/GemLargeComp"]'), 1, async () => {
    await hearScheme(page)
    // A gem in the air is hidden on the board, so no place is reported; its picture under the
    // pointer must survive the message.
    expect(await placesOf(page)).toEqual([])
    expect(await board.locator('[name=nd_drag] [name=nd_drag]').isVisible()).toBe(true)
  })
  await expect.poll(() => placesOf(page)).toEqual([1])
  await board.locator('[name=btn_close]').click()

  await page.evaluate(() => GModule.openPanel('Setting', 'SettingPanel'))
  await page.locator('[name=btn_xuanfu]').click()
  await page.locator('[name=input_username]').fill(heir)
  await page.locator('[name=btn_login]').click()
  await page.getByText('进入游戏').click()
  await openBoard(page)
  // The gem on cell 1 belongs to the first player, so the second one must find an empty board.
  expect(await placesOf(page)).toEqual([])
})

test('on a slow connection, gems stay where they were dropped', async () => {
  const line = await openLine(inject('game'))
  const page = await open(`${line.url}test/pages/game.html`)
  await enterGame(page, 'patient jeweller', 'unlock', pair)
  await openBoard(page)
  const board = panelsOf(page)('GemPanel')
  const tiles = board.locator('[data-ui="Gem/GemComp"]')
  await line.hold(async () => {
    await drag(page, tiles.nth(0), 0)
    // This message lists no schemes and comes while the first drop is still held up. It must not
    // take the gem off the board.
    await hearScheme(page)
    expect(await placesOf(page)).toEqual([0])
    await drag(page, tiles.nth(1), 10)
  })
  // Both gems of two cells count now, so each drop was accepted.
  await board.getByText('×4').waitFor(isSeen)
  expect(await placesOf(page)).toEqual([0, 10])
})

test('a gem that is dropped during a lost connection is saved after it', async () => {
  const line = await openLine(inject('game'))
  const page = await open(line.url)
  await enterGame(page, 'careless jeweller', 'unlock', pair)
  await openBoard(page)
  const tiles = panelsOf(page)('GemPanel').locator('[data-ui="Gem/GemComp"]')
  line.silence()
  await drag(page, tiles.nth(0), 0)
  // The gem lies on the board at once, although the line is silent.
  expect(await placesOf(page)).toEqual([0])
  line.restore()
  // The tile is marked as set only after the line has been restored, and the gem must not have
  // moved meanwhile.
  await panelsOf(page)('GemPanel').getByText('镶嵌中').filter({ visible: true }).waitFor()
  expect(await placesOf(page)).toEqual([0])
})
