/*
 * Tests the engine below the game, such as tweens, scaling, controllers, taps, texts and lists,
 * mostly on the gallery page. `openGallery` waits for the page's `gallery` object, whose `panel`
 * holds the named components that the tests change and read from inside the browser. Playwright
 * adds real clicks, drags and scrolling from outside. Many checks measure the drawn elements
 * instead of trusting the components' own values. Errors on a page need no assertion here, as
 * `closePages` throws the first one after the test.
 */
import type { BrowserContextOptions, Page } from 'playwright-core'
import { expect, test } from 'vitest'
import type { Gallery } from '../tools/gallery/index'
import { open } from './browser'

/** Set by the gallery page. */
declare const gallery: Gallery

/**
 * With `options`, the page is a new one and isn't reused. Without them, an earlier page may be
 * loaded again, but the gallery starts afresh either way.
 */
async function openGallery(options?: BrowserContextOptions): Promise<Page> {
  const page = await open('tools/gallery/index.html', options)
  await page.waitForFunction(() => 'gallery' in globalThis)
  return page
}

test('tweens and transitions end even in a hidden tab', async () => {
  const page = await openGallery()
  const ended = await page.evaluate(async () => {
    // Pages of a headless browser are never hidden. Without frames, this one behaves like a hidden one.
    Object.defineProperty(document, 'hidden', { value: true })
    // Has to be replaced before the tween and the transition start, so that neither gets a single
    // frame.
    window.requestAnimationFrame = () => 0
    const { panel, tween } = gallery
    return Promise.all([
      new Promise(resolve => {
        // Reads the position inside the callback, which shows that the final value is set before
        // `onEnd` is called. If either promise never resolves, the test runs into its timeout.
        tween(panel.btn_usual, { x: 99 }, 300, { onEnd: () => resolve(panel.btn_usual.x) })
      }),
      new Promise(resolve => {
        panel.t0.play({ speed: 3, onEnd: () => resolve('t0') })
      }),
    ])
  })
  expect(ended).toEqual([99, 't0'])
})

test('a gem dragged from the list lands in the right cell of the board, even on a scaled stage', async () => {
  const viewport = { width: 412, height: 915 }
  const page = await openGallery({ viewport, isMobile: true, hasTouch: true })
  const stage = await page.locator('#stage').boundingBox()
  // The stage has to fill this narrow screen exactly, so it is drawn at another scale than its own
  // coordinates.
  expect([stage!.x, stage!.width, Math.round(stage!.height)]).toEqual([0, viewport.width, viewport.height])
  const points = await page.evaluate(() => {
    const { ls_bag, nd_board } = gallery.panel
    // Scrolls first, as the points measured below are relative to the window and would be wrong
    // after a later scroll.
    nd_board.element.scrollIntoView({ block: 'end' })
    const middle = (element: HTMLElement, x: number, y: number) => {
      const { left, top, width } = element.getBoundingClientRect()
      // `offsetWidth` ignores transforms, but the bounding box includes them. An element that is
      // 300 wide and drawn 165 wide has a scale of 0.55, so an x of 20 lies 11 pixels from its
      // left edge.
      const scale = width / element.offsetWidth
      return { x: left + x * scale, y: top + y * scale }
    }
    // Cells are 76 wide, so 3 × 76 + 25 = 253 lies inside the fourth cell, which has the index 3.
    // A y of 55 is still in row 0.
    return { gem: middle(ls_bag.rows[1]!.element, 20, 50), cell: middle(nd_board.element, 3 * 76 + 25, 55) }
  })
  await page.mouse.move(points.gem.x, points.gem.y)
  await page.mouse.down()
  // After a quick movement, the first event may be far from the gem.
  await page.mouse.move(points.cell.x, points.cell.y)
  await page.mouse.up()
  expect(await page.evaluate(() => gallery.panel.lbl_drop.text)).toBe('3, 0')
  // The gem snaps to the left edge of the cell, at 228, and doesn't stay where the pointer let it
  // go.
  expect(await page.evaluate(() => gallery.panel.nd_board.children[0]!.x)).toBe(3 * 76)
})

