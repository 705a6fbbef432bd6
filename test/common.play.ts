import type { Page } from 'playwright-core'
import { beforeEach, expect, test } from 'vitest'
import { open } from './browser'
import type { CommonPage } from './pages/common'

declare const { clock, Component, flightPlaces, GData, GEvent, GFun, GStage, Handler }: CommonPage

/** What the callbacks of questions said. */
declare const answers: string[]
let page: Page

beforeEach(async () => {
  page = await open('test/pages/common.html')
  await page.waitForFunction(() => 'GFun' in window)
  await page.evaluate(() => Object.assign(window, { answers: [] }))
})

const said = () => page.evaluate(() => answers.splice(0))
const tap = (button: string) =>
  page.locator('[data-ui="Common/CommonTip"]').getByText(button).filter({ visible: true }).click()
const dialog = () => page.locator('[data-ui="Common/CommonTip"] .window')
const pass = (milliseconds: number) => page.evaluate(time => clock.advance(time), milliseconds)
const gain = (op: number, ids: number[], sp: number[] = []) =>
  page.evaluate(
    ([op, ids, sp]) => {
      const items = (ids: number[]) => ids.map(id => ({ clazz: 1, id, num: 10 * id }))
      GEvent.dispatch('EVENT_COMMON_REWARD', { op, items: items(ids), sp: items(sp) })
    },
    [op, ids, sp] as const,
  )

test('a question that asks the next one: both are answered, once', async () => {
  await page.evaluate(() => {
    const say = (text: string) => Handler.create(null, () => answers.push(text))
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

test('who does not want to be asked again is not, until the next login', async () => {
  const ask = () =>
    page.evaluate(() => {
      const yes = Handler.create(null, () => answers.push('yes'))
      return !!GFun.showTip2(yes, undefined, 'Sell it?', undefined, undefined, 2)
    })
  await ask()
  await tap('本次登录不再提示')
  await tap('取 消')
  await dialog().waitFor({ state: 'hidden' })
  expect(await ask()).toBe(true)
  expect(await page.locator('.check.selected').count()).toBe(0)
  await tap('本次登录不再提示')
  await tap('确 定')
  await dialog().waitFor({ state: 'hidden' })
  expect(await ask()).toBe(false)
  expect(await said()).toEqual(['yes', 'yes'])

  await page.evaluate(() => GData.initDynamicData())
  expect(await ask()).toBe(true)
  await page.evaluate(() => GData.initDynamicData())
  await dialog().waitFor({ state: 'hidden' })
  expect(await said()).toEqual([])
})

test('toasts stand below each other, rise and go', async () => {
  const count = () => page.evaluate(() => GStage.getLayer('pop').children.length)
  const places = await page.evaluate(() =>
    ['one', 'two', 'three'].map(text => GFun.showMessage(text)).map(line => line!.y),
  )
  expect(places).toEqual([200, 250, 300])
  await pass(1800)
  expect(await count()).toBe(3)
  await pass(300)
  expect(await count()).toBe(0)
  expect(await page.evaluate(() => GFun.showMessage('again')!.y)).toBe(200)
})

test('rewards: special ones first, then from plain to precious; a tap or the time closes them', async () => {
  const panel = page.locator('[data-ui="Common/RewardPanel"]')
  await gain(3, [2, 1], [2])
  await panel.waitFor()
  expect(await panel.locator('[name=lbl_count]').allInnerTexts()).toEqual(['20', '10', '20'])
  await page.mouse.click(375, 1250)
  await panel.waitFor({ state: 'hidden' })

  await gain(50, [1])
  await panel.waitFor()
  await pass(2000)
  expect(await panel.isVisible()).toBe(true)
  await pass(1100)
  await panel.waitFor({ state: 'hidden' })

  await gain(81, [1])
  await gain(90, [2])
  expect(await panel.isVisible()).toBe(false)
  await page.evaluate(() => GEvent.dispatch('EVENT_LOTTERY_EFFECT_END'))
  await panel.waitFor()
  expect(await panel.locator('[name=lbl_count]').allInnerTexts()).toEqual(['20'])
})

test('gold flies to its counter; without one on the screen it is shown like other rewards', async () => {
  const icons = page.locator('[data-ui="Common/ItemRewardComp"]')
  const panel = page.locator('[data-ui="Common/RewardPanel"]')
  await page.evaluate(() => {
    for (const [place, x] of [
      ['summonReward', 100],
      ['gold', 600],
    ] as const) {
      const component = GStage.getLayer('scene').addChild(new Component())
      Object.assign(component, { width: 50, height: 50, x, y: x })
      flightPlaces.set(place, () => component)
    }
  })
  await gain(45, [1])
  expect(await icons.count()).toBe(10)
  await pass(1000)
  await pass(1000)
  await pass(1000)
  expect([await icons.count(), await panel.isVisible()]).toEqual([0, false])
  await page.evaluate(() => flightPlaces.delete('gold'))
  await gain(45, [1])
  await panel.waitFor()
})

test('an announcement passes once; a name in it is plain text', async () => {
  const bar = page.locator('[data-ui="Common/HornComp"]')
  const name = '[b]{value2}[/b]'
  await page.evaluate(name => {
    GEvent.dispatch('EVENT_SHOW_RACENOTIFY', { id: 1, param: [name, 'x'] })
  }, name)
  await bar.waitFor()
  expect(await bar.innerText()).toContain(name)
  await pass(5000)
  expect(await bar.isVisible()).toBe(true)
  await pass(20_000)
  expect(await bar.count()).toBe(0)
})
