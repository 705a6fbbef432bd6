/*
 * Fills a board with gems in a running game and then keeps one more gem moving over it while
 * missed frames are counted. The work is split between Node, which sends commands and watches the
 * page, and two functions that run inside the page and reach the game through its globals. The
 * gems must have been granted before the board is filled, and the drag must have begun before the
 * processor is slowed and the frames are counted.
 */
import type { GData as Data } from '../../src/core/GData'
import type { GModule as Modules } from '../../src/core/GModule'
import type { GView as View } from '../../src/core/GView'
import type { GNet as Net } from '../../src/net/GNet'
import { sendCommand } from '../../test/player'
import { enterRichGame, onLocalGame } from '../localGame'
import { asMissed, missedFrames, watchWork } from '../measure'
import type { Measurement } from './index'

declare const GData: typeof Data
declare const GModule: typeof Modules
declare const GNet: typeof Net
declare const GView: typeof View

/** Gems of two cells, side by side or one above the other. A board holds twelve of them at most. */
const [flat, upright] = [101, 102]
/**
 * The numbers fit rows of five cells: flat gems at 0 and 2 cover cells 0 to 3, and an upright one
 * at 4 covers 4 and 9.
 */
const flatPlaces = [0, 2, 5, 7, 10, 12, 15, 17, 20, 22]
const uprightPlaces = [4, 14]

/** Counts the frames that a slow phone misses while a gem is dragged over a full board. */
export const run = () =>
  onLocalGame(async (page): Promise<Measurement[]> => {
    await enterRichGame(page, ['GData', 'GModule', 'GView'])
    // Asks for eleven flat gems for ten places, so that one is left over to be dragged.
    await sendCommand(page, `item 11 ${flat} ${flatPlaces.length + 1}`)
    await sendCommand(page, `item 11 ${upright} ${uprightPlaces.length}`)
    // Puts the module's exports on the page's global object, as fillBoard uses GNet by its bare
    // name.
    await page.evaluate(`import('/src/net/GNet.ts').then(net => Object.assign(globalThis, net))`)
    await page.evaluate(fillBoard, [...flatPlaces, ...uprightPlaces])
    await page.waitForTimeout(3000)
    const { session } = await watchWork(page)
    await page.evaluate(dragOn)
    await session.send('Emulation.setCPUThrottlingRate', { rate: 4 })
    const missed = await missedFrames(page)
    return [
      asMissed('frames missed while a gem is dragged over a full board, processor slowed four times', missed),
    ]
  })

/**
 * Sorting by conf_id puts flat gems (101) before upright ones (102). Places 0 to 9 of the array
 * take gems 0 to 9, gem 10 is skipped, and places 10 and 11 take gems 11 and 12. The literal 10
 * has to match the length of flatPlaces.
 */
function fillBoard(places: number[]) {
  GView.removeUI('GemRewardPanel')
  const gems = GData.myGemDataPool.getGemList(0).toSorted((a, b) => a.conf_id - b.conf_id)
  // Leaves one flat gem in the bag.
  const info = places.map((slot, index) => ({ slot, gem: gems[index < 10 ? index : index + 1]!.id }))
  GNet.sendMsg('ReqGemSchemeModify', { id: 1, info })
  GModule.openPanel('Gem', 'GemPanel')
}

function dragOn() {
  const gem = document.querySelector('[data-ui="Gem/GemPanel"] [data-ui="Gem/GemComp"][data-c1="0"]')!
  const { left, top } = gem.getBoundingClientRect()
  const finger = {
    send(type: string, clientX: number, clientY: number) {
      gem.dispatchEvent(new PointerEvent(type, { bubbles: true, pointerId: 1, clientX, clientY }))
    },
    // Moves the finger once per frame and books the next frame itself, without an end. No
    // pointerup follows, so the drag lasts through the whole measurement. A round takes about 1.9
    // seconds, with x between 80 and 440 and y between 220 and 580.
    circle(time: number) {
      finger.send('pointermove', 260 + 180 * Math.cos(time / 300), 400 + 180 * Math.sin(time / 300))
      requestAnimationFrame(finger.circle)
    },
  }
  finger.send('pointerdown', left + 30, top + 30)
  requestAnimationFrame(finger.circle)
}
