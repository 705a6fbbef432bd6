/*
 * Checks the panel system in a real browser: which hooks and events run, what lies in which layer,
 * and which taps count. Each test opens the page anew, acts inside it through `page.evaluate`, and
 * compares what comes back. Hooks, events and taps end up in the page's `log`, and `news` empties
 * it with each read, so an expectation covers only what came after the previous read. Work that
 * ends in a later frame needs `settle`, or a wait for its log entry, before the log or the layers
 * are read.
 */
import type { Page } from 'playwright-core'
import { beforeEach, expect, test } from 'vitest'
import { open } from './browser'
import type { PanelsPage } from './pages/panels'

/**
 * These exist only in the page, so they can be used only in functions that are sent there. Such
 * functions can't see this file's variables, which must go along as arguments.
 */
declare const { log, GAnim, GEvent, GFun, GModule, GStage, GTime, GView, Handler }: PanelsPage

/**
 * Two values for `tweenType`, which `closeUI` takes as its second argument.
 */
const scale = 1
const bottle = 2
let page: Page

beforeEach(async () => {
  page = await open('test/pages/panels.html')
  // Without this wait, the first `evaluate` of a test could run before the page has set its
  // globals.
  await page.waitForFunction(() => 'GView' in window)
})

/** Log entries since the last call. */
const news = () => page.evaluate(() => log.splice(0))
/** Names of a layer's visible panels from back to front, including the mask. */
const layer = (name: 'gui' | 'top' | 'pop' | 'scene' = 'gui') =>
  page.evaluate(name => GStage.getLayer(name).children.map(child => child.name), name)
/** Waits for callbacks of the next frame, and for those that they schedule. */
const settle = () =>
  page.evaluate(async () => {
    // Each round starts only after the previous callback has run, so a callback that schedules
    // another one gets its turn too.
    for (let ticks = 0; ticks < 4; ticks++) await new Promise<void>(next => GTime.nextFrame(null, next))
  })

test('the hooks and events of an opening and a closing panel come in order', async () => {
  // `void` keeps the panel object from being returned, as results are serialized on their way to
  // the test. In the log, "mail 7" is the param and 2 the page.
  await page.evaluate(() => void GView.showUI('A', { param: 'mail 7', page: 2 }))
  expect(await news()).toEqual([
    'addListeners',
    'beforeAdd mail 7 2 500',
    'UI_BEFORE_OPEN A',
    'onAdded',
    'onOpen',
    'UI_OPEN A',
  ])
  await page.evaluate(() => GView.removeUI('A'))
  await settle()
  expect(await news()).toEqual(['beforeRemove', 'onRemoved', 'removeListeners', 'UI_CLOSE A'])
  // An open panel answers this event with "A hears", so an empty log proves that the listener is
  // gone.
  await page.evaluate(() => GEvent.dispatch('NEWS'))
  expect(await news()).toEqual([])
})

test('a tap on the mask closes the top panel, and the mask moves below the next one', async () => {
  await page.evaluate(() => {
    for (const name of ['A', 'B', 'C']) GView.showUI(name)
  })
  expect(await layer()).toEqual(['A', 'B', 'guimask', 'C'])
  // Drops the entries of the three openings, so that the check for `UI_REOPEN B` sees only what
  // closing C causes.
  await news()
  // Ignored, as the player can't have seen the window yet.
  await page.mouse.click(20, 20)
  // Outlasts the time in which taps are ignored. The unchanged layer then also shows that the
  // first click was dropped, not merely delayed.
  await page.waitForTimeout(800)
  expect(await layer()).toEqual(['A', 'B', 'guimask', 'C'])
  await page.mouse.click(20, 20)
  await settle()
  expect(await layer()).toEqual(['A', 'guimask', 'B'])
  expect(await news()).toContain('UI_REOPEN B')
  // Showing an open panel in another layer moves it there. The mask goes with it, so B stays
  // behind without one.
  await page.evaluate(() => void GView.showUI('A', { con: GStage.getLayer('pop') }))
  expect(await layer('pop')).toEqual(['guimask', 'A'])
  expect(await layer()).toEqual(['B'])
})

