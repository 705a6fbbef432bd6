import { clock } from '../engine/clock'
import { stagePoint } from '../engine/stage'
import type { PanelBase } from './PanelBase'

/** In milliseconds: taps in a row are one as long as no pause between them is longer. */
export const pauseMs = 300
/** Nobody has seen a window that has just opened under his finger. */
export const unseenMs = 600
/** One that grows before a resting finger is seen sooner, and may have been waited for: as the next piece is. */
export const openedMs = 400
/** An answer may come before a window opens or closes. */
const recentMs = 1000
/** Who taps more slowly looks before each tap. */
const lookMs = 700
/** Design pixels between the taps of one finger. */
const reach = 60

interface Tap {
  x: number
  y: number
  at: number
  panel?: PanelBase
}

/** What the page needs to know of its panels. */
interface Panels {
  /** The panel that an element stands in; "mask" for the dark ground below the top one. */
  of(element: Element): PanelBase | 'mask' | undefined
  isClosing(panel: PanelBase): boolean
}

/**
 * Takes away the taps of a finger that goes on tapping after it has closed a window: they would press what lay below.
 * So it is where something else has taken the place of what was tapped.
 * Everywhere else, and in what has opened since, taps count at once.
 */
export class StrayTaps {
  /** When the player began to tap where he taps now, without looking up since. */
  tappingSince = Number.POSITIVE_INFINITY
  latest: Tap = { x: 0, y: 0, at: Number.NEGATIVE_INFINITY }
  /** The latest one that has pressed something. */
  private last = this.latest
  /** It has closed or replaced something; what is there now is safe until then. */
  private closing?: { tap: Tap; until: number }
  private readonly openedAt = new WeakMap<PanelBase, number>()
  private isStray = false

  constructor(private readonly panels: Panels) {
    const take = (event: Event) => {
      if (this.isStray) event.stopPropagation()
    }
    addEventListener(
      'pointerdown',
      event => {
        const panel = panels.of(event.target as Element)
        const tap = { ...stagePoint(event.clientX, event.clientY), at: clock.now }
        if (tap.at > this.latest.at + lookMs || !isNear(this.latest, tap)) this.tappingSince = tap.at
        this.latest = tap
        this.isStray = this.check(event.target as Element, tap)
        if (!this.isStray) this.last = { ...tap, panel: panel === 'mask' ? undefined : panel }
        take(event)
      },
      true,
    )
    addEventListener(
      'click',
      event => {
        // The window may have begun to close since the finger came down.
        const tap = { ...stagePoint(event.clientX, event.clientY), at: clock.now }
        this.isStray ||= this.check(event.target as Element, tap)
        take(event)
        this.isStray = false
      },
      true,
    )
  }

  /** Milliseconds since the last touch. */
  get rest() {
    return clock.now - this.latest.at
  }

  /** Whether he goes on tapping there since before then. A key that he presses later is no tap. */
  isTappingSince(time: number) {
    return this.tappingSince < time && this.rest < lookMs
  }

  onOpen(panel: PanelBase) {
    this.openedAt.set(panel, clock.now)
  }

  onClose(panel: PanelBase) {
    const tap = this.last
    const isOfIt = !tap.panel || tap.panel === panel || !tap.panel.layer
    if (panel.layer && isOfIt && clock.now < tap.at + recentMs)
      this.closing = { tap, until: clock.now + pauseMs }
  }

  /** What the last tap has pressed makes way for something else. */
  onReplace() {
    if (clock.now < this.last.at + recentMs) this.closing = { tap: this.last, until: clock.now + pauseMs }
  }

  private check(element: Element, tap: Tap) {
    const panel = this.panels.of(element)
    if (!panel) return false
    const openedAt = panel === 'mask' ? Number.NEGATIVE_INFINITY : (this.openedAt.get(panel) ?? 0)
    const { closing, last } = this
    if (closing && tap.at < closing.until && openedAt <= closing.tap.at && isNear(closing.tap, tap)) {
      closing.until = tap.at + pauseMs
      return true
    }
    if (panel === 'mask') return false
    if (this.panels.isClosing(panel)) return true
    const isUnseen = tap.at < openedAt + unseenMs && last.at <= openedAt && openedAt < last.at + recentMs
    return isUnseen && isNear(last, tap) && !!element.closest('[name=nd_close]')
  }
}

const isNear = (a: Tap, b: Tap) => Math.hypot(a.x - b.x, a.y - b.y) < reach
