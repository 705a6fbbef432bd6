/*
 * Checks the dialogs, toasts, reward windows, announcements and fight results that the game shares
 * between its screens, on a small page without a login. Before each test, the page is loaded and
 * gets an empty `answers` array, which the callbacks of questions fill and `said` empties. The
 * functions given to `page.evaluate` run in the browser, where they use the page's globals and
 * return plain data for the assertions. Where a test depends on time, it mostly advances the
 * page's `clock` instead of waiting, so that it can look at exact moments.
 */
import type { Page } from 'playwright-core'
import { beforeEach, expect, test } from 'vitest'
import { open } from './browser'
import type { CommonPage } from './pages/common'

/**
 * These exist in the browser page, not in the test process, so they can be used only inside
 * functions given to `page.evaluate`.
 */
declare const {
  clock,
  Component,
  flightPlaces,
  gain,
  GData,
  GEvent,
  GFun,
  GModule,
  GStage,
  GView,
  Handler,
}: CommonPage

/** Texts from the callbacks of the questions. */
declare const answers: string[]
/**
 * Set anew before each test. The helpers below read it when they are called, so they act on the
 * current page.
 */
let page: Page

beforeEach(async () => {
  page = await open('test/pages/common.html')
  // The globals appear when the page's own code has run, so a test that evaluates something
  // earlier would fail.
  await page.waitForFunction(() => 'GFun' in window)
  await page.evaluate(() => Object.assign(window, { answers: [] }))
})

/**
 * Returns the answers since the last call and removes them, so that an assertion doesn't see older
 * ones.
 */
const said = () => page.evaluate(() => answers.splice(0))
/**
 * A dialog can contain buttons that are hidden for the current question. The filter skips them, as
 * a click would wait for them in vain.
 */
const tap = (button: string) =>
  page.locator('[data-ui="Common/CommonTip"]').getByText(button).filter({ visible: true }).click()
const dialog = () => page.locator('[data-ui="Common/CommonTip"] .window')

test('a question can open a second one, and each is answered once', async () => {
  await page.evaluate(() => {
    const say = (text: string) => Handler.create(null, () => answers.push(text))
    // Runs as the answer to the first question, so the second one opens while the first is being
    // closed. That must neither close the new dialog nor answer it.
    const second = () => {
      answers.push('first yes')
      GFun.showTip2(say('second yes'), say('second no'), 'And now?')
    }
    GFun.showTip2(Handler.create(null, second), say('first no'), 'Sure?')
  })
  await tap('确 定')
  await page.getByText('And now?').waitFor()
  await tap('取 消')
  await dialog().waitFor({ state: 'hidden' })
  expect(await said()).toEqual(['first yes', 'second no'])
})

test("a player who chooses not to be asked again isn't asked until the next login", async () => {
  const ask = () =>
    page.evaluate(() => {
      const yes = Handler.create(null, () => answers.push('yes'))
      // `showTip2` returns something only if it opens a dialog. The result is turned into a
      // boolean, as the dialog itself can't be passed from the browser to the test.
      return !!GFun.showTip2(yes, undefined, 'Sell it?', undefined, undefined, 2)
    })
  await ask()
  await tap('本次登录不再提示')
  await tap('取 消')
  await dialog().waitFor({ state: 'hidden' })
  // The option was ticked, but the question was cancelled, so it is asked again, and with the
  // option unticked.
  expect(await ask()).toBe(true)
  expect(await page.locator('.check.selected').count()).toBe(0)
  await tap('本次登录不再提示')
  await tap('确 定')
  await dialog().waitFor({ state: 'hidden' })
  expect(await ask()).toBe(false)
  // The first "yes" comes from the button. The second comes from the question that wasn't shown,
  // which counts as confirmed at once.
  expect(await said()).toEqual(['yes', 'yes'])

  // Resets the data of the player, as a new login does, and with it the choice not to be asked.
  await page.evaluate(() => GData.initDynamicData())
  expect(await ask()).toBe(true)
  // This time a question is open. It must close without calling its callback, as the next
  // assertion finds no answer.
  await page.evaluate(() => GData.initDynamicData())
  await dialog().waitFor({ state: 'hidden' })
  expect(await said()).toEqual([])
})

test('toasts appear below each other, rise and disappear', async () => {
  const seen = await page.evaluate(() => {
    const count = () => GStage.getLayer('pop').children.length
    // The places are 50 apart: 200, 250 and 300. After 1800 milliseconds, all three toasts are
    // still there; after 2000, they are gone, and the next one starts at 200 again.
    const places = ['one', 'two', 'three'].map(text => GFun.showMessage(text)!.y)
    clock.advance(1800)
    const rising = count()
    clock.advance(200)
    return [places, rising, count(), GFun.showMessage('again')!.y]
  })
  expect(seen).toEqual([[200, 250, 300], 3, 0, 200])
})

test('rewards show special items first, then common ones before rare ones; a tap or a timeout closes them', async () => {
  const panel = page.locator('[data-ui="Common/RewardPanel"]')
  await page.evaluate(() => gain(3, [2, 1], [2]))
  await panel.waitFor()
  // The counts tell the items apart: 20 is item 2, and 10 is item 1. The special item 2 comes
  // first, and then the others in the order 1, 2, although they were given as 2, 1.
  expect(await panel.locator('[name=lbl_count]').allTextContents()).toEqual(['20', '10', '20'])
  // Between the first two items.
  const { x, y, width } = (await panel
    .locator('[data-ui="Common/IconRewardIconItem"]')
    .first()
    .boundingBox())!
  await page.mouse.click(x + width + 15, y + 30)
  await panel.waitFor({ state: 'hidden' })

  const open = await page.evaluate(() => {
    gain(50, [1])
    return [1, 2, 3, 4].map(() => {
      // The window is still open after 3 × 1010 = 3030 milliseconds and closed after 4040, so the
      // timeout lies between these.
      clock.advance(1010)
      return GView.isShowUI('RewardPanel')
    })
  })
  expect(open).toEqual([true, true, true, false])
})

