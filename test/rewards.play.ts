/*
 * Follows rewards on the home screen from the window that announces them to the counter they
 * raise, then the windows that explain an item, and last a chain of questions. It is one session
 * whose parts build on each other: the counter's first value is the base for the later
 * comparisons, and each part leaves the screen free for the next. Commands and calls into the
 * page's globals start what a player would have to earn.
 */
import { expect, test } from 'vitest'
import { open } from './browser'
import type { GamePage } from './pages/game'
import { enterGame, sendCommand } from './player'

declare const { GData, GFun, Handler }: GamePage

test('rewards appear, fly to their counters and can be explained; an answer can open the next question', async () => {
  const page = await open('test/pages/game.html')
  await enterGame(page, 'treasurer')
  // Only visible elements match, so a window that is kept but hidden counts as gone, both for
  // `count` and for the state `hidden`.
  const view = (name: string) => page.locator(`[data-ui="Common/${name}"]`).filter({ visible: true })
  const diamonds = page.locator('[data-ui="MainHUD/PlayerHead"] [name=nd_res2]')
  const counter = diamonds.locator('[name=lbl_num]')
  const before = Number(await counter.textContent())

  // The reward appears and closes by itself, while the counter counts up.
  await counter.evaluate(label => {
    const seen: string[] = []
    // Put on `window` so that a later call into the page can read it; the string 'seen' is
    // evaluated there as the name of this variable.
    Object.assign(window, { seen })
    new MutationObserver(() => seen.push(label.textContent)).observe(label, {
      childList: true,
      subtree: true,
    })
  })
  await sendCommand(page, 'item 1 2 120')
  await view('RewardPanel').getByText('120').waitFor()
  await view('RewardPanel').waitFor({ state: 'hidden' })
  expect(await counter.textContent()).toBe(String(before + 120))
  const passed = ((await page.evaluate('seen')) as string[]).map(Number)
  // One value strictly in between proves that the number counted up instead of jumping. From 500,
  // a 560 would do, but neither 500 nor 620.
  expect(passed.some(number => number > before && number < before + 120)).toBe(true)

  // The items of a quest's reward fly to their counters.
  await sendCommand(page, 'progress summon')
  await page.locator('[data-ui="MainHUD/MainHUDPanel"] [name=nd_maintask] > .dot').waitFor()
  await page.locator('[data-ui="MainHUD/MainHUDPanel"] [name=nd_maintask]').click()
  // The items are visible only during their flight, so the poll has to meet all 30 while they are
  // under way.
  await expect.poll(() => view('ItemRewardComp').count()).toBe(30)
  await view('ItemRewardComp').first().waitFor({ state: 'hidden' })
  await expect.poll(async () => Number(await counter.textContent())).toBeGreaterThan(before + 120)

  // A tap on the counter's picture shows the item's sources, and a tap there its description.
  const mail = 45
  // Leaves the item with a single source, so that exactly one button matches the click on 前 往. The
  // change affects only the table in this page.
  await page.evaluate(mail => {
    Object.assign(GData.aaa.sItemDataPool.getLine(2)!, { getway: [mail] })
  }, mail)
  await diamonds.locator('[name=img_icon]').click()
  await view('GetPathPanel').locator('[name=nd_item]').click()
  await view('TipsItem').getByText('钻石').first().click()
  await view('TipsItem').waitFor({ state: 'hidden' })
  await view('GetPathPanel').getByText('前 往').click()
  await page.locator('[data-ui="Mail/MailPanel"]').waitFor()
  await view('GetPathPanel').waitFor({ state: 'hidden' })

  // The answer to the first question opens a second one.
  await page.evaluate(() => {
    // Makes a handler that shows the given text when it is run, so that each answer leaves a
    // visible trace.
    const toast = (text: string) => Handler.create(GFun, GFun.showMessage, [text])
    const second = Handler.create(GFun, GFun.showTip2, [toast('yes'), toast('no'), 'And now?'])
    // The first handler belongs to confirming and the second to declining. Here the handler for
    // confirming is itself a question, which has to open while the first one is closing.
    GFun.showTip2(second, toast('never'), 'Sure?')
  })
  await view('CommonTip').getByText('确 定').filter({ visible: true }).click()
  await view('CommonTip').getByText('And now?').waitFor()
  await view('CommonTip').getByText('取 消').filter({ visible: true }).click()
  await page.getByText('no', { exact: true }).waitFor()
  // Neither question may be left on the screen after the last answer.
  expect(await view('CommonTip').count()).toBe(0)
})
