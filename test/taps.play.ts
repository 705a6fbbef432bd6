/*
 * Checks that a tap doesn't pay for something that has only just appeared under the finger.
 * Purchases, a moved clock, offers that open by themselves and questions change the screen, and
 * `tapOnceChanged` taps the new button shortly afterwards, inside the page. What was paid, or how
 * many fairies are left, is then compared with the value from before. `tapOnceChanged` has to be
 * started before the change and awaited after it, or it would take the new state for the old one
 * and keep waiting.
 */
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import type { PanelName } from '../src/core/GView'
import { Shortage } from '../src/tables'
import { open } from './browser'
import type { GamePage } from './pages/game'
import type { TapsPage } from './pages/taps'
import { enterGame, sendCommand } from './player'

declare const { GData, GModule, GView }: GamePage
/**
 * These functions belong to taps.html, so only the first test, which opens that page, can use
 * them.
 */
declare const { goTo, tapOn, windows }: TapsPage

/**
 * Seconds, like all times here. `midnight` adds eight hours, rounds up to a whole day and takes
 * the hours off again: at 20:00 UTC, which is 04:00 in the game, it gives 16:00 UTC of the next
 * day.
 */
const day = 24 * 3600
const now = () => Math.floor(Date.now() / 1000)
/** The next midnight in the game's time zone, or one `days` later. */
const midnight = (days = 0) => (Math.floor((now() + 8 * 3600) / day) + 1 + days) * day - 8 * 3600
const monday = () => {
  // The shifted time makes `getUTCDay` give the weekday in the game's time zone. A Wednesday gives
  // 8 - 3 = 5 days, a Sunday 8 % 7 = 1. On a Monday the remainder is 0, and `|| 7` moves on to the
  // next week instead of a moment that has passed.
  const daysUntil = (8 - new Date((now() + 8 * 3600) * 1000).getUTCDay()) % 7 || 7
  // `midnight()` is already one day ahead, hence one day less.
  return midnight(daysUntil - 1)
}

/**
 * Places where a purchase reveals something more expensive, and the taps that lead there. `npm run sweep` checks all
 * places.
 */
const traps: [module: string, panel: PanelName, path: string[], place: string][] = [
  ['ActivityDaily', 'ActDailyPanel', ['tab_recharge'], 'ls_recharge/0/btn_go'],
  ['ActivityDaily', 'ActDailyPanel', [], 'ls_gift/1/btn_get'],
  ['ActivityPass', 'ActPassPanel', ['btn_gift'], 'ls_gift/0/btn_get'],
  ['Store', 'StorePanel', ['btn_daoju', 'nd_daoju/nd_root/0/nd_root/0'], 'btn_goumai'],
]

test('repeated taps pay only for what was there at the first tap', async () => {
  const page = await open('test/pages/taps.html')
  await enterGame(page, 'restless', 'level 40', 'unlock', 'item 1 2 9000', 'item 1 33 9000')
  await page.evaluate(() => windows())
  for (const [module, panel, path, place] of traps) {
    // If the path can't be followed, the result is `undefined` and the check below fails. A trap
    // that is no longer reached can't pass unnoticed.
    const row = await page.evaluate(
      async ([module, panel, path, place]) =>
        (await goTo({ module, panel }, path)) ? tapOn(place, 350) : undefined,
      [module, panel, path, place] as const,
    )
    expect(row).toMatchObject({ place: expect.stringContaining(place) })
    expect(row!.stray).toBeUndefined()
  }
})

/** Waits until a button appears or changes its text, and taps it `milliseconds` later. Nobody can have meant that. */
const tapOnceChanged = (page: Page, selector: string, milliseconds: number) =>
  page.evaluate(
    async ([selector, milliseconds]) => {
      // Looked up afresh each time, as a window may replace the element when it changes.
      const button = () => document.querySelector<HTMLElement>(selector)
      // Gives the text of a visible button, and `undefined` or false for one that is absent or
      // hidden. One comparison thus notices both a button that appears and a new text.
      const look = () => button()?.checkVisibility() && button()!.textContent
      const before = look()
      // Looks once per frame, with no time limit of its own. If nothing changes, the test runs
      // into its timeout.
      while (look() === before) await new Promise(requestAnimationFrame)
      await new Promise(resolve => setTimeout(resolve, milliseconds))
      // Measured after the pause, so the tap lands where the button is by then.
      const { left, top, width, height } = button()!.getBoundingClientRect()
      const at = { clientX: left + width / 2, clientY: top + height / 2, bubbles: true }
      // The events go to whatever lies on top at that point, as with a finger, and not to the
      // button itself. The element is looked up for each event, since the first one may already
      // change the screen.
      for (const type of ['pointerdown', 'pointerup', 'click'])
        document.elementFromPoint(at.clientX, at.clientY)!.dispatchEvent(new PointerEvent(type, at))
    },
    [selector, milliseconds] as const,
  )

/** Time for the answer, if a tap has bought something. */
const wait = (page: Page) => page.waitForTimeout(500)

