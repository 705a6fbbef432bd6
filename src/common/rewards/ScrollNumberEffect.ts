import { ScrollNumberCompUI } from '#gen/ui/Common'
import { GStage } from '../../core/GStage'
import { type Tween, tween } from '../../engine/tween'
import type { ScrollNumberComp } from './ScrollNumberComp'

/** Above the middle of the screen: the next piece is compared below, and announcements pass above. */
const height = 431
const holdMs = 1000
const fadeMs = 500

let shown: ScrollNumberComp | undefined
let fade: Tween | undefined

/** The hero's power rolls to its new value. The next change takes the place of the one before. */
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