test('the stage covers the start picture to the last device pixel, also after a resize or a zoom', async () => {
  // The empty options keep this page from being reused, as the test changes its screen.
  const page = await open('', {})
  await page.locator('[name=btn_login]').waitFor()
  const device = await page.context().newCDPSession(page)
  const seams: string[] = []
  // Real windows have whole device pixels, which these sizes have at each ratio.
  for (const deviceScaleFactor of [1, 1.25, 1.5, 2, 2.625])
    for (const [width, height] of [
      [416, 912],
      [824, 1184],
      [1024, 768],
      [1368, 656],
    ] as const) {
      const size = { width, height, deviceScaleFactor, mobile: false }
      await device.send('Emulation.setDeviceMetricsOverride', size)
      // The new size and ratio don't reach the page at once, and a measurement before that would
      // belong to the previous size.
      await page.waitForFunction(([width, ratio]) => innerWidth === width && devicePixelRatio === ratio, [
        width,
        deviceScaleFactor,
      ] as const)
      const isCovered = await page.evaluate(async () => {
        // Waits for a frame, so that the stage has been laid out for the new size.
        await new Promise(requestAnimationFrame)
        const [stage, picture] = ['stage', 'splash'].map(id => {
          const { left, right, bottom } = document.getElementById(id)!.getBoundingClientRect()
          // The left edge is negated, so that a larger number means further out on each of the
          // three sides and one comparison fits them all. The factor turns CSS pixels into device
          // pixels.
          return [-left, right, bottom].map(edge => edge * devicePixelRatio)
        })
        // Browsers store positions in 64ths of a CSS pixel.
        const error = 0.05
        // At the highest ratio, a 64th of a CSS pixel is 2.625 / 64 = 0.041 device pixels, which
        // is just within the tolerance.
        const isWhole = (edge: number) => Math.abs(edge - Math.round(edge)) < error
        // The left and right edges must lie on whole device pixels, as a fraction would let the
        // picture shine through. The bottom edge only has to reach as far as the picture.
        return (
          stage!.slice(0, 2).every(isWhole) && stage!.every((edge, side) => edge > picture![side]! - error)
        )
      })
      // Collects the sizes that fail instead of stopping at the first, so that the message names
      // each of them.
      if (!isCovered) seams.push(`${width} x ${height} at ${deviceScaleFactor}`)
    }
  expect(seams).toEqual([])
})

test("a controller affects only its component's own children, and an unchanged page raises no event", async () => {
  const page = await openGallery()
  const shown = await page.evaluate(() => {
    const { panel } = gallery
    const isShown = ({ element }: { element: Element }) => getComputedStyle(element).display !== 'none'
    // The button has a child with the same name as one of the panel. The panel's controller must
    // leave it visible throughout.
    panel.btn_usual.img_red.visible = true
    let changes = 0
    panel.c1.on('change', () => changes++)
    const look = () => [isShown(panel.img_red), isShown(panel.btn_usual.img_red), changes]
    // The controller starts on page 0, so the first assignment changes nothing, and neither does
    // the second 1. The page -1 stands for no page, which hides the panel's image and counts as
    // the second change.
    return [0, 1, 1, -1].map(number => {
      panel.c1.page = number
      return look()
    })
  })
  expect(shown).toEqual([
    [false, true, 0],
    [true, true, 1],
    [true, true, 1],
    [false, true, 2],
  ])
})

test("grey buttons take taps, untouchable ones don't, and the stage also receives stopped taps", async () => {
  const page = await openGallery()
  await page.evaluate(() => {
    const { panel, stage } = gallery
    const heard: string[] = []
    Object.assign(globalThis, { heard })
    // Stops the event at the button. The stage must hear this tap nevertheless, as the first entry
    // in `heard` shows.
    panel.btn_grey.on('tap', event => event.stop())
    panel.btn_dead.on('tap', () => heard.push('dead'))
    // The target is the innermost component, here the label, so the name of the button is that of
    // its parent.
    stage.on('tap', ({ target }) => heard.push(target!.parent!.name))
  })
  await page.getByText('已领取').click()
  // Without `force`, Playwright would wait until the button can receive clicks, which never
  // happens.
  await page.getByText('不可点').click({ force: true })
  await page.getByText('装备').click()
  // Given as a string, because TypeScript doesn't know the global `heard`.
  expect(await page.evaluate('[heard[0], heard.includes("dead")]')).toEqual(['btn_grey', false])
  expect(await page.evaluate(() => gallery.panel.c1.page)).toBe(1)
  expect(await page.evaluate(() => gallery.panel.lbl_taps.text)).toBe('1 taps')
})

