import { clock } from '../engine/clock'
import { stagePoint } from '../engine/stage'
import { GTime } from './GTime'

/** Milliseconds. A longer pause between taps begins a new row. */
const pauseMs = 700
/** Milliseconds until the player has seen something new under his finger. */
export const seenMs = 300
/** Design pixels. Taps closer than this count as one place. */
const reach = 60

/** The target of a tap. */
export interface Thing {
  element?: Element
  /** Identifies the content, as the same element may show something else at the next tap. */
  about: string
  /** Whether its panel is closing, so that it takes no taps. */
  isLeaving?: boolean
}

/**
 * Judges taps in a row at one place. Only the button of the first tap may do something that costs or can't be undone,
 * which `isMeant` tells. Any other button takes taps once the player could see it.
 */
export class StrayTaps {
  /** Time of the first tap of the current row. */
  private tappingSince = Number.POSITIVE_INFINITY
  private latest = { x: 0, y: 0, at: Number.NEGATIVE_INFINITY }
  /** Position in the browser window, in CSS pixels. */
  private finger = { x: 0, y: 0 }
  /** The target of the row's first tap; undefined once it has had its turn. */
  private first?: Thing
  private present?: Thing
  private presentSince = Number.NEGATIVE_INFINITY
  /** When the target of the first tap began to count as new. */
  private renewedAt = Number.NEGATIVE_INFINITY
  /** The last pointer event. */
  private event?: Event
  private isDown = false
  private isFirst = true
  private isStray = false

  constructor(private readonly thingAt: (element: Element | null) => Thing) {
    addEventListener('pointerdown', event => this.begin(event), true)
    addEventListener('click', event => this.end(event), true)
  }

  /** Milliseconds since the last touch. */
  get rest() {
    return clock.now - this.latest.at
  }

  /** Whether the current row of taps began before that time and has not ended. */
  isTappingSince(time: number) {
    return this.tappingSince < time && this.rest < pauseMs
  }

  /** True outside of taps, and for taps on the first target of their row. */
  get isMeant() {
    return this.isFirst || !this.event?.eventPhase
  }

  /** Whether the finger is still on the element of the first tap, even if its content has changed. */
  get isSteady() {
    return this.isMeant || this.present?.element === this.first?.element
  }

  /** The tapped button may do nothing else that costs before the next row. */
  endTurn() {
    if (this.event?.eventPhase) this.first = undefined
  }

  /** Treats the tapped button as new. */
  renew() {
    if (this.event?.eventPhase) this.renewedAt = clock.now
  }

  private begin(event: PointerEvent) {
    const { clientX, clientY } = event
    const tap = { ...stagePoint(clientX, clientY), at: timeOf(event) }
    const thing = this.thingAt(event.target as Element)
    if (tap.at > this.latest.at + pauseMs || !isNear(this.latest, tap) || this.hasMoved(thing)) {
      this.tappingSince = tap.at
      this.first = thing
      this.presentSince = this.renewedAt = Number.NEGATIVE_INFINITY
    }
    // The tapped element has been there as long as its neighbour.
    this.present = thing
    this.latest = tap
    this.finger = { x: clientX, y: clientY }
    this.isDown = true
    this.isStray = false
    this.take(event, thing)
    // Runs each frame, since a new button counts as seen from the frame in which it appeared.
    GTime.loop(0, this, this.look, null, true)
  }

  /**
   * Whether the finger has moved to a neighbour while the first target is still in its place. That begins a new row.
   */
  private hasMoved(thing: Thing) {
    this.see(this.thingAt(this.underFinger))
    return !isSame(thing, this.first) && isSame(this.present!, this.first)
  }

  private end(event: MouseEvent) {
    const thing = this.thingAt(event.target as Element)
    const isFinger = this.isDown && (event as PointerEvent).pointerId !== -1
    // The target may have changed since the finger went down.
    if (isFinger) this.take(event, thing)
    // A click by key or by code.
    else if (thing.isLeaving) event.stopPropagation()
    this.isDown = this.isStray = false
  }

  private take(event: Event, thing: Thing) {
    this.see(thing)
    this.event = event
    this.isFirst = isSame(thing, this.first)
    // The first target is not new, even if a spinner has covered it in between.
    const since = this.isFirst ? this.renewedAt : this.presentSince
    this.isStray ||= !!thing.isLeaving || timeOf(event) < since + seenMs
    if (this.isStray) event.stopPropagation()
  }

  private look() {
    if (this.rest > pauseMs) GTime.clearAll(this)
    else this.see(this.thingAt(this.underFinger))
  }

  private get underFinger() {
    return document.elementFromPoint(this.finger.x, this.finger.y)
  }

  private see(thing: Thing) {
    if (!isSame(thing, this.present)) this.presentSince = clock.now
    this.present = thing
  }
}

/** The time of the tap itself, as a busy page handles it late. */
const timeOf = ({ timeStamp }: Event) => clock.now - (performance.now() - timeStamp)

const isNear = (a: { x: number; y: number }, b: { x: number; y: number }) =>
  Math.hypot(a.x - b.x, a.y - b.y) < reach

const isSame = (a: Thing, b?: Thing) => a.element === b?.element && a.about === b?.about
