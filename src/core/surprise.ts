import type { Component } from '../engine/ui'
import { GTime } from './GTime'
import { unseenMs } from './StrayTaps'

/**
 * It has opened by itself, or its buttons are about something else now: a tap that was on its way is not meant for that,
 * and does nothing.
 */
export function surprise(view: Component) {
  view.touchable = false
  GTime.once(unseenMs, view, () => {
    view.touchable = true
  })
}