test('a double tap closes only one panel, and a closing panel ignores taps', async () => {
  await page.evaluate(() => {
    GView.showUI('A')
    GView.showUI('B')
  })
  await news()
  // The second button belongs to B, which lies in front of A.
  await page.locator('.sheet button').nth(1).dblclick()
  await settle()
  expect(await layer()).toEqual(['guimask', 'A'])
  expect((await news()).filter(line => line === 'onRemoved')).toHaveLength(1)

  await page.evaluate(scale => GView.removeUI('A', { tweenType: scale }), scale)
  await settle()
  // Sends the event straight to the button. A normal Playwright click would first wait until the
  // button stops moving, and so miss the closing phase.
  await page.locator('.sheet button').first().dispatchEvent('click')
  await page.waitForFunction(() => log.includes('UI_CLOSE A'))
  const closeOnce = ['beforeRemove', 'onRemoved', 'removeListeners', 'UI_CLOSE A']
  expect(await news()).toEqual(closeOnce)

  // Here an animated closing is cut short by clearing the layer. The hooks must still run just
  // once, neither skipped nor repeated when the animation would have ended.
  await page.evaluate(scale => {
    GView.showUI('A')
    log.length = 0
    GView.closeUI('A', scale)
    GView.clear(GStage.getLayer('gui'))
  }, scale)
  expect(await news()).toEqual(closeOnce)
})

test('further taps where a window was closed do nothing to the panels below', async () => {
  const tapFast = (name: string, times: number) =>
    page.evaluate(
      async ([name, times]) => {
        // Measured once, before the first tap, so that all taps hit the same spot even after the
        // window has gone.
        const { left, top } = GView.getUI(name)!.gui.element.querySelector('button')!.getBoundingClientRect()
        const at = { clientX: left + 5, clientY: top + 5, bubbles: true }
        for (let tap = 0; tap < times; tap++) {
          // Looked up again for each tap, as a finger hits whatever lies there by then.
          const element = document.elementFromPoint(at.clientX, at.clientY)!
          element.dispatchEvent(new PointerEvent('pointerdown', at))
          element.dispatchEvent(new MouseEvent('click', at))
          await new Promise(resolve => setTimeout(resolve, 60))
        }
      },
      [name, times] as const,
    )
  await page.evaluate(() => {
    for (const name of ['A', 'B', 'C']) GView.showUI(name)
  })
  // The first tap closes C. The other three land where its button was and must not close B.
  await tapFast('C', 4)
  expect(await layer()).toEqual(['A', 'guimask', 'B'])
  // Lets the protection against quick taps run out, or the first tap on B might be ignored as
  // well.
  await page.waitForTimeout(400)
  // The same applies to a panel that this tap opens.
  await page.evaluate(() =>
    GView.getUI('B')!.setPreCloseCallBack(Handler.create(null, () => void GView.showUI('C'))),
  )
  // The first tap closes B, whose callback opens C in the same place. The second one must not
  // close C.
  await tapFast('B', 2)
  expect(await layer()).toEqual(['A', 'guimask', 'C'])
})

test('a panel that is opened while it closes stays open, with its listeners', async () => {
  await page.evaluate(async bottle => {
    GView.showUI('A')
    GView.removeUI('A', { tweenType: bottle })
    await new Promise(resolve => setTimeout(resolve, 100))
    log.length = 0
    // This removal has no tween and comes while the first one is still moving. Only one `UI_CLOSE`
    // may follow, before the new opening: if the first removal also ended later, it would take
    // away the reopened panel and its listeners.
    GView.removeUI('A')
    GView.showUI('A', { tweenType: bottle })
  }, bottle)
  await page.waitForFunction(() => log.includes('UI_OPEN A'))
  expect((await news()).filter(line => line.startsWith('UI_'))).toEqual([
    'UI_CLOSE A',
    'UI_BEFORE_OPEN A',
    'UI_OPEN A',
  ])
  await page.evaluate(() => GEvent.dispatch('NEWS'))
  expect(await news()).toEqual(['A hears'])
  expect(await page.evaluate(() => [GView.isShowUI('A'), GView.getUI('A')?.gui.y])).toEqual([true, 667])
})

test('a reopened panel shows its whole content at once', async () => {
  await page.evaluate(() => {
    GView.showUI('A')
    GView.closeUI('A')
  })
  await settle()
  // Opens and reads in one call, before the browser can draw a frame. A later read would miss
  // content that is hidden only at first.
  const visibility = await page.evaluate(() => {
    GView.showUI('A')
    return getComputedStyle(document.querySelector('.sheet li')!).visibility
  })
  expect(visibility).toBe('visible')
})

