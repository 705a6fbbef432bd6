import { tween } from '../engine/tween'
import type { PanelBase } from './PanelBase'

export enum OpenPanelTweenType {
  NONE,
  /** Grows in, and shrinks out. */
  SCALE,
  /** Rises in, and rises further out. */
  BOTTLE,
}

const milliseconds = 300
const small = { scale: 0.5, opacity: 0 }

const effects: { [effect: number]: Record<'open' | 'close', Keyframe[]> } = {
  [OpenPanelTweenType.SCALE]: {
    open: [{ ...small, easing: 'cubic-bezier(0.333, 1.567, 0.667, 1)' }, {}],
    close: [{ easing: 'cubic-bezier(0.333, 0, 0.667, -0.567)' }, small],
  },
  [OpenPanelTweenType.BOTTLE]: {
    open: [{ transform: 'translateY(50px)', opacity: 0 }, { opacity: 0.8 }],
    close: [{}, { transform: 'translateY(-50px)', opacity: 0 }],
  },
}

/** With reduced motion, panels only fade. */
const fade = ({ opacity = 1 }: Keyframe) => ({ opacity })

/**
 * Animates a panel in or out; without an effect it appears at once. The browser runs the animation at next to no cost,
 * and the clock ends it.
 */
export function tweenPanel({ gui }: PanelBase, opening: boolean, effect: number, onEnd: () => void) {
  const frames = effects[effect]?.[opening ? 'open' : 'close']
  if (!frames) return void onEnd()
  const isCalm = matchMedia('(prefers-reduced-motion: reduce)').matches
  const motion = gui.element.animate(isCalm ? frames.map(fade) : frames, {
    duration: milliseconds,
    fill: 'both',
  })
  return tween({}, {}, milliseconds, {
    onEnd() {
      motion.cancel()
      onEnd()
    },
  })
}