test('text from players is never read as markup, not even in a template or in another language', async () => {
  const page = await openGallery()
  // Combines the three notations that could be misread: markup in square brackets, HTML, and a
  // template variable with a default.
  const typed = '[b]<i>{days=9}</i>[/b]'
  const texts = await page.evaluate(typed => {
    const { lbl_plain, lbl_vars, lbl_markup } = gallery.panel
    lbl_plain.text = typed
    lbl_vars.setVar('days', typed).flushVars()
    // The name is escaped as it is filled in, because the result is parsed as markup. The outer
    // tags still work and don't appear in the text.
    lbl_markup.markup = `[b]${gallery.fillTemplate('{name}', { name: typed }, gallery.escapeMarkup)}[/b]`
    // Changes the language after the labels have been filled. The template is replaced, but its
    // variables must keep their values: the typed text for the days, and 23 hours instead of the
    // default 2.
    gallery.setPackageTexts({ '剩余 {days=1}天{hours=2}小时': '剩餘 {days=1}天{hours=2}小時', 装备: '裝備' })
    const labels = [lbl_plain, lbl_vars, lbl_markup]
    return [...labels.map(label => label.text), gallery.panel.tab_1.title]
  }, typed)
  expect(texts).toEqual([typed, `剩餘 ${typed}天23小時`, typed, '裝備'])
})

test('a name in a sentence breaks no line before the punctuation behind it', async () => {
  const page = await openGallery()
  const heights = (sentence: string) =>
    page.evaluate(sentence => {
      const { element } = Object.assign(gallery.panel.lbl_markup, { markup: sentence })
      // Tries 40 widths from 40 to 430 pixels, so that the line ends at nearly each place in the
      // sentence for some width. The height tells how many lines there are.
      return Array.from({ length: 40 }, (_, step) => {
        element.style.width = `${40 + 10 * step}px`
        return element.clientHeight
      })
    }, sentence)
  const plain = await heights('[b]确定放逐“星河落九天外客”，好吗？[/b]')
  // If a line could break between the name and the quotation mark behind it, some width would give
  // another height than the plain sentence.
  expect(await heights('[b]确定放逐“[name]星河落九天外客[/name]”，好吗？[/b]')).toEqual(plain)
})

test('a combo box raises an event when the player chooses, but not when code does', async () => {
  const page = await openGallery()
  await page.evaluate(() => {
    const { combox_quality } = gallery.panel
    const chosen: number[] = []
    const again: number[] = []
    Object.assign(globalThis, { chosen, again })
    combox_quality.on('change', () => chosen.push(combox_quality.index))
    combox_quality.on('reselect', () => again.push(combox_quality.index))
    // Neither of these two assignments may raise an event. The box then shows the choice with
    // index 1, which the test clicks to open the list.
    combox_quality.index = -1
    combox_quality.index = 1
  })
  await page.getByText('良品').click()
  await page.getByText('极品').click()
  expect(await page.evaluate('chosen')).toEqual([3])
  // This choice isn't the current one, so its text is in the page only while the list is open. Its
  // count therefore tells whether the list has closed.
  expect(await page.getByText('神品').count()).toBe(0)
  await page.locator('[name=combox_quality]').click()
  // The text now appears twice, in the box and in the open list. The last one is the entry in the
  // list.
  await page.getByText('极品').last().click()
  // Choosing the current entry again raises `reselect`, but no second `change`.
  expect(await page.evaluate('[chosen, again]')).toEqual([[3], [3]])
  await page.locator('[name=combox_quality]').click()
  expect(await page.getByText('神品').count()).toBe(1)
  await page.evaluate(() => gallery.ComboBox.closeIn(gallery.panel.element))
  expect(await page.getByText('神品').count()).toBe(0)
})