test('a list keeps its scroll position when its panel closes, reopens or moves to the front', async () => {
  const scrolled = () => page.evaluate(() => document.querySelector('.sheet ul')!.scrollTop)
  await page.evaluate(() => {
    GView.showUI('A')
    document.querySelector('.sheet ul')!.scrollTop = 450
    GView.removeUI('A')
  })
  await settle()
  expect(await layer()).toEqual([])
  // This is also false if no such element exists, so it holds whether the closed panel is hidden
  // or taken out of the document.
  expect(await page.isVisible('.sheet')).toBe(false)
  await page.evaluate(() => {
    GView.showUI('A')
    GView.showUI('B')
    // A is already open, so this only brings it in front of B. The move must not reset the list to
    // 0.
    GView.showUI('A')
  })
  expect(await layer()).toEqual(['B', 'guimask', 'A'])
  expect(await scrolled()).toBe(450)

  const closed = await page.evaluate(() => {
    GView.closeUI('A')
    // Closes so many other panels that not all stay in the document: of 16 sheets, fewer than 13
    // may be left, and A, closed before the others, must be among those taken out.
    for (let other = 0; other < 15; other++) {
      GView.showUI(`Other${other}`)
      GView.closeUI(`Other${other}`)
    }
    const left = document.querySelectorAll('.sheet').length
    const isIn = !!GView.getUI('A')!.gui.element.isConnected
    // A's element is detached by now, and a detached element reports a scroll position of 0.
    // Closing it again must not replace the remembered 450 by that.
    GView.closeUI('A')
    GView.showUI('A')
    return [left < 13, isIn, GView.getUI('A')!.gui.element.querySelector('ul')!.scrollTop]
  })
  expect(closed).toEqual([true, false, 450])
})

test('panels below a covering one are drawn only while that one moves', async () => {
  const drawn = () =>
    page.evaluate(() =>
      ['MainHUDPanel', 'A'].map(name => {
        const { element } = GView.getUI(name)!.gui
        // With this option, an element hidden by `visibility` counts as not drawn, too.
        return element.querySelector('li')!.checkVisibility({ visibilityProperty: true })
      }),
    )
  await page.evaluate(bottle => {
    GStage.changeScene('MainHUD')
    GView.showUI('A', { con: GStage.getLayer('top') })
    GView.showUI('Cover', { con: GStage.getLayer('top'), tweenType: bottle })
  }, bottle)
  expect(await drawn()).toEqual([true, true])
  await page.waitForFunction(() => log.includes('UI_OPEN Cover'))
  expect(await drawn()).toEqual([false, false])
  expect(await layer('top')).toEqual(['A', 'Cover'])
  await page.evaluate(bottle => GView.closeUI('Cover', bottle), bottle)
  // Must hold as soon as the closing starts, as the moving cover already uncovers what is below.
  expect(await drawn()).toEqual([true, true])
  await page.waitForFunction(() => log.includes('UI_CLOSE Cover'))
  expect(await layer('top')).toEqual(['guimask', 'A'])
})

test('a change of scene closes the open panels; a scene that fails to open changes nothing', async () => {
  await page.evaluate(() => {
    GStage.changeScene('Login')
    GView.showUI('A')
    GView.showUI('B', { con: GStage.getLayer('pop') })
    GStage.changeScene('MainHUD')
  })
  await settle()
  expect([await layer('scene'), await layer(), await layer('pop')]).toEqual([['MainHUDPanel'], [], []])
  const scenes = await page.evaluate(() => {
    // This scene fails to open here, so the current one must remain.
    GStage.changeScene('Start')
    const stayed = GStage.getCurScene()?.sceneName
    // Two changes without a frame between them: nothing of the first may be left beside the
    // second.
    GStage.changeScene('Login')
    GStage.changeScene('MainHUD')
    return [stayed, GStage.getCurScene()?.sceneName]
  })
  expect(scenes).toEqual(['MainHUD', 'MainHUD'])
  await settle()
  expect(await layer('scene')).toEqual(['MainHUDPanel'])
})

test("the player is told when a hotel's login page comes in place of a package, and can retry", async () => {
  // The answer has status 200, so the failure can be noticed only by the content.
  await page.route('**/ui/Mail.html', route => route.fulfill({ body: '<!doctype html><h1>Hotel</h1>' }))
  // The second call comes while the package is still loading. Both must share one load: one
  // spinner and one message if it fails, one `start` and one `onOpen` if it succeeds.
  const openTwice = () =>
    page.evaluate(() => {
      GModule.openPanel('Mail', 'MailPanel', { param: 1 })
      GModule.openPanel('Mail', 'MailPanel', { param: 1 })
    })
  await openTwice()
  await page.waitForFunction(() => log.at(-1)?.includes('资源加载失败'))
  expect(await news()).toEqual(['spinner', 'no loading', '资源加载失败，点击屏幕重试'])

  await page.unrouteAll()
  await openTwice()
  await page.waitForFunction(() => log.includes('UI_OPEN MailPanel'))
  const lines = await news()
  expect(lines.filter(line => line === 'start' || line === 'onOpen')).toEqual(['start', 'onOpen'])
  expect(await layer()).toEqual(['guimask', 'MailPanel'])
})

