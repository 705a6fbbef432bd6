/*
 * Plays the treasure hunt: searching for artifacts, deciding what to do with them, improving the
 * house and the tools, and hunting automatically. Most tests start with `enterHunt` and `hurry`,
 * and then use `dig` or the search button to get a result window. An artifact waits for a decision
 * there, and the search button comes back once it has been sold or handed in. Where effects take
 * time, `passTime` moves the game on, so that moments in the middle of a search can be tested.
 */
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { ResType } from '../src/tables'
import { open } from './browser'
import type { GamePage } from './pages/game'
import { clickSeen, closeReward, comeBack, enterGame, passTime, sendCommand, tapUntil } from './player'

declare const { clock, GData }: GamePage

const panel = (page: Page, name: string) => page.locator(`[data-ui="Treasure/${name}"]`)
/**
 * The child selector asks for an element at least two levels below the window. A name may occur
 * more than once, and the first one counts.
 */
const hunt = (page: Page, name: string) =>
  panel(page, 'TreasureMainPanel').locator(`> * [name=${name}]`).first()
const result = (page: Page, name: string) => panel(page, 'TreasureGetPanel').locator(`[name=${name}]`)
/**
 * The text must be a plain number. A shortened or decorated one would become `NaN`, and each
 * comparison with it would fail.
 */
const silver = async (page: Page) =>
  Number(await hunt(page, 'nd_res1').locator('[name=lbl_num]').textContent())
const close = async (page: Page, name: string) => {
  await panel(page, name).locator('[name=btn_close]').first().click()
  // Waits until the window has gone, so that the next tap can't land on it while it closes.
  await panel(page, name).waitFor({ state: 'hidden' })
}

async function enterHunt(page: Page) {
  await page.locator('[data-ui="MainHUD/MainHUDPanel"] [name=btn_lilian4]').click()
  await panel(page, 'TreasurePanel').locator('[name=btn_enter]').click()
  await hunt(page, 'btn_speed').waitFor()
}

/** Makes searches ten times faster. */
async function hurry(page: Page) {
  await hunt(page, 'btn_speed').click()
  await panel(page, 'TreasureJSQPanel').getByText('10 倍').click()
  await panel(page, 'TreasureJSQPanel').locator('[name=btn_start]').click()
  await panel(page, 'TreasureJSQPanel').waitFor({ state: 'hidden' })
}

/** Digs up an artifact, and waits for the player's options. */
async function dig(page: Page, treasure: number) {
  await sendCommand(page, `find ${treasure}`)
  // The options appear once the search has ended. One of them has to be chosen before the next
  // artifact is dug up.
  await result(page, 'btn_sell').waitFor()
}

test('a hunter sells one artifact, keeps one, and hands others in to complete an order', async () => {
  const page = await open()
  await enterGame(page, 'hunter', 'unlock', 'item 1 51 30', 'seed 1')
  await enterHunt(page)
  await hurry(page)
  // The first search is a real one, by the button. The later ones use a command, so that the
  // artifact is known.
  await hunt(page, 'btn_detect').click()
  await result(page, 'btn_sell').click()
  // The counter may change a little after the sale, so it is read repeatedly.
  await expect.poll(() => silver(page)).toBeGreaterThan(0)
  await hunt(page, 'btn_detect').waitFor()

  await dig(page, 102)
  await result(page, 'btn_set').click()
  const slots = panel(page, 'TreasureGetChoosePanel')
  await slots.locator('[name=ls_artifact1] [name=btn_set]').first().click()
  await slots.locator('[name=ls_artifact1]').getByText('月光石').waitFor()
  // There was one artifact to place, so no slot may offer itself any more. `count` doesn't wait;
  // the text awaited before it shows that the list has been redrawn.
  expect(await slots.locator('[name=btn_set]:visible').count()).toBe(0)
  await close(page, 'TreasureGetChoosePanel')
  // The artifact's attack must count on the hunt screen as well, not only in the house.
  await hunt(page, 'ls_attr').getByText('攻击').waitFor()

  for (const treasure of [101, 102]) {
    await dig(page, treasure)
    await result(page, 'btn_up').click()
    // Handing in 102, the same artifact that now stands in the house, brings up a question first.
    // 101 is taken without one.
    if (treasure === 102) await page.locator('[data-ui="Common/CommonTip"] [name=btn_confirm]').click()
    await hunt(page, 'btn_detect').waitFor()
  }
  await hunt(page, 'nd_detail').click()
  // The button can only be tapped because the two artifacts handed in have completed an order.
  await panel(page, 'TreasureDayTaskDetailPanel').locator('[name=btn_get]:visible').click()
  await page.locator('[data-ui="Common/RewardPanel"]').getByText('40').waitFor()
})

