import { tween } from '../engine/tween'
import type { PanelBase } from './PanelBase'

export enum OpenPanelTweenType {
  NONE,
  /** Grows into place and shrinks away. */
  SCALE,
  /** Rises into place, and further up when it leaves. */
  BOTTLE,
}

const milliseconds = 300
const rise = 50

/** Moves a panel in or out; without an effect it is there at once. */
export function tweenPanel(panel: PanelBase, opening: boolean, effect: number, onEnd: () => void) {
  const { gui } = panel
  const { y } = panel.initPos
  if (effect === OpenPanelTweenType.SCALE) {
    const small = { scaleX: 0.5, scaleY: 0.5, alpha: 0 }
    if (!opening) return tween(gui, small, milliseconds, { ease: 'backIn', onEnd })
    Object.assign(gui, small)
    return tween(gui, { scaleX: 1, scaleY: 1, alpha: 1 }, milliseconds, { ease: 'backOut', onEnd })
  }
  if (effect === OpenPanelTweenType.BOTTLE) {
    if (!opening) return tween(gui, { y: y - rise, alpha: 0 }, milliseconds, { onEnd })
    Object.assign(gui, { y: y + rise, alpha: 0 })
    return tween(gui, { y, alpha: 0.8 }, milliseconds, { onEnd })
  }
  onEnd()
}