test('a component that is blocked for several reasons takes taps once the last one has ended', async () => {
  const button = page.locator('.sheet button')
  const tap = async () => {
    // With `force`, Playwright clicks without first checking that the button can receive the
    // click, so a blocked tap shows up as a missing log entry, not as a timeout.
    await button.click({ force: true })
    return (await news()).filter(line => line === 'tap').length
  }
  await page.evaluate(() => {
    const { gui } = GView.showUI('A')!
    // Collects the functions that end a rest. `end` calls the newest first, so the two rests can
    // be ended one by one.
    const ends: (() => void)[] = []
    const rest = () => GView.restUntil(new Promise<void>(end => ends.push(end)), gui)
    void rest()
    GView.surprise(gui, 50)
    void rest()
    Object.assign(globalThis, { end: () => ends.pop()!() })
  })
  // The surprise of 50 ms is over by now, but both rests still block the panel.
  await page.waitForTimeout(100)
  expect(await tap()).toBe(0)
  await page.evaluate('end()')
  // Setting `touchable` directly must not lift the block while the first rest is pending.
  await page.evaluate(() => Object.assign(GView.getUI('A')!.gui, { touchable: true }))
  expect(await tap()).toBe(0)
  // After this pause, the next tap doesn't count as a repeated one.
  await page.waitForTimeout(700)
  await page.evaluate('end()')
  expect(await tap()).toBe(1)
})

test('a list whose rows have moved takes no taps for a moment', async () => {
  const taps = await page.evaluate(async () => {
    const sheet = GView.showUI('A')!
    while (!GView.isShowUI('A')) await new Promise(requestAnimationFrame)
    // Adding 9 at the end or dropping the last rows leaves 7 in its place. Only [6, 7] after [7]
    // pushes 7 down, where a tap could hit the wrong row.
    return [[7, 8], [7, 8, 9], [7], [6, 7]].map(rows => {
      sheet.noteRows(sheet.gui, rows, row => row)
      return sheet.gui.touchable
    })
  })
  expect(taps).toEqual([true, true, true, false])
})

test('a dialog that ends the session keeps other questions away, and the login screen starts with a clean stage', async () => {
  const asked = await page.evaluate(() => {
    GView.showUI('A', { con: GStage.getLayer('env') })
    const leave = () => Handler.create(GFun, GFun.forceReLoad)
    // The second dialog would reload the game whichever way it is answered, so the third call must
    // return nothing. `!!` turns the dialogs into values that can be sent to the test.
    return [GFun.showTip1(), GFun.showTip2(leave(), leave()), GFun.showTip1()].map(dialog => !!dialog)
  })
  expect(asked).toEqual([true, true, false])
  await page.evaluate(() => GFun.forceReLoad())
  expect(await page.evaluate(() => GView.getAllPanelKey().filter(name => GView.isShowUI(name)))).toEqual([])
  expect(await page.evaluate(() => !!GFun.showTip1())).toBe(true)
})

test('an effect without a file ends once and disappears, unless it was removed before', async () => {
  await page.evaluate(() => {
    const layer = GStage.getLayer('pop')
    GAnim.playSpineAnimOnce(
      'no such effect',
      layer,
      5,
      5,
      Handler.create(null, () => log.push('end')),
    )
    // Removed in the same turn in which it starts, so its callback must never run.
    GAnim.recover(
      GAnim.playUIAnimOnce(
        'nor this',
        layer,
        5,
        5,
        Handler.create(null, () => log.push('never')),
      ),
    )
  })
  await page.waitForFunction(() => log.length)
  // Gives a wrong "never" the time to appear before the log is read.
  await settle()
  expect(await news()).toEqual(['end'])
  expect(await layer('pop')).toEqual([])
})

test('an effect lets taps through, and its module forgets it when it ends', async () => {
  const picture = '<style></style><svg><circle r="200" /></svg>'
  await page.route('**/levelup.html', route => route.fulfill({ body: picture }))
  await page.evaluate(() => GModule.openPanel('Mail', 'MailPanel'))
  await page.waitForFunction(() => log.includes('UI_OPEN MailPanel'))
  const through = await page.evaluate(async () => {
    const ended = Handler.create(null, () => log.push('end'))
    const effect = GAnim.playSpineAnimOnce('levelup', GStage.getLayer('pop'), 375, 600, ended, 0.5)
    GModule.addDisposeSpineAnim('Mail', effect)
    // Until the picture has loaded, there is nothing that could catch a tap, and the check below
    // would pass without proving anything.
    while (!effect.element.shadowRoot!.childElementCount) await new Promise(requestAnimationFrame)
    const hit = document.elementFromPoint(375, 600)
    // For a hit inside a shadow root, the document reports the host element, and `contains` is
    // also true for the element itself.
    return !effect.element.contains(hit)
  })
  const kept = () =>
    page.evaluate(() => (GModule.getModule('Mail') as unknown as { nodes: Set<unknown> }).nodes.size)
  expect([through, await kept()]).toEqual([true, 1])
  await page.waitForFunction(() => log.includes('end'))
  expect(await kept()).toBe(0)
})
