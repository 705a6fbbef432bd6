/*
 * Plays animations and sounds on a bare test page and checks what a player would see and hear.
 * Each test opens its own page through `openStage` and drives the global `stage` inside
 * `page.evaluate`; only plain values come back to be compared. The animation tests read the
 * browser's own animation clocks, while the sound tests read the list `stage.heard`. Sound needs a
 * click on the page first, so the order of click and request matters there.
 */
import type { BrowserContextOptions } from 'playwright-core'
import { expect, test } from 'vitest'
import { open } from './browser'

/**
 * Exists only in the browser page, so it can be used only inside functions passed to `evaluate` or
 * `waitForFunction`. The import is a type and loads nothing here.
 */
declare const stage: typeof import('./pages/anim').stage

/**
 * Waits for the global because the page may have loaded before its script has set `stage`.
 */
async function openStage(options?: BrowserContextOptions) {
  const page = await open('test/pages/anim.html', options)
  await page.waitForFunction(() => 'stage' in globalThis)
  return page
}

test('an effect ends once, even in a hidden tab or without its file; a released effect never ends', async () => {
  const page = await openStage()
  const ends = await page.evaluate(async () => {
    // Pages of a headless browser are never hidden. Without frames, this one behaves like a hidden one.
    Object.defineProperty(document, 'hidden', { value: true })
    // The callback is dropped, so an end that relied on a frame would never be reported.
    window.requestAnimationFrame = () => 0
    const ends = { usual: 0, missing: 0, missingLoop: 0, released: 0, stopped: 0, loop: 0 }
    const play = (name: keyof typeof ends, path: string, loop = false) => {
      const animation = stage.add(path)
      // Set before `play`, so that an end reported immediately would be counted too.
      animation.onPass = () => ends[name]++
      animation.play('animation', { loop, speed: 2 })
      return animation
    }
    play('usual', 'uieffectspine/dianjifankui_2')
    play('missing', 'uieffectspine/nowhere')
    play('missingLoop', 'uieffect/nowhere', true)
    play('loop', 'uieffect/dianjifankui_2', true)
    play('stopped', 'uieffectspine/dianjifankui_2').stop()
    const released = play('released', 'uieffectspine/dianjifankui_2')
    // The second release checks that releasing twice neither throws nor reports an end.
    released.release()
    released.release()
    await stage.pass(1500)
    // The number of passes of a loop depends on timing, so the test only waits for a second one. A
    // loop that stops after one pass makes the test time out.
    while (ends.loop < 2) await stage.pass(50)
    // `loop` comes after the spread and replaces the count, which may be 2 or more.
    return { ...ends, loop: true }
  })
  // A loop without its file still ends once, so whoever waits for it is not stuck.
  expect(ends).toEqual({ usual: 1, missing: 1, missingLoop: 1, released: 0, stopped: 0, loop: true })
})

test('the needle of the compass searches', async () => {
  const page = await openStage({ reducedMotion: 'no-preference' })
  const moving = await page.evaluate(async () => {
    // Loaded in advance, so that the wait below is not spent on fetching the file.
    await stage.loadAnimation('uieffect/zhinanzhen')
    const compass = stage.add('uieffect/zhinanzhen')
    compass.play('1', { loop: true })
    await stage.pass(250)
    // Without the `subtree` option this counts only the animations of the needle itself, not those
    // of its children.
    return compass.element.shadowRoot!.querySelector('.needle')!.getAnimations().length
  })
  expect(moving).toBe(1)
})

test('a sword that is changed while the hero walks moves in step with him', async () => {
  const page = await openStage({ reducedMotion: 'no-preference' })
  const times = await page.evaluate(async () => {
    const look = document.body.appendChild(document.createElement('div'))
    await Promise.all(['skin1', 'weapon2'].map(name => stage.loadAnimation(`unitspine/${name}`)))
    const hero = stage.add('unitspine/skin1', look)
    hero.play('walk', { loop: true })
    await stage.pass(250)
    // The sword joins 250 later than the hero. If it started its own walk from 0, its clock would
    // lag behind his by about that much.
    const sword = stage.add('unitspine/hero/weapon2/weapon2', look)
    sword.play('walk', { loop: true })
    await stage.pass(250)
    const timeOf = ({ element }: typeof hero) => {
      const torso = element.shadowRoot!.querySelector('.torso')!
      return torso.getAnimations()[0]!.currentTime
    }
    return [timeOf(hero), timeOf(sword)]
  })
  // Makes sure that the hero's clock has run; two clocks standing at 0 would agree as well.
  expect(times[0]).toBeGreaterThan(250)
  expect(times[1]).toBeCloseTo(times[0] as number)
})

