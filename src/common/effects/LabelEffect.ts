/*
 * Floats a coloured text upwards from a point while it fades, and briefly scales a component. The
 * labels come from a pool and go back when their tween ends, so moveUp sets everything that
 * differs between two uses.
 */
import { GStage } from '../../core/GStage'
import { Pool } from '../../core/Pool'
import { tween } from '../../engine/tween'
import { type Component, Label } from '../../engine/ui'

const pool = 'LabelEffect'
const rise = 70
const riseMs = 1500

/** Floating texts for gains, and a pulse. Positions are in stage coordinates. */
export const LabelEffect = {
  moveUpAndFadeOut: (text: string, x: number, y: number) => moveUp(text, x, y, '#229c25'),
  moveUpAndFadeOutPurple: (text: string, x: number, y: number) => moveUp(text, x, y, '#d79226'),
  moveUpAndFadeOutRed: (text: string, x: number, y: number) => moveUp(text, x, y, '#cf3f3f'),

  scaleEffect({ element }: Component, scale: number, milliseconds: number) {
    // The empty keyframes stand for the component's own size, so it takes `milliseconds` to reach
    // the scale and as long to return.
    element.animate([{}, { scale }, {}], { duration: 2 * milliseconds })
  },
}

function moveUp(text: string, x: number, y: number, color: string) {
  const label = Pool.getItemByCreateFun(pool, null, makeLabel)
  label.text = text
  label.color = color
  // A label from the pool ended its last use at alpha 0.
  label.alpha = 1
  GStage.getLayer('pop').addChild(label)
  label.setPosition(x, y)
  const onEnd = () => {
    label.removeFromParent()
    Pool.recover(pool, label)
  }
  tween(label, { y: y - rise, alpha: 0 }, riseMs, { onEnd })
}

function makeLabel() {
  const label = new Label()
  label.touchable = false
  label.setPivot(0.5, 0.5)
  // A light edge keeps the text readable on dark ground.
  const edge = [-2, 2].flatMap(by => [`${by}px 0 1px #fffaf0`, `0 ${by}px 1px #fffaf0`])
  Object.assign(label.element.style, {
    font: '700 26px var(--font)',
    textShadow: edge.join(),
    whiteSpace: 'nowrap',
  })
  return label
}
