import './listEffect.css'
import { isTweening, tween } from '../../engine/tween'
import type { Component, List } from '../../engine/ui'

export enum EFFECT_DIR {
  LEFT,
  RIGHT,
}

/** Animations for the rows of a list, one after the other. Invisible rows are skipped. */
export const ListEffect = {
  playPopEffect(list: List, count = list.count) {
    comeIn(list, count, 'row-pop 300ms linear', 70)
  },

  playMoveEffect(list: List, count = list.count, direction = EFFECT_DIR.LEFT, easing = 'linear') {
    const name = direction === EFFECT_DIR.LEFT ? 'row-to-left' : 'row-to-right'
    comeIn(list, count, `${name} 250ms ${easing}`, 150)
  },

  /** Flips cards that have the children `front`, `back` and `info`. */
  playTurnEffect(list: List, count = list.count) {
    visibleRows(list, count).forEach((row, turn) => {
      const front = row.getChild('front')
      const back = row.getChild('back')
      if (!front || !back || isTweening(row)) return
      const sides = { front, back, info: row.getChild('info') }
      turnCard(sides, 0)
      tween(row, {}, 800, { delay: 200 * turn, ease: 'quadOut', onUpdate: share => turnCard(sides, share) })
    })
  },
}

/**
 * Animates by style sheet and removes every trace afterwards. With animations from script, Chromium and Safari have
 * left rows invisible for good when the panel was hidden or measured half-way.
 */
function comeIn(list: List, count: number, motion: string, apart: number) {
  const rest = ({ element }: Component) => {
    element.style.animation = ''
  }
  // Reading the layout at rest makes the animations restart.
  list.rows.forEach(rest)
  visibleRows(list, count).forEach((row, turn) => {
    const { element } = row
    element.style.animation = `${motion} ${apart * turn}ms backwards`
    element.onanimationend = ({ target }) => target === element && rest(row)
  })
}

function turnCard(
  { front, back, info }: { front: Component; back: Component; info?: Component },
  share: number,
) {
  const angle = 180 * share
  const turn = (side: Component, degrees: number, visible: boolean) => {
    side.element.style.transform = `perspective(800px) rotateX(${degrees}deg)`
    side.visible = visible
  }
  turn(back, angle, angle <= 90)
  turn(front, angle - 180, angle > 90)
  if (info) turn(info, angle - 180, angle > 90)
}

function visibleRows(list: List, count: number) {
  const view = list.element.getBoundingClientRect()
  return list.rows.slice(0, count).filter(({ element }) => {
    const { top, bottom, left, right } = element.getBoundingClientRect()
    return bottom > view.top && top < view.bottom && right > view.left && left < view.right
  })
}