test('a list fills its rows in order, reuses them, and reports the tapped one', async () => {
  const page = await openGallery()
  const counts = await page.evaluate(() => {
    const { ls_rows } = gallery.panel
    // Remembers a row from the start, to find out later whether the list still uses it.
    const [first] = ls_rows.rows
    const filled: number[][] = []
    ls_rows.on('item', ({ data }) => Object.assign(globalThis, { tapped: data.lbl_title.text }))
    // The second 2 shows that the renderer runs again even if the count stays the same. After 0,
    // the rows have to come back for the 3.
    for (const count of [2, 2, 0, 3]) {
      const now: number[] = []
      ls_rows.renderer = (index, row) => {
        row.lbl_title.text = `Line ${index}`
        now.push(index)
      }
      ls_rows.count = count
      filled.push(now)
    }
    // The old row must be among the current ones, although the list was empty in between.
    return { filled, again: ls_rows.rows.includes(first!), drawn: ls_rows.element.childElementCount }
  })
  expect(counts).toEqual({ filled: [[0, 1], [0, 1], [], [0, 1, 2]], again: true, drawn: 3 })
  await page.getByText('Line 1').click()
  expect(await page.evaluate('tapped')).toBe('Line 1')
})

test('while a long list with rows of any height grows, it stays at its end or where the player is reading', async () => {
  const page = await openGallery()
  const list = page.locator('[name=ls_chat]')
  await list.scrollIntoViewIfNeeded()
  /** The first and last visible line, and the gaps between the rows in pixels. */
  const sight = () =>
    list.evaluate(element => {
      const { top, bottom } = element.getBoundingClientRect()
      // Keeps the rows that are completely in view, with a tolerance of one pixel at the upper
      // edge.
      const rows = [...element.children].filter(row => {
        const box = row.getBoundingClientRect()
        return box.top >= top - 1 && box.bottom <= bottom
      })
      const boxes = rows.map(row => row.getBoundingClientRect())
      const gaps = boxes.slice(1).map((box, index) => Math.round(box.top - boxes[index]!.bottom))
      // The text of a row starts with its number, and `parseInt` stops at the first character that
      // isn't a digit.
      const numbers = rows.map(row => Number.parseInt(row.textContent!, 10))
      // Equal gaps become one entry in the set. The result `[10]` therefore means that no rows
      // overlap or stand apart.
      return { first: numbers[0]!, last: numbers.at(-1)!, gaps: [...new Set(gaps)] }
    })
  expect(await sight()).toMatchObject({ last: 119, gaps: [10] })
  await page.getByText('Say').click()
  // The list was at its end, so it follows the new line, number 120.
  expect(await sight()).toMatchObject({ last: 120, gaps: [10] })
  // Of the 121 lines, few have an element, as the list creates rows only around the visible part.
  expect(await list.locator('> *').count()).toBeLessThan(40)

  await list.evaluate(() => gallery.panel.ls_chat.scrollTo(50))
  const reading = await sight()
  expect(reading).toMatchObject({ first: 50, gaps: [10] })
  await page.getByText('Say').click()
  // Meanwhile, the list creates the rows above.
  await page.waitForTimeout(700)
  // Neither the new line at the end nor the rows created above may move what the player is
  // reading.
  expect(await sight()).toEqual(reading)
  // Scrolls up like a finger, through rows that were never visible.
  for (let pull = 0; pull < 12; pull++) {
    await list.evaluate(element => element.scrollBy(0, -200))
    // Gives the list time to react to the scrolling. The new rows can have other heights than
    // expected, which must show neither as a gap nor as an overlap.
    await page.waitForTimeout(20)
    expect((await sight()).gaps).toEqual([10])
  }
  await list.evaluate(() => gallery.panel.ls_chat.scrollToEnd())
  // The line said while the player was reading is the last one now, number 121.
  expect(await sight()).toMatchObject({ last: 121, gaps: [10] })
})