/** Offers that a window replaces by itself: its button, purchases that must come before, and the time of the change. */
const changes = [
  [
    'ActivityDaily',
    'ActDailyPanel',
    'ls_gift] > :last-child [name=btn_get',
    [1201, 1301, 1301, 1301],
    midnight,
  ],
  ['ActivityDaily', 'ActCardPanel', 'btn_card', [1201], () => now() + 30 * day],
  ['ActivityPass', 'ActPassPanel', 'btn_buy', [2010], () => midnight(27)],
  ['LingDi', 'LingDiGiftPanel', 'btn_buy', [2201], monday],
  ['LingDi', 'LingDiGuaJiPanel', 'btn_yiyue', [2105], () => now() + 7 * day],
  ['Treasure', 'TreasureCardPanel', 'btn_month', [1203], () => now() + 30 * day, 1],
] as const

test.for(changes)(
  '%s: a finger that waits at %s does not pay for what comes by itself',
  async ([module, panel, button, goods, changesAt, tab = 0]) => {
    const page = await open('test/pages/game.html')
    await enterGame(page, `waits at ${panel}`, 'level 40', 'unlock')
    await page.evaluate(async goods => {
      // One after the other, as the list may hold the same id several times: 1301 is bought three
      // times.
      for (const id of goods) await GData.myStoreDataPool.reqStoreBuy(id)
    }, goods)
    const paid = () => page.evaluate(() => GData.myUserInfoPool.paidRmb)
    // Read after the purchases above, so these don't count as paid by the tap.
    const before = await paid()
    const place = [module, panel, tab] as const
    // The `page` inside this function is the tab number from `place`, not the browser page.
    await page.evaluate(([module, panel, page]) => GModule.openPanel(module, panel, { page }), place)
    await page.waitForFunction(panel => GView.isShowUI(panel), panel)
    // The name is pasted between brackets, which lets the first entry carry a whole path: it
    // becomes `[name=ls_gift] > :last-child [name=btn_get]`.
    const change = tapOnceChanged(page, `[data-ui$="/${panel}"] [name=${button}]`, 1500)
    // Three seconds before the change, so that it happens by itself while the window is open and
    // being watched.
    await sendCommand(page, `timemock ${changesAt() - 3}`)
    await change
    await wait(page)
    expect(await paid()).toBe(before)
  },
)

test('an offer that opens by itself ignores a tap that was meant for something else', async () => {
  const page = await open('test/pages/game.html')
  await enterGame(page, 'tempted', 'level 30', 'unlock')
  // The amount may be missing for an account that has paid nothing, and then counts as 0.
  const paid = () => page.evaluate(() => GData.myUserInfoPool.paidRmb ?? 0)
  const tap = tapOnceChanged(page, '[data-ui$="/ActLimitPanel"] [name=btn_buy]', 700)
  // The value is handed over as an argument, because the function runs in the browser, where this
  // file's imports don't exist.
  await page.evaluate(event => GData.myLimitGiftDataPool.sendTimelyGiftReq(event), Shortage.STAR_SAND)
  await tap
  await wait(page)
  expect(await paid()).toBe(0)
  // The tap must not have closed the offer either.
  expect(await page.evaluate(() => GView.isShowUI('ActLimitPanel'))).toBe(true)

  // The week card opens on the second visit.
  const tapCard = tapOnceChanged(page, '[data-ui$="/YuanShiCardPanel"] [name=btn_buy]', 700)
  for (const visit of [1, 2]) {
    await page.evaluate(() => GModule.openPanel('YuanShi', 'YuanShiPanel'))
    await page.waitForFunction(() => GView.isShowUI('YuanShiPanel'))
    // The first visit is ended here, while the second stays open. The watch was started before
    // both, so it catches the card whenever it comes.
    if (visit === 1) await page.evaluate(() => GView.closeUI('YuanShiPanel'))
  }
  await tapCard
  await wait(page)
  expect(await paid()).toBe(0)
})

test('a question takes no tap that was meant for something else', async () => {
  const page = await open('test/pages/game.html')
  await enterGame(page, 'hasty', 'level 30', 'unlock', 'fairy 1 1', 'fairy 2 1')
  const fairies = () => page.evaluate(() => GData.myFairyDataPool.fairyOwnList.length)
  const all = await fairies()
  await page.evaluate(() => GModule.openPanel('Fairy', 'FairyMainPanel'))
  await page.locator('[data-ui="Fairy/FairyMainPanel"] [name=ls_fairy] > *').nth(1).click()
  const tap = tapOnceChanged(page, '[data-ui="Common/CommonTip"] [name=btn_confirm]', 250)
  await page.locator('[name=btn_release]').click()
  await tap
  await wait(page)
  expect(await fairies()).toBe(all)
  // The same button works once the question has been there for a while. This also proves that the
  // early tap neither answered nor closed it.
  await page.locator('[data-ui="Common/CommonTip"] [name=btn_confirm]').click()
  await expect.poll(fairies).toBe(all - 1)
})
