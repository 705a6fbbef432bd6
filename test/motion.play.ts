/*
 * Checks movement on the motion page of the gallery: transitions of two fighters, walkers that
 * pass each other, and elements that are placed while hidden. Each test gets a fresh page, as the
 * tests move and remove its figures. The measuring runs inside page.evaluate, close to the
 * animations, and returns plain numbers and booleans that are compared outside.
 */
import type { Page } from 'playwright-core'
import { beforeEach, expect, test } from 'vitest'
import type { Motion } from '../tools/gallery/motion'
import { open } from './browser'

/** Set by the gallery page. */
declare const motion: Motion

let page: Page
// Asks for full motion, as the tests measure positions along the way. The page sets its global
// from a script, so a test may start only once that exists.
beforeEach(async () => {
  page = await open('tools/gallery/motion.html', { reducedMotion: 'no-preference' })
  await page.waitForFunction(() => 'motion' in globalThis)
})

test('the fighters move in the same way in each round, and always end at the right place', async () => {
  const rounds = await page.evaluate(async () => {
    const { panel } = motion
    const fighters = [panel.nd_left, panel.nd_right]
    const places = () =>
      fighters.map(fighter => {
        const { x, y } = fighter.pointIn(panel)
        return [Math.round(x), Math.round(y)]
      })
    // Plays one transition and returns the places of both fighters twice: in the middle and at the
    // end.
    const act = async (name: 't0' | 't1') => {
      const end = new Promise(resolve => {
        panel[name].play({ speed: 2, onEnd: () => resolve(places()) })
      })
      // Jumps to the middle of it.
      const moving = panel.element.getAnimations({ subtree: true })
      // The subtree also holds animations of other elements, so the jump is limited to those that
      // target a fighter itself.
      for (const each of moving)
        if (fighters.some(({ element }) => isOf(each, element))) each.currentTime = 500
      // The first places are read at once, before the wait for the end begins.
      return [places(), await end]
    }
    const isOf = (each: Animation, element: Element) => (each.effect as KeyframeEffect).target === element
    const rounds: unknown[] = []
    for (let round = 0; round < 3; round++) rounds.push([await act('t0'), await act('t1')])
    return rounds
  })
  const home = { left: [154, 427], right: [594, 427] }
  // In t0 the left fighter goes from 154 to 484, in t1 the right one from 594 to 264, 330 pixels
  // each. In the middle just the one who moves is compared.
  expect(rounds[0]).toMatchObject([
    [{ 0: [484, 427] }, [[484, 427], home.right]],
    [{ 1: [264, 427] }, [home.left, [264, 427]]],
  ])
  // A later round starts where the one before ended, so any leftover offset would show up here.
  expect(rounds[1]).toEqual(rounds[0])
  expect(rounds[2]).toEqual(rounds[0])
})

test('a walker is where the page draws him, passes behind and in front of others, and takes no taps', async () => {
  const seen = await page.evaluate(async () => {
    const { panel, walkers, clock } = motion
    // Keeps two walkers, so that nobody else affects the order.
    for (const other of walkers.splice(2)) other.dispose()
    const [walker, other] = walkers as [(typeof walkers)[0], (typeof walkers)[0]]
    const isBefore = () => Number(walker.element.style.zIndex) > Number(other.element.style.zIndex)
    const pass = (ms: number) => new Promise(resolve => setTimeout(resolve, ms))
    other.setPosition(330, 200)
    other.depth = 200
    walker.setPosition(330, 100)
    walker.depth = 100
    const seen: unknown[] = [isBefore()]
    const start = clock.now
    const end = new Promise<void>(resolve => {
      walker.walkTo(330, 280, 1200, resolve)
    })
    await pass(300)
    let apart: number
    do {
      await new Promise(requestAnimationFrame)
      // Compares the place on the screen with the one that the walker reports.
      apart = Math.abs(walker.pointIn(panel.nd_ground).y - walker.y)
      // A busy machine draws some frames late.
    } while (apart > 12 && clock.now - start < 1100)
    // 180 pixels in 1200 ms are 0.15 per ms: after 300 ms, y should be about 145.
    seen.push(apart <= 12, Math.abs(walker.y - 100 - (clock.now - start) * 0.15) < 12)
    await end
    await pass(10)
    seen.push(walker.y, isBefore())
    // Starts at the same depth as the other walker.
    walker.setPosition(330, 200)
    walker.depth = 200
    walker.walkTo(330, 280, 60_000)
    // Jumps to half of the walk, where y is 240. The order is read right away, without waiting for
    // a frame.
    clock.advance(30_000)
    return [...seen, isBefore()]
  })
  expect(seen).toEqual([false, true, true, 280, true, true])
  // Playwright clicks only if the button itself would get the click, so a walker that took taps
  // would make this time out.
  await page.locator('[name=btn_below]').click()
  expect(await page.locator('[name=lbl_taps]').textContent()).toBe('1 taps')
})

test('an element that is positioned while it is hidden appears at the right place', async () => {
  const places = await page.evaluate(async () => {
    const { panel, tween, create } = motion
    const { img_star, nd_page } = panel
    const hidden = [img_star.x, img_star.y]
    img_star.x = 20
    const atHome = img_star.x
    // Still moving when the page changes.
    tween(img_star, { x: 120 }, 1)
    await new Promise(resolve => setTimeout(resolve, 50))
    // The star must appear at 120, where its movement ends, and not somewhere on the way.
    panel.c1.page = 1
    const shown = img_star.element.getBoundingClientRect().left - nd_page.element.getBoundingClientRect().left
    // Not in the document yet.
    const other = create('ui://Gallery/MotionPanel') as typeof panel
    // Reads and writes x outside the document: 570 becomes 580, and adding the panel to the stage
    // must keep it.
    other.nd_right.x += 10
    motion.stage.addChild(other)
    return [hidden, atHome, shown, other.nd_right.x]
  })
  expect(places).toEqual([[200, 30], 20, 120, 580])
})
