/**
 * Everything that moves: a fight that looks the same in every round, walkers, and things that are placed while they are
 * invisible.
 */
import { MotionPanelUI } from '#gen/ui/Gallery'
import { GalleryBinder } from '#gen/ui/GalleryBinder'
import { Animation } from '../../src/engine/anim'
import { clock } from '../../src/engine/clock'
import { mountStage } from '../../src/engine/stage'
import { tween } from '../../src/engine/tween'
import * as ui from '../../src/engine/ui'

clock.start()
const stage = new ui.Component(mountStage())
await Promise.all(['Common', 'Gallery'].map(ui.loadPackage))
GalleryBinder.bindAll()
const panel = stage.addChild(MotionPanelUI.create())

/**
 * Returns the figure, so that callers can mirror or place it in the same expression.
 */
function addFigure(holder: ui.Component, path: string, action: string) {
  const figure = holder.addChild(new Animation(`unitspine/${path}`))
  figure.play(action, { loop: true })
  return figure
}
addFigure(panel.nd_left, 'skin1', 'idle')
// The negative horizontal scale mirrors the figure, so it faces the other way.
addFigure(panel.nd_right, 'skin2', 'idle').setScale(-1, 1)
// The second transition starts only when the first one has ended.
panel.btn_round.on('tap', () => panel.t0.play({ onEnd: () => panel.t1.play() }))

const walkers = Array.from({ length: 12 }, (_, i) => {
  const figure = addFigure(panel.nd_ground, `fairy${i + 1}`, 'walk')
  figure.setPosition(40 + i * 55, 120 + ((i * 70) % 170))
  figure.depth = figure.y
  // Passes itself to `walkTo` as the last argument, so one walk leads to the next.
  const walk = () => {
    const [x, y] = [40 + Math.random() * 620, 120 + Math.random() * 170]
    // Compares the target with the present place, so it must come before the figure sets off.
    figure.setScale(x < figure.x ? -1 : 1, 1)
    // The time grows with the distance, 1200 for 100 pixels, which gives long and short walks the
    // same speed.
    figure.walkTo(x, y, Math.hypot(x - figure.x, y - figure.y) * 12, walk)
  }
  walk()
  return figure
})

let taps = 0
panel.btn_below.on('tap', () => panel.lbl_taps.setVar('count', ++taps).flushVars())
panel.img_star.setPosition(200, 30)

const motion = { ...ui, clock, panel, stage, tween, walkers }
export type Motion = typeof motion
Object.assign(globalThis, { motion })
