import { isTweening, tween } from '../../engine/tween'
import type { Component, List } from '../../engine/ui'

export enum EFFECT_DIR {
  LEFT,
  RIGHT,
}

/** How the rows of a list come in, one after the other. Rows out of sight take no turn. */
export const ListEffect = {
  playPopEffect(list: List, count = list.count) {
    const frames = [{ scale: 0.5, opacity: 0 }, { scale: 0.9 }, {}]
    visibleRows(list, count).forEach(({ element }, turn) => {
      element.animate(frames, { duration: 300, delay: 70 * turn, fill: 'backwards' })
    })
  },

  playMoveEffect(list: List, count = list.count, direction = EFFECT_DIR.LEFT, easing = 'linear') {
    const side = direction === EFFECT_DIR.LEFT ? '100%' : '-100%'
    const frames = [{ transform: `translateX(${side})` }, {}]
    visibleRows(list, count).forEach(({ element }, turn) => {
      element.animate(frames, { duration: 250, delay: 150 * turn, easing, fill: 'backwards' })
    })
  },

  /** Cards with a `front`, a `back` and an `info` turn over. */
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
