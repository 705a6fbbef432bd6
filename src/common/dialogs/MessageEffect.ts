import { MessageCompUI } from '#gen/ui/Common'
import { GStage } from '../../core/GStage'
import { Pool } from '../../core/Pool'
import { tween } from '../../engine/tween'

const pool = 'MESSAGE_COMP_EFFECT_UI'
const firstY = 200
/** Design pixels between two lines, and the rise of each line while it fades. */
const distance = 50
const holdMs = 1500
const fadeMs = 500

/** Stacks of lines: in the upper middle, and at a given point. */
const middle = { lines: 0, next: 0 }
const anchored = { lines: 0, next: 0 }

/** Toasts. They stack downwards until the first one of the stack has disappeared. */
export const MessageEffect = {
  showMessageAnim(text: string, side = 0, point?: { x: number; y: number }, style = 0) {
    const line = Pool.getItemByCreateFun(pool, null, MessageCompUI.create)
    const stack = point ? anchored : middle
    const isFirst = stack.next === 0
    const { x, y } = point ?? { x: GStage.halfScreenWidth, y: firstY }
    line.setInfo(text, style)
    GStage.getLayer('pop').addChild(line)
    line.setPosition(x + side, y + stack.next)
    // A text may have two lines.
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
