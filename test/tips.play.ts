import type { Page } from 'playwright-core'
import { beforeEach, expect, test } from 'vitest'
import type { PanelName } from '../src/core/GView'
import { open } from './browser'
import type { CommonPage } from './pages/common'
import type { TipsPage } from './pages/tips'
import { passTime } from './player'

declare const { GData, GFun, GView, GModule, showIcon }: CommonPage & TipsPage

/** Purchases requested from the store. */
declare const bought: unknown[]
let page: Page

beforeEach(async () => {
  page = await open('test/pages/tips.html')
  // The game's globals may come later than the page itself. Without this wait, the first
  // `evaluate` could fail because a name isn't defined yet.
  await page.waitForFunction(() => 'GFun' in window)
})

/** The window of a panel, by its name. */
const panel = (name: string) => page.locator(`[data-ui^="Common/${name}"]`).first()
/**
 * Hidden children stay in the page, so they are filtered out, and an empty list means that nothing
 * is shown. `allInnerTexts` doesn't wait, so the window must be open already.
 */
const texts = (name: string, child: string) =>
  panel(name).locator(`[name=${child}]`).filter({ visible: true }).allInnerTexts()
async function openPanel(name: PanelName, param: unknown) {
  // `param` travels from the test to the browser, so it must be plain data without functions.
  await page.evaluate(([name, param]) => GModule.openPanel('Common', name, { param }), [name, param] as const)
  await panel(name).waitFor()
}

test('a tap on an icon describes the item, whatever its class', async () => {
  await page.evaluate(() =>
    GData.aaa.sCustomEquipDataPool.init({ 1: { id: 1, equip_id: 101, level: 9, quality: 4 } }),
  )
  // The last column is used twice: as the start of the window's name when looking for it, and as
  // the full name when closing it.
  const tips: [itemclazz: number, itemid: number, panel: string][] = [
    [1, 1, 'TipsItem'],
    [1, 2, 'TipsItem'],
    [4, 2, 'TipsFuShi'],
    [5, 3, 'TipsRolePanel'],
    [6, 102, 'TipsRolePanel'],
    [7, 204, 'TipsRolePanel'],
    [8, 5, 'TipsFairyPanel'],
    [9, 1, 'TipsEquip'],
    [12, 1, 'TipsItem'],
    [13, 1, 'TipsItem'],
    [14, 2, 'TipsItem'],
    [16, 3, 'TipsRolePanel'],
  ]
  for (const [itemclazz, itemid, tip] of tips) {
    const item = { itemclazz, itemid, count: 1 }
    // The expected name is read from the game's own tables, so a renamed item doesn't break the
    // test.
    const name = await page.evaluate(item => {
      showIcon(item)
      return GData.myBagInfoPool.getItemStaticInfo(item)!.name
    }, item)
    // A tap on an icon that nobody has seen yet doesn't count.
    await passTime(page, 400)
    await page.mouse.click(50, 50)
    await panel(tip).getByText(name).filter({ visible: true }).first().waitFor()
    await page.evaluate(tip => GView.closeUI(tip), tip)
    // Several classes in a row use the same window. If the old one were still there, the next
    // round could find it instead of its own.
    await panel(tip).waitFor({ state: 'hidden' })
  }
})

test('a piece of equipment shows its base values, then the others; the next piece shows none of them', async () => {
  // Turns `{ 1: 300, 2: 40 }` into a list of ids and values. Object keys are strings, hence
  // `Number`, and whole-number keys come in ascending order. `rich` reverses its lists, so the
  // window has to sort them itself.
  const attributes = (values: Record<number, number>) =>
    Object.entries(values).map(([id, value]) => ({ id: Number(id), value }))
  const piece = { itemclazz: 9, id: 7, equipId: 101, level: 42, talent_level: 3, quality: 5, suprior: 0 }
  const rich = {
    ...piece,
    fixed_attr: attributes({ 1: 300, 2: 40 }).reverse(),
    random_attr: attributes({ 7: 150, 8: 220 }).reverse(),
    clone_attr: attributes({ 8: 55 }),
  }
  await openPanel('TipsEquip', { equipData: rich, showHuanHua: true })
  expect(await texts('TipsEquip', 'lbl_attr1')).toEqual(['300', '40'])
  // These values are hundredths of a percent: 150 is shown as 1.5%. Attribute 7 has no entry in
  // `clone_attr`, so it stands alone.
  expect(await texts('TipsEquip', 'lbl_value')).toEqual(['1.5%'])
  // Attribute 8 is in both lists, so its 220 and 55 are shown as a sum.
  expect(await texts('TipsEquip', 'lbl_valuex')).toEqual(['2.2%+0.55%'])
  expect(await texts('TipsEquip', 'lbl_talent')).toHaveLength(1)
  expect(await texts('TipsEquip', 'btn_huanhua')).toHaveLength(1)

  // A helmet isn't visible on the hero, so its look can't be changed.
  const plain = { ...piece, equipId: 301, talent_level: 0, random_attr: [], clone_attr: [] }
  // The window isn't closed before this, so whatever it doesn't clear of the first piece would
  // still be visible.
  await openPanel('TipsEquip', {
    equipData: { ...plain, fixed_attr: attributes({ 3: 5 }) },
    showHuanHua: true,
  })
  expect(await texts('TipsEquip', 'lbl_attr1')).toEqual(['5'])
  for (const child of ['lbl_value', 'lbl_valuex', 'lbl_talent', 'btn_huanhua'])
    expect(await texts('TipsEquip', child)).toEqual([])
})

