import './progress.css'
import { type Tween, tween } from '../../engine/tween'
import type { ProgressBar } from '../../engine/ui'

const fills = new WeakMap<ProgressBar, Tween>()

/** Animations of progress bars. */
export const ProgressEffect = {
  /** If the target is below the current value, the bar first fills up, then starts again from zero. */
  smoothMoveToValue(bar: ProgressBar, target: number, milliseconds = 600) {
    if (target >= bar.value) {
      fill(bar, target, milliseconds)
      return
    }
    const first = (milliseconds * (bar.max - bar.value)) / bar.max
    fill(bar, bar.max, first, () => {
      bar.value = 0
      fill(bar, target, milliseconds - first)
    })
  },

  smoothMoveToValue2(bar: ProgressBar, target: number, milliseconds = 600) {
    fills.get(bar)?.kill()
    bar.value = 0
    fill(bar, target, milliseconds)
  },
}

function fill(bar: ProgressBar, value: number, milliseconds: number, next?: () => void) {
  fills.get(bar)?.kill()
  const { classList } = bar.element
  classList.add('filling')
  const onEnd = () => {
    classList.remove('filling')
    next?.()
  }
  fills.set(bar, tween(bar, { value }, milliseconds, { onEnd }))
}