test('a hero who was hidden steps at the same moments as all others, so that the page can rest', async () => {
  const page = await openStage({ reducedMotion: 'no-preference' })
  const starts = await page.evaluate(async () => {
    const screen = document.body.appendChild(document.createElement('div'))
    // The browser skips rendering the content of such an element, so the hero begins his animation
    // unseen and is shown only later.
    screen.style.setProperty('content-visibility', 'hidden')
    await stage.loadAnimation('unitspine/skin1')
    const hero = stage.add('unitspine/skin1', screen)
    hero.play('idle', { loop: true })
    await stage.pass(250)
    screen.style.setProperty('content-visibility', '')
    await stage.pass(250)
    // Start times are compared by their remainder: 1300 and 2500 both give 0, while 1340 would
    // give 40 and step out of time with the others.
    return hero.element.shadowRoot!.getAnimations().map(({ startTime }) => Number(startTime) % 100)
  })
  // An empty list fails too, because an empty set differs from one that holds 0.
  expect(new Set(starts)).toEqual(new Set([0]))
})

test('music starts at the first touch; only the last requested piece plays, even if another one loads later', async () => {
  const page = await openStage()
  // A placeholder until the promise below hands over its `resolve`, which happens synchronously.
  let release = () => {}
  const held = new Promise<void>(resolve => {
    release = resolve
  })
  // Holds back this one file, so that the piece requested earlier finishes loading after the later
  // one.
  await page.route('**/shengli.json', async route => {
    await held
    await route.continue()
  })
  await page.evaluate(() => {
    stage.channel.play('media/sound/btn_click')
    stage.channel.play('media/sound/shengli', { loop: true })
    stage.channel.play('media/sound/coins', { loop: true })
  })
  // Nothing may be heard yet, as the page has had no touch.
  expect(await page.evaluate(() => stage.heard)).toEqual([])
  await page.mouse.click(9, 9)
  await page.waitForFunction(() => stage.heard.length > 0)
  // Let go only once something is heard, so the late file arrives while the last requested piece
  // is already playing.
  release()
  await page.evaluate(async () => {
    stage.channel.play('media/sound/nowhere')
    await stage.pass(800)
  })
  // The single entry shows that neither the late piece nor the missing file added another.
  expect(await page.evaluate(() => stage.heard)).toEqual([3])
})

test("music pauses in a hidden tab and continues where it stopped; sounds requested meanwhile don't play", async () => {
  const page = await openStage()
  // Imitates switching tabs by overriding `document.hidden` and sending the event. The property
  // must stay configurable, or the second call would throw. Then it waits until every speaker has
  // reached the given state.
  const turn = (hidden: boolean, state: string) =>
    page.evaluate(
      async ([hidden, state]) => {
        Object.defineProperty(document, 'hidden', { value: hidden, configurable: true })
        document.dispatchEvent(new Event('visibilitychange'))
        while ([...stage.speakers].some(speaker => speaker.state !== state)) await stage.pass(20)
      },
      [hidden, state] as const,
    )
  await page.mouse.click(9, 9)
  const play = (name: string, loop: boolean) =>
    page.evaluate(([name, loop]) => stage.channel.play(`media/sound/${name}`, { loop }), [
      name,
      loop,
    ] as const)
  await play('coins', true)
  await turn(true, 'suspended')
  // The same music is requested again while hidden and once more after the return. Neither may
  // start it anew, so one entry is expected.
  await play('coins', true)
  await turn(false, 'running')
  await play('coins', true)
  expect(await page.evaluate(() => stage.heard)).toHaveLength(1)
  await turn(true, 'suspended')
  // A sound requested in a hidden tab must leave the list unchanged.
  await play('shengli', false)
  expect(await page.evaluate(() => stage.heard)).toHaveLength(1)
})