test('a long list keeps few rows, and shows the right ones at every position', async () => {
  const page = await openGallery()
  const list = page.locator('[name=ls_rows]')
  const rows = list.locator('> .ui')
  /** Texts of the rows at the upper and the lower edge of the list. */
  const edges = () =>
    list.evaluate(element => {
      const { left, top, bottom } = element.getBoundingClientRect()
      // Looks 30 pixels inside each edge for what is really drawn there. An empty place gives
      // `undefined`, so missing rows are noticed too.
      return [top + 30, bottom - 30].map(
        y =>
          document
            .elementFromPoint(left + 40, y)
            ?.closest('.row')
            ?.querySelector('span')?.textContent,
      )
    })
  const size = await list.evaluate(element => {
    element.scrollIntoView()
    const { ls_rows } = gallery.panel
    ls_rows.on('item', ({ data }) => Object.assign(globalThis, { tapped: ls_rows.rows.indexOf(data) }))
    // Filled while it is hidden.
    ls_rows.visible = false
    ls_rows.count = 200
    ls_rows.visible = true
    return element.scrollHeight
  })
  // The scroll height covers all 200 rows, drawn or not: 12 at the top, and 112 with a gap of 12
  // for each, 24,812 in total.
  expect(size).toBe(12 + 200 * (112 + 12))
  await expect.poll(edges).toEqual(['Row 0', 'Row 2'])

  await page.evaluate(() => gallery.panel.ls_rows.scrollTo(100))
  // Not polled, because after a scroll by code the right rows must be there at once.
  expect(await edges()).toEqual(['Row 100', 'Row 102'])
  await rows.getByText('Row 101', { exact: true }).click()
  expect(await page.evaluate('tapped')).toBe(101)
  const keepsFocus = await page.evaluate(() => {
    const { ls_rows } = gallery.panel
    const { element } = ls_rows.rows[100]!
    element.tabIndex = 0
    element.focus()
    ls_rows.scrollToEnd()
    // Row 100 is now far out of view. Its element has to stay in the document while it has the
    // focus, as removing it would take the focus away.
    return document.activeElement === element
  })
  expect(keepsFocus).toBe(true)
  expect(await edges()).toEqual(['Row 197', 'Row 199'])
  // Scrolls like a finger, without telling the list.
  await page.evaluate(() => gallery.setPackageTexts({ 领取: '領取' }))
  await list.evaluate(element => element.scrollTo(0, 0))
  await expect.poll(edges).toEqual(['Row 0', 'Row 2'])
  // Rows that were out of view when the language changed must not bring back the old text.
  expect(await rows.getByText('领取').count()).toBe(0)

  await page.evaluate(() => {
    const { ls_rows } = gallery.panel
    // The list shrinks from 200 rows to 50 while it is at its end, so the old position no longer
    // exists. It has to show the last of the new rows.
    ls_rows.scrollToEnd()
    ls_rows.show(Array(50).fill('New'), (row, word, index) => {
      row.lbl_title.text = `${word} ${index}`
    })
  })
  expect(await edges()).toEqual(['New 47', 'New 49'])
  // Rows must not pile up after all these jumps through the list.
  expect(await rows.count()).toBeLessThan(20)
})

test("Enter doesn't submit a text while it confirms a word of an input method, not even in Safari", async () => {
  const page = await openGallery()
  const sent = await page.evaluate(() => {
    const input = new gallery.TextInput()
    // Each call adds a listener with a counter of its own, so its result counts just the submits
    // of this one key press, whatever came before.
    const press = (keys: KeyboardEventInit) => {
      let times = 0
      input.on('submit', () => times++)
      // The given keys come last and replace the defaults, so a `keyCode` of 229 takes the place
      // of 13.
      input.element.dispatchEvent(new KeyboardEvent('keydown', { key: 'Enter', keyCode: 13, ...keys }))
      return times
    }
    // The first press is the usual one during a composition. In Safari, the composition has
    // already ended at this moment, and the key code 229 alone marks the press. The third is a
    // plain Enter, which has to submit.
    return [press({ isComposing: true, keyCode: 229 }), press({ keyCode: 229 }), press({})]
  })
  expect(sent).toEqual([0, 0, 1])
})

test.each(['common', 'crowd', 'figures', 'style'])('gallery page %s has no error', async name => {
  const page = await open(`tools/gallery/${name}.html`)
  // Waits for the files of the page, as a script or style sheet that isn't found also counts as an
  // error. `closePages` then fails the test, so no assertion is needed.
  await page.waitForLoadState('networkidle')
})