test('gold flies to its counter, or appears in the reward window if there is no counter', async () => {
  const seen = await page.evaluate(() => {
    for (const place of ['questReward', 1] as const) {
      const component = GStage.getLayer('scene').addChild(new Component())
      component.width = 50
      flightPlaces.set(place, () => component)
    }
    const count = () => document.querySelectorAll('[data-ui="Common/ItemRewardComp"]').length
    gain(1, [1])
    const flying = count()
    for (let second = 0; second < 3; second++) clock.advance(1000)
    const landed = count()
    const before = GView.isShowUI('RewardPanel')
    // Without a target for item 1, the same gain has to open the window, although the place for
    // quest rewards is still registered.
    flightPlaces.delete(1)
    gain(1, [1])
    return [flying, landed, before, GView.isShowUI('RewardPanel')]
  })
  expect(seen).toEqual([10, 0, false, true])
})

test('an announcement appears once, and a name in it is plain text', async () => {
  // The name contains markup and a placeholder for the second parameter. It must appear as typed,
  // neither bold nor with "x" filled in.
  const name = '[b]{value2}[/b]'
  const seen = await page.evaluate(name => {
    GEvent.dispatch('EVENT_SHOW_RACENOTIFY', { id: 1, param: [name, 'x'] })
    // The element is kept, because a later search couldn't tell a removed bar from another one. It
    // is still in the page after 5 seconds and gone after 25.
    const bar = document.querySelector('[data-ui="Common/HornComp"]')!
    const text = bar.textContent
    const isShown = [5000, 20_000].map(milliseconds => {
      clock.advance(milliseconds)
      return bar.isConnected
    })
    return [text, ...isShown]
  }, name)
  expect(seen).toEqual([expect.stringContaining(name), true, false])
})

test('announcements continue after a change of scene, but not for the next player', async () => {
  const texts = await page.evaluate(() => {
    const shown = () => GStage.getLayer('top').element.textContent
    const pass = () => {
      clock.advance(1000)
      return shown()
    }
    for (const text of ['first', 'second', 'third']) GFun.showRaceMessage(text)
    const before = pass()
    // Empties the layer as a change of scene does. This removes the visible announcement, but the
    // waiting ones must still come, up to the third.
    GView.clear(GStage.getLayer('top'))
    const after = [pass(), pass(), pass()].join()
    GData.initDynamicData()
    return [before, after, pass()]
  })
  expect(texts).toEqual([expect.stringContaining('first'), expect.stringContaining('third'), ''])
})

test('each kind of fight opens its own playback and result', async () => {
  const opened = await page.evaluate(() => {
    const log: unknown[] = []
    // Logs the panel instead of opening it. `filter` drops a missing parameter, so the entry is
    // "JJCResultPanel" alone or, with a parameter, "MaoXianResultPanel,1".
    GModule.openPanel = (_module, panel, options) => log.push([panel, options?.param].filter(Boolean).join())
    GEvent.on('EVENT_SEALFIGHT_RESULT', null, () => log.push('seal'))
    const row = { name: '', monsterid: 0, bg: '' }
    // Gives each battle id a line whose type equals the id, so that `fight` can choose the kind of
    // fight through `battle_id`.
    GData.aaa.sBattleIdDataPool.getLine = id => ({ ...row, id: Number(id), battle_type: Number(id) })
    const fight = (
      type: number,
      event: 'EVENT_MAOXIAN_FIGHT' | 'EVENT_MAOXIAN_FIGHT_RESULT' = 'EVENT_MAOXIAN_FIGHT_RESULT',
    ) => {
      // Only results of arena fights have `arena_data`.
      const result = { win: 0, items: [], sp: [], arena_data: type === 3 ? {} : undefined } as never
      // The fight has to be stored first, as the handlers of the event read it from the pool. The
      // `splice` below returns what this fight has logged and clears the log for the next one.
      GData.myUserInfoPool.onRespFight({ battle_id: type, units: [], rounds: [], result })
      GEvent.dispatch(event)
      return log.splice(0)
    }
    const shown = [1, 10, 5, 3, 8].map(type => fight(type)[0])
    // The seal trial tells it in its own way while it is open.
    const { getUI } = GView
    // Pretends that the panel of the seal trial is open. Other names still go to the real method,
    // with `GView` as its `this`.
    GView.getUI = (name, ...rest) =>
      name === 'FYYWMainPanel' ? ({ layer: {} } as never) : getUI.call(GView, name, ...rest)
    // The seal trial has its own option to skip the playback.
    const usual = fight(8, 'EVENT_MAOXIAN_FIGHT')
    // The key ends with the uid, so the option belongs to one player. With it, the same event
    // leads to the result of the trial and no longer to the playback.
    GData.setLocalData(`FYYW_SKIPFIGHT${GData.myUserInfoPool.uid}`, '1')
    const skipped = fight(8, 'EVENT_MAOXIAN_FIGHT')
    GView.getUI = getUI
    return [...shown, usual, skipped]
  })
  expect(opened).toEqual([
    'MaoXianResultPanel,1',
    'MaoXianResultPanel,10',
    'MaoXianResultPanel',
    'JJCResultPanel',
    'MaoXianResultPanel',
    ['PvpFightPanel'],
    ['seal'],
  ])
})
