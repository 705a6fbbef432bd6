/**
 * Every kind of child in all its states, for people who build screens. In the browser's console, it is available as
 * `gallery`.
 */
import { GalleryPanelUI, GemUI } from '#gen/ui/Gallery'
import { GalleryBinder } from '#gen/ui/GalleryBinder'
import { clock } from '../../src/engine/clock'
import { mountStage } from '../../src/engine/stage'
import { isTweening, tween } from '../../src/engine/tween'
import * as ui from '../../src/engine/ui'

clock.start()
const stage = new ui.Component(mountStage())
await Promise.all(['Common', 'Gallery'].map(ui.loadPackage))
GalleryBinder.bindAll()
const panel = stage.addChild(GalleryPanelUI.create())

// Texts
panel.lbl_vars.setVar('hours', 23).flushVars()
panel.lbl_markup.markup =
  'For [color=#ffe08a][b]gold[/b][/color], see [url=shop]the shop[/url]\nor [size=32]wait[/size]'
// The link's data replaces the text of another label, so a tap has a visible result.
panel.lbl_markup.on('link', ({ data }) => {
  panel.lbl_plain.text = `To ${data}`
})
// This goes through `text`, not `markup` as above, although it contains both kinds of tags and a
// placeholder.
panel.lbl_player.text = '[b]<i>{player}</i>[/b]'

// Buttons
let taps = 0
// All five buttons share one counter, which grows before it is shown: the first tap gives 1.
for (const button of [panel.btn_usual, panel.btn_icon, panel.btn_grey, panel.btn_dead, panel.btn_check])
  button.on('tap', () => panel.lbl_taps.setVar('count', ++taps).flushVars())
panel.btn_grey.grayed = true
panel.btn_dead.touchable = false

// Inputs, choices, progress
panel.combox_quality.items = ['凡品', '良品', '上品', '极品', '神品']
panel.combox_quality.index = 0
panel.progress_exp.max = 1000
panel.progress_exp.value = 200
panel.progress_exp.on('tap', () => {
  // The direction depends on the value at the moment of the tap, even in the middle of a run: at
  // 450 the bar goes to 800, at 600 it goes back to 200.
  tween(panel.progress_exp, { value: panel.progress_exp.value > 500 ? 200 : 800 }, 600)
})

// Lists
panel.ls_rows.renderer = (index, row) => row.setInfo(index)
panel.ls_rows.count = 30
panel.btn_first.on('tap', () => panel.ls_rows.scrollTo(0, true))
panel.btn_last.on('tap', () => panel.ls_rows.scrollToEnd(true))
panel.tree.renderer = ({ data, cell }) => {
  cell.title = String(data)
}
for (const title of ['Weapons', 'Shields']) {
  const folder = panel.tree.add(title)
  for (const item of ['wooden', 'iron', 'golden']) panel.tree.add(`${item}`, folder)
}
// Needs a first node, so it comes after the loop that adds them.
panel.tree.setOpen(panel.tree.nodes[0]!, true)
const words = 'who comes to the wild boss tonight it has eaten two of our servitors already'.split(' ')
/** A few more than at the start. From then on, each new line removes the oldest one. */
const keptLines = 121
const talk: string[] = []
let said = 0
const say = () => talk.push(`${said}: ${words.slice(0, 1 + ((said++ * 7) % 15)).join(' ')}`)
for (let line = 0; line < 120; line++) say()
const showTalk = () => {
  panel.ls_chat.show(talk, (row, text) => {
    row.lbl_text.text = text
  })
}
showTalk()
panel.btn_say.on('tap', () => {
  say()
  // The list drops as many rows as the array loses, so both stay in step. After the first tap
  // there are 121 lines and none is removed; after the second there are 122 and one goes.
  panel.ls_chat.removeFirst(talk.splice(0, talk.length - keptLines).length)
  showTalk()
})

// A transition, figures
panel.btn_play.on('tap', () => panel.t0.play())
panel.btn_stop.on('tap', () => panel.t0.stop())
const walkers = [0, 1, 2].map(quality => {
  const walker = panel.nd_walkers.addChild(GemUI.create())
  walker.quality.page = quality
  return walker
})
/**
 * Moves the gems along an ellipse around (112, 42). An offset of 2.1 radians is about a third of a
 * turn, so the three stay evenly spread. `depth` follows `y` and has to be set again after each
 * move.
 */
const walk = () => {
  for (const [index, walker] of walkers.entries()) {
    const angle = clock.now / 900 + index * 2.1
    walker.setPosition(112 + 80 * Math.cos(angle), 42 + 40 * Math.sin(angle))
    walker.depth = walker.y
  }
  clock.wake()
}
clock.add(walk)
walk()

// The dragged gem stays in its place, and another one follows the pointer.
const cell = 76
panel.ls_bag.show([0, 1, 2], (gem, quality) => {
  gem.quality.page = quality
  gem.draggable = true
  gem.on('dragstart', lift)
})
/**
 * The gem's own drag ends before `nd_drag` takes over. That one gets the same page and place
 * first, so the change isn't visible.
 */
function lift({ sender }: ui.UIEvent) {
  const gem = sender as GemUI
  const { nd_drag } = panel
  gem.stopDrag()
  nd_drag.visible = true
  nd_drag.quality.page = gem.quality.page
  nd_drag.moveTo(gem)
  nd_drag.startDrag()
}
panel.nd_drag.on('dragend', () => {
  // Measures the middle of the dragged gem in the board's coordinates, so the cell under its
  // centre counts, not the one under its corner.
  const { x, y } = panel.nd_drag.pointIn(panel.nd_board, cell / 2, cell / 2)
  // Rounding down keeps places left of or above the board negative: x = -5 gives column -1, which
  // is off the board, while x = 100 gives column 1.
  const [column, row] = [Math.floor(x / cell), Math.floor(y / cell)]
  const isOn = column >= 0 && column < 5 && row >= 0 && row < 5
  panel.nd_drag.visible = false
  panel.lbl_drop.setVar('cell', isOn ? `${column}, ${row}` : 'nowhere').flushVars()
  if (!isOn) return
  const gem = panel.nd_board.addChild(GemUI.create())
  gem.quality.page = panel.nd_drag.quality.page
  gem.setPosition(column * cell, row * cell)
})

/**
 * `ui` is spread first, so the names after it win if both have one.
 */
const gallery = { ...ui, panel, stage, clock, tween, isTweening }
export type Gallery = typeof gallery
Object.assign(globalThis, { gallery })
