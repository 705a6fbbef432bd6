import { clock } from '../engine/clock'
import { stagePoint } from '../engine/stage'
import { GTime } from './GTime'

/** Milliseconds until the player has seen something new under his finger. */
export const seenMs = 300
/** Milliseconds until he has also read it. After a pause of this length, the next tap begins a new row. */
export const readMs = 700
/**
 * Milliseconds without a tap before one that may take money. Two quick thumbs are faster, and a player who knows what he
 * wants is slower.
 */
const calmMs = 500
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

/** A target, and since when it has been under the finger. */
type Target = Thing & { since: number }

/** Place in design pixels, and time. */
interface Tap {
  x: number
  y: number
  at: number
}

/** Taps at one place, each less than `readMs` after the last one. `x`, `y` and `at` are those of the last tap. */
interface Row extends Tap {
  /** Time of the first tap. */
  since: number
  /** The target of the first tap; undefined once it has had its turn. */
  first?: Target
  /** Whether the player may have aimed at something that `first` has just replaced. */
  isUnsure: boolean
}

/**
 * Judges taps in a row at one place. The button of the first tap works at once. Another one that comes up under the
 * finger takes no taps until the player has seen it. What a tap may do from then on is for the action to ask: `isRead` or
 * `isMeant`.
 */
export class StrayTaps {
  private row: Row = {
    x: 0,
    y: 0,
    at: Number.NEGATIVE_INFINITY,
    since: Number.POSITIVE_INFINITY,
    isUnsure: false,
  }
  /** Rows at other places that another thumb may go on with, the latest first. */
  private others: Row[] = []
  /** Position in the browser window, in CSS pixels. */
  private finger = { x: 0, y: 0 }
  private present?: Target
  /** When the last window opened or changed. */
  private newsAt = Number.NEGATIVE_INFINITY
  /** When the player has noticed all that came by itself. */
  private noticedAt = Number.NEGATIVE_INFINITY
  /** Whether he can know a price that he taps. */
  private knowsPrice = true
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
    return clock.now - this.row.at
  }

  /** Whether the current row of taps began before that time and has not ended. */
  isTappingSince(time: number) {
    return this.row.since < time && this.rest < readMs
  }

  private get isTap() {
    return !!this.event?.eventPhase
  }

  /** Whether the player has read what he taps. This and the next one are true outside of taps. */
  get isRead() {
    return this.isMeant || this.row.at >= this.present!.since + readMs
  }

  /** Whether he taps the first target of the row. */
  get isMeant() {
    return !this.isTap || (this.present === this.row.first && !this.isStray)
  }

  /** The tapped button may do nothing else that costs before the next row. */
  endTurn() {
    if (this.isTap) this.row.first = undefined
  }

  /** A tap that came too early for the player to know the price may buy nothing. A later one can. */
  ignoreHasty() {
    this.isStray ||= !this.knowsPrice
  }

  /** A window has opened or changed. The player notices it within so many milliseconds. */
  noteNews(time: number) {
    this.newsAt = clock.now
    this.noticedAt = Math.max(this.noticedAt, clock.now + time)
  }

  /**
   * This question came up at that time, and takes taps only from now on. A player who has already begun to tap on it can
   * answer after a moment.
   */
  admit(question: Element, since: number) {
    if (this.row.since > since && question.contains(this.underFinger))
      this.row.first = this.present = { ...this.thingAt(this.underFinger), since: clock.now }
  }

  /** Treats the tapped button as new. */
  renew() {
    if (this.isTap) this.present!.since = clock.now
  }

  private begin(event: PointerEvent) {
    const { clientX, clientY } = event
    const tap = { ...stagePoint(clientX, clientY), at: timeOf(event) }
    const thing = this.thingAt(event.target as Element)
    const lastAt = this.row.at
    if (!isNext(tap, this.row) || this.hasMoved(thing)) this.beginRow(tap, thing)
    else Object.assign(this.row, tap)
    const hasPaused = tap.at > Math.max(lastAt, this.newsAt) + calmMs
    const hasTappedOn = tap.at > this.row.since + readMs
    this.knowsPrice = !this.row.isUnsure && (hasPaused || hasTappedOn)
    // The tapped element has been there as long as its neighbour.
    this.see(thing, this.present!.since)
    this.finger = { x: clientX, y: clientY }
    this.isDown = true
    this.isStray = false
    this.take(event, thing)
    // Runs each frame, since a new button counts as seen from the frame in which it appeared.
    GTime.loop(0, this, this.look, null, true)
  }

  private beginRow(tap: Tap, thing: Thing) {
    // Another thumb has tapped elsewhere in between.
    const earlier = this.others.find(row => isNext(tap, row))
    const isReplaced = !!earlier && (earlier.isUnsure || !isSame(thing, earlier.first))
    this.others = [this.row, ...this.others].filter(row => row !== earlier && tap.at <= row.at + readMs)
    this.present = { ...thing, since: Number.NEGATIVE_INFINITY }
    this.row = {
      ...tap,
      since: tap.at,
      first: this.present,
      isUnsure: isReplaced || tap.at < this.noticedAt,
    }
  }

  /**
   * Whether the finger has moved to a neighbour while the first target is still in its place. That begins a new row.
   */
  private hasMoved(thing: Thing) {
    const { first } = this.row
    this.see(this.thingAt(this.underFinger))
    return !isSame(thing, first) && isSame(this.present!, first)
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
    const { first } = this.row
    this.present = isSame(thing, first) ? first : { ...thing, since }
  }
}

/** The time of the tap itself, as a busy page handles it late. */
const timeOf = ({ timeStamp }: Event) => clock.now - (performance.now() - timeStamp)

const isNext = (tap: Tap, row: Row) =>
  tap.at <= row.at + readMs && Math.hypot(tap.x - row.x, tap.y - row.y) < reach

const isSame = (a: Thing, b?: Thing) => a.element === b?.element && a.about === b?.about
