import { clock } from '../engine/clock'
import { stagePoint } from '../engine/stage'
import { GTime } from './GTime'

/** Milliseconds until the player has seen something new under his finger. */
export const seenMs = 300
/** Milliseconds until he has also read it. After a pause of this length, the next tap begins a new row. */
export const readMs = 700
/**
 * Milliseconds without a tap, in an open window, before a tap that may take money. Two quick thumbs are faster, and a
 * player who knows what he wants is slower.
 */
const calmMs = 500
/** Design pixels. Taps closer than this count as one place. */
const reach = 60

/** The target of a tap. */
export interface Thing {
  element?: Element
  /** Identifies the content, as the same element may show something else at the next tap. */
  about: string
  /** When its panel was opened. */
  openedAt?: number
  /** Whether its panel is closing, so that it takes no taps. */
  isLeaving?: boolean
}

/** A target, and since when it has been under the finger. */
type Target = Thing & { since: number }

/**
 * Judges taps in a row at one place. The button of the first tap works at once. Another one that comes up under the
 * finger takes no taps until the player has seen it. What a tap may do from then on is for the action to ask: `isRead` or
 * `isMeant`.
 */
export class StrayTaps {
  /** Time of the first tap of the current row. */
  private tappingSince = Number.POSITIVE_INFINITY
  private latest = { x: 0, y: 0, at: Number.NEGATIVE_INFINITY }
  /** Position in the browser window, in CSS pixels. */
  private finger = { x: 0, y: 0 }
  /** The target of the row's first tap; undefined once it has had its turn. */
  private first?: Target
  private present?: Target
  /** Whether nothing had been tapped or opened right before the last tap. */
  private isCalm = true
  /** The last pointer event. */
  private event?: Event
  private isDown = false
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
    return this.tappingSince < time && this.rest < readMs
  }

  private get isTap() {
    return !!this.event?.eventPhase
  }

  /** Whether the player has read what he taps. This and the next one are true outside of taps. */
  get isRead() {
    return this.isMeant || this.latest.at >= this.present!.since + readMs
  }

  /** Whether he taps the first target of the row. */
  get isMeant() {
    return !this.isTap || (this.present === this.first && !this.isStray)
  }

  /** The tapped button may do nothing else that costs before the next row. */
  endTurn() {
    if (this.isTap) this.first = undefined
  }

  /** A tap that came too early for the player to know the price may buy nothing. The next one can. */
  ignoreHasty() {
    this.isStray ||= !this.isCalm
  }

  /** Treats the tapped button as new. */
  renew() {
    if (this.isTap) this.present!.since = clock.now
  }

  private begin(event: PointerEvent) {
    const { clientX, clientY } = event
    const tap = { ...stagePoint(clientX, clientY), at: timeOf(event) }
    const thing = this.thingAt(event.target as Element)
    if (tap.at > this.latest.at + readMs || !isNear(this.latest, tap) || this.hasMoved(thing)) {
      this.tappingSince = tap.at
      this.first = this.present = { ...thing, since: Number.NEGATIVE_INFINITY }
    }
    this.isCalm = tap.at > Math.max(this.latest.at, thing.openedAt ?? 0) + calmMs
    // The tapped element has been there as long as its neighbour.
    this.see(thing, this.present!.since)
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
    this.isStray ||= !!thing.isLeaving || timeOf(event) < this.present!.since + seenMs
    if (this.isStray) event.stopPropagation()
  }

  private look() {
    if (this.rest > readMs) GTime.clearAll(this)
    else this.see(this.thingAt(this.underFinger))
  }

  private get underFinger() {
    return document.elementFromPoint(this.finger.x, this.finger.y)
  }

  private see(thing: Thing, since = clock.now) {
    if (isSame(thing, this.present)) return
    // The first target is not new, even if a spinner has covered it in between.
    this.present = isSame(thing, this.first) ? this.first : { ...thing, since }
  }
}

/** The time of the tap itself, as a busy page handles it late. */
const timeOf = ({ timeStamp }: Event) => clock.now - (performance.now() - timeStamp)

const isNear = (a: { x: number; y: number }, b: { x: number; y: number }) =>
  Math.hypot(a.x - b.x, a.y - b.y) < reach

const isSame = (a: Thing, b?: Thing) => a.element === b?.element && a.about === b?.about