test('an artifact is found whatever the player does meanwhile, and still there after a reload', async () => {
  const page = await open('test/pages/game.html')
  await enterGame(page, 'wanderer', 'unlock', 'item 1 51 30')
  await enterHunt(page)
  await hurry(page)
  // Two artifacts are handed in beforehand, so that an order is ready to be claimed during the
  // next search.
  await dig(page, 101)
  await result(page, 'btn_up').click()
  await dig(page, 101)
  await result(page, 'btn_up').click()
  await hunt(page, 'btn_speed').click()
  await close(page, 'TreasureJSQPanel')

  // He claims an order while the effects of a search are playing.
  await sendCommand(page, 'find 103')
  await hunt(page, 'nd_detail').click()
  const orders = panel(page, 'TreasureDayTaskDetailPanel')
  await orders.locator('[name=btn_get]:visible').click()
  await closeReward(page)
  await close(page, 'TreasureDayTaskDetailPanel')
  // Lets the effects run out. The options must then open although other windows have covered the
  // hunt in the meantime.
  await passTime(page, 8000)
  await result(page, 'btn_sell').click()
  await hunt(page, 'btn_detect').waitFor()

  // He leaves the hunt screen during another search.
  await sendCommand(page, 'find 107')
  // The path through the header picks the hunt's own close button, not one that lies deeper in the
  // window.
  await panel(page, 'TreasureMainPanel').locator('> header > [name=btn_close]').click()
  await passTime(page, 1000)
  await enterHunt(page)
  await passTime(page, 8000)
  // The artifact is left undecided on purpose of the next step: it must survive the reload.
  await result(page, 'btn_sell').waitFor()

  await comeBack(page)
  await enterHunt(page)
  // After the reload the options don't open by themselves; a tap on the screen brings them back.
  await hunt(page, 'nd_click').click()
  await result(page, 'btn_sell').click()
  await hunt(page, 'btn_detect').waitFor()
})

test('the house levels up, a tool is reforged, a map is unlocked, and a set of the handbook is activated', async () => {
  const page = await open()
  await enterGame(
    page,
    'curator',
    'unlock',
    'item 1 51 5',
    'item 1 52 5000',
    'item 1 53 50',
    'item 1 56 2',
    'item 1 16 5',
    'treasures',
    'progress findTreasure 30',
  )
  await enterHunt(page)

  await hunt(page, 'btn_baoku').click()
  const house = panel(page, 'TreasureLibPanel')
  // The level is paid for in three steps. Waiting for each count keeps a tap from coming before
  // the last one has been answered.
  for (const paid of ['1/3', '2/3', '3/3']) {
    await house.locator('[name=btn_levelup]').click()
    await house.getByText(paid).waitFor()
  }
  // With all three steps paid, the same button starts the building work, which is then sped up to
  // reach level 2.
  await house.locator('[name=btn_levelup]').click()
  await house.locator('[name=btn_speedup]').click()
  await page.locator('[data-ui="Common/SpeedUpPanel"]').locator('[name=btn_confirm]').click()
  await house.getByText('当前等级：2').waitFor()
  await house.locator('[name=tab_baoshi]').click()
  // The house has two empty slots at this level. The filter leaves out texts on tabs that aren't
  // shown.
  expect(await house.getByText('空 位').locator('visible=true').count()).toBe(2)
  await close(page, 'TreasureLibPanel')

  await hunt(page, 'btn_compass').click()
  const tool = panel(page, 'TreasureToolLvUpPanel')
  await tool.locator('[name=nd_lvup] [name=btn_shengji]').click()
  await tool.getByText('1阶 2级').waitFor()
  await tool.locator('[name=tab_wash]').click()
  await tool.locator('[name=btn_reforge]').click()
  // Reforging only proposes attributes. This tap makes them the current ones, which are counted
  // next.
  await tool.locator('[name=btn_use]').click()
  await expect.poll(() => tool.locator('[name=ls_attrcur] > *').count()).toBe(2)
  await close(page, 'TreasureToolLvUpPanel')

  await hunt(page, 'btn_map').click()
  const map = panel(page, 'TreasureMapPanel')
  await map.locator('[name=btn_right]').click()
  await map.locator('[name=btn_lock]').click()
  // Unlocking a map brings a reward, whose window has to be closed before the button below it can
  // be tapped.
  await closeReward(page)
  await map.locator('[name=btn_go]').click()
  await map.getByText('当前位置').waitFor()
  await close(page, 'TreasureMapPanel')

  await hunt(page, 'btn_book').click()
  await panel(page, 'TreasureBookPanel').getByText('月影森林').click()
  const sets = panel(page, 'TreasureBookDetailPanel')
  // The account was given artifacts by the `treasures` command, so a set is complete and can be
  // activated.
  await sets.locator('[name=btn_active]').first().click()
  await sets.getByText('已激活').locator('visible=true').waitFor()
})