test("an artifact's attributes depend on its flawlessness; types without flawlessness show none", async () => {
  const show = (treasure_type: number, more: object) => {
    const cfg = {
      id: 1,
      name: 'x',
      icon: 'bow',
      quality: 2,
      treasure_type,
      max_attr: [{ id: 1, value: 200 }],
    }
    return openPanel('TipsTreasurePanel', { cfg, ...more })
  }
  // 7550 stands for 75.50 %, and 75.5 % of the maximum of 200 is 151.
  await show(2, { msg: { flawless: 7550 } })
  expect((await texts('TipsTreasurePanel', 'lbl_fla'))[0]).toContain('75.50')
  expect((await texts('TipsTreasurePanel', 'lbl_attr'))[0]).toContain('151')
  // Without a `flawless` value, the attribute is shown at its maximum of 200.
  await show(5, { isPre: true })
  expect(await texts('TipsTreasurePanel', 'lbl_fla')).toEqual([])
  expect((await texts('TipsTreasurePanel', 'lbl_attr'))[0]).toContain('200')
})

test('an item lists only unlocked sources, and leads to them', async () => {
  await page.evaluate(() => {
    const source = (id: number, unlockld: number, clicktype: number) => ({
      id,
      _name: `[b]way[/b] ${id}`,
      unlockld,
      clicktype,
      value: 1,
    })
    // Sources 9 and 30 have -1 as their condition and are listed. Source 12 depends on condition
    // 3, which isn't met on this page, so it is left out.
    GData.aaa.sGetwayDataPool.init({ 9: source(9, -1, 2), 12: source(12, 3, 1), 30: source(30, -1, 1) })
    GData.aaa.sOpenPanelDataPool.init({ 1: { id: 1, module_name: 'Mail', panel_name: 'MailPanel', page: 0 } })
    GData.aaa.sItemDataPool.init({ 1: { id: 1, _name: 'gold', icon: 'gold', quality: 1, getway: '9|12|30' } })
    GFun.showGetWay({ itemclazz: 1, itemid: 1, count: 1 })
  })
  await panel('GetPathPanel').waitFor()
  // Row 9 must hold nothing but its text, while row 30 may hold more, as its button does. The
  // `[b]` tags of the names must not show up as text.
  expect(await panel('GetPathPanel').locator('.row').allInnerTexts()).toEqual([
    'way 9',
    expect.stringContaining('way 30'),
  ])
  // Only one row has a visible button. With two, this click would fail.
  await panel('GetPathPanel').locator('[name=btn_go]').filter({ visible: true }).click()
  await page.locator('[data-ui="Mail/MailPanel"]').waitFor()
  await panel('GetPathPanel').waitFor({ state: 'hidden' })
})

test("a player with too few diamonds can't skip an ad", async () => {
  await page.evaluate(() => {
    const bought: unknown[] = []
    const myStoreDataPool = { reqStoreBuy: (...order: unknown[]) => bought.push(order) }
    const myTreasureDataPool = { timedLevel: { end: Number.POSITIVE_INFINITY } }
    Object.assign(GData, { myStoreDataPool, myTreasureDataPool })
    // Put on `window`, because a variable of this function couldn't be reached from the later
    // `evaluate` calls.
    Object.assign(window, { bought })
    const ad = { id: 4, free_num: 0, ad_num: 2, cooldown: 0, watched_num: 2 }
    GData.myAdsDataPool.onRespAd({ ads: [ad] })
  })
  // Opens the question for ad 4, taps one button, and returns the orders that this has caused.
  const choose = async (button: string) => {
    await openPanel('TipsAdSkipPanel', 4)
    expect(await panel('TipsAdSkipPanel').innerText()).toContain('(3/5)')
    // A button that has just appeared under the finger takes no taps.
    await passTime(page, 400)
    await panel('TipsAdSkipPanel').locator(`[name=${button}]`).click()
    await panel('TipsAdSkipPanel').waitFor({ state: 'hidden' })
    // `splice(0)` also empties the list, so each call sees just its own orders.
    return page.evaluate(() => bought.splice(0))
  }
  // Without diamonds nothing may be ordered, and a notice appears instead.
  expect(await choose('btn_confin')).toEqual([])
  await page.getByText('所需道具不足').waitFor()
  await page.evaluate(() => GData.myUserInfoPool.onRespCoin({ coins: [{ id: 2, num: 100 }] }))
  // With 100 diamonds, the same button places the order. Its last value is true for skipping the
  // ad, and false after the other button.
  expect(await choose('btn_confin')).toEqual([[0, 1, 4, true]])
  expect(await choose('btn_canel')).toEqual([[0, 1, 4, false]])
})
