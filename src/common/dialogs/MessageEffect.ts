import { MessageCompUI } from '#gen/ui/Common'
import { GStage } from '../../core/GStage'
import { Pool } from '../../core/Pool'
import { tween } from '../../engine/tween'

const pool = 'MESSAGE_COMP_EFFECT_UI'
const firstY = 200
/** From one line to the next, and how far each rises while it fades. */
const distance = 50
const holdMs = 1500
const fadeMs = 500

/** Lines below each other: those in the upper middle, and those at a point. */
const middle = { lines: 0, next: 0 }
const anchored = { lines: 0, next: 0 }

/** Toasts. They stack downwards until the first of a burst is gone. */
export const MessageEffect = {
  showMessageAnim(text: string, side = 0, point?: { x: number; y: number }, style = 0) {
    const line = Pool.getItemByCreateFun(pool, null, MessageCompUI.create)
    const stack = point ? anchored : middle
    const isFirst = stack.next === 0
    const { x, y } = point ?? { x: GStage.halfScreenWidth, y: firstY }
    line.setInfo(text, style)
    GStage.getLayer('pop').addChild(line)
    line.setPosition(x + side, y + stack.next)
    // A text of two lines needs more room.
    stack.next += Math.max(distance, line.height + 2)
    stack.lines++
    tween(line, { y: line.y - distance, alpha: 0 }, fadeMs, {
      delay: holdMs,
      onEnd() {
        stack.lines--
        if (isFirst || !stack.lines) stack.next = 0
        Pool.recover(pool, line)
      },
    })
    return line
  },
}
