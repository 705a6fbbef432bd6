import { clock } from '../engine/clock'
import { stagePoint } from '../engine/stage'
import { GTime } from './GTime'

/** In milliseconds: taps at one place are a row until the finger rests for longer. */
const pauseMs = 700
/** Nobody has seen what has come up under his finger since then. */
export const seenMs = 300
/** Design pixels between the taps of one finger. */
const reach = 60

/** What a finger presses. */
export interface Thing {
  element?: Element
  /** The same element may be about something else by the next tap. */
  about: string
  /** On its way out, it takes no taps. */
  isLeaving?: boolean
}

/**
 * In a row of taps at one place, a tap does only what stood there at the first one. What costs or can't be undone asks
 * `isMeant`. Everything else takes taps again as soon as it could be seen.
 */
export class StrayTaps {
  /** When the player began to tap where he taps now, without looking up since. */
  private tappingSince = Number.POSITIVE_INFINITY
  private latest = { x: 0, y: 0, at: Number.NEGATIVE_INFINITY }
  /** In pixels of the window. */
  private finger = { x: 0, y: 0 }
  /** What stood there at the first tap of the row; nothing once it has had its turn. */
  private first?: Thing
  private present?: Thing
  private presentSince = Number.NEGATIVE_INFINITY
  /** When the target of the first tap began to count as new. */
  private renewedAt = Number.NEGATIVE_INFINITY
  /** The latest event of a finger. */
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

  /** Whether he goes on tapping there since before then. A key that he presses later is no tap. */
  isTappingSince(time: number) {
    return this.tappingSince < time && this.rest < pauseMs
  }

  /** Whether what happens now is no tap, or one on what stood there at the first of its row. */
  get isMeant() {
    return this.isFirst || !this.event?.eventPhase
  }

  /** Whether the finger taps what it has tapped at first, be that about something else by now. */
  get isSteady() {
    return this.isMeant || this.present?.element === this.first?.element
  }

  /** What is tapped now does nothing more that costs until the next row. */
  endTurn() {
    if (this.event?.eventPhase) this.first = undefined
  }

  /** What is tapped now counts as if it had just come. */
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
    // It has been there for as long as its neighbour.
    this.present = thing
    this.latest = tap
    this.finger = { x: clientX, y: clientY }
    this.isDown = true
    this.isStray = false
    this.take(event, thing)
    // At each frame: a tap counts as soon as the player could see what has come.
    GTime.loop(0, this, this.look, null, true)
  }

  /** Whether the finger has gone to a neighbour, and what it tapped at first still stands where it was. */
  private hasMoved(thing: Thing) {
    this.see(this.thingAt(this.underFinger))
    return !isSame(thing, this.first) && isSame(this.present!, this.first)
  }

  private end(event: MouseEvent) {
    const thing = this.thingAt(event.target as Element)
    const isFinger = this.isDown && (event as PointerEvent).pointerId !== -1
    // Something else may have come since the finger went down.
    if (isFinger) this.take(event, thing)
    // A key has pressed it, or code.
    else if (thing.isLeaving) event.stopPropagation()
    this.isDown = this.isStray = false
  }

  private take(event: Event, thing: Thing) {
    this.see(thing)
    this.event = event
    this.isFirst = isSame(thing, this.first)
    // A spinner may have covered the first target in between: it needs no second look.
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

/** A busy page hears of a tap late. */
const timeOf = ({ timeStamp }: Event) => clock.now - (performance.now() - timeStamp)

const isNear = (a: { x: number; y: number }, b: { x: number; y: number }) =>
  Math.hypot(a.x - b.x, a.y - b.y) < reach

const isSame = (a: Thing, b?: Thing) => a.element === b?.element && a.about === b?.about