test('auto-hunt continues behind the home screen, and stops at artifacts that the player may want', async () => {
  const page = await open('test/pages/game.html')
  await enterGame(page, 'idle hunter', 'unlock', 'item 1 51 90')
  await enterHunt(page)
  await hurry(page)
  await hunt(page, 'btn_auto').click()
  // Without the privilege, the button only brings a hint. Watching an ad gives it for a limited
  // time, as the 29 minutes left show.
  await page.getByText('开通寻宝特权').waitFor()
  await hunt(page, 'btn_card').click()
  await panel(page, 'TreasureCardPanel').locator('[name=btn_ad]').click()
  await panel(page, 'TreasureCardPanel').getByText('29分钟').waitFor()
  await close(page, 'TreasureCardPanel')

  // Although the house is empty, auto-hunt only stops for the best quality.
  const settings = panel(page, 'TreasureAutoPanel')
  // `getByText` fits parts of a text, so several qualities can match, and so can the box itself.
  // `last()` takes the lowest entry of the open list.
  const choose = async (quality: string) => {
    await settings.locator('[name=combobox_quality]').click()
    await clickSeen(page.getByText(quality).last())
  }
  await hunt(page, 'btn_auto').click()
  await choose('以上')
  // Handing artifacts in for orders would bring no silver.
  await settings.locator('[name=checkbox_up]').click()
  await settings.locator('[name=btn_start]').click()
  await panel(page, 'TreasureMainPanel').locator('> header > [name=btn_close]').click()
  const earned = () => page.evaluate(silver => GData.myUserInfoPool.getRes(silver).count, ResType.SILVERCOIN)
  // Each look first lets 500 ms of game time pass, so the hunt moves on while the test waits. The
  // home screen is open by now, so the silver is read from the data.
  await expect.poll(() => passTime(page, 500).then(earned)).toBeGreaterThan(0)
  await passTime(page, 1000)
  // What auto-hunt earns must not open a reward window over the home screen.
  expect(await page.locator('[data-ui="Common/RewardPanel"]').isVisible()).toBe(false)
  await enterHunt(page)
  expect(await silver(page)).toBeGreaterThan(0)
  await hunt(page, 'nd_auto').click()
  // The player decides about an artifact that was found meanwhile.
  const sure = page.locator('[data-ui="Common/CommonTip"] [name=btn_confirm]')
  // Auto-hunt may be stopped at various moments, and what is on screen then differs, so a fixed
  // order of taps wouldn't do.
  await tapUntil(hunt(page, 'btn_detect'), sure, result(page, 'btn_sell'), hunt(page, 'nd_click'))

  // Now auto-hunt stops for every artifact that the house can hold.
  await clickSeen(hunt(page, 'btn_auto'))
  await choose('不限')
  await settings.locator('[name=btn_start]').click()
  // The result stays closed while the player is tapping.
  const tapOn = () =>
    page.evaluate(() => {
      // About three seconds of game time in steps of 16 ms, run in one go without real waiting.
      for (let passed = 0; passed < 3000; passed += 16) {
        // True at 0, 800, 1600 and 2400, so there is a tap every 800 ms. This works because 800 is
        // a multiple of 16; another step could skip these values.
        if (!(passed % 800)) document.body.dispatchEvent(new PointerEvent('pointerdown', { bubbles: true }))
        clock.advance(16)
      }
      const { hasFind, isFinding } = GData.myTreasureDataPool
      // True once an artifact has been found and its search is over, which is when the options
      // could open.
      return hasFind && !isFinding
    })
  await expect.poll(tapOn).toBe(true)
  // Another three seconds of tapping with the artifact already waiting. The options must still be
  // closed after it.
  await tapOn()
  expect(await result(page, 'btn_set').isVisible()).toBe(false)
  // No more taps come now, and the click waits until the options have opened.
  await result(page, 'btn_set').click()
  await panel(page, 'TreasureGetChoosePanel').locator('[name=ls_artifact1] [name=btn_set]').first().click()
  await close(page, 'TreasureGetChoosePanel')
  // The options must come again although nobody has tapped the search button.
  await result(page, 'btn_set').waitFor()
})
