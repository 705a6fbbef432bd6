import { ScrollNumberCompUI } from '#gen/ui/Common'
import { GStage } from '../../core/GStage'
import { type Tween, tween } from '../../engine/tween'
import type { ScrollNumberComp } from './ScrollNumberComp'

/** Design pixels. Above the middle, between the announcements and the comparison of a new piece. */
const height = 431
const holdMs = 1000
const fadeMs = 500

let shown: ScrollNumberComp | undefined
let fade: Tween | undefined

/** Animates the hero's power to its new value. A further change replaces the running animation. */
export const ScrollNumberEffect = {
  showScrollAnim(before: number, after: number) {
    if (!shown) {
      shown = ScrollNumberCompUI.create()
      shown.setPosition(GStage.halfScreenWidth, GStage.halfScreenHeight - height)
    }
    const number = shown
    fade?.kill()
    GStage.getLayer('pop').addChild(number)
    number.alpha = 1
    number.setInfo(before, after)
    fade = tween(number, { alpha: 0 }, fadeMs, { delay: holdMs, onEnd: () => number.removeFromParent() })
    return number
  },
}
