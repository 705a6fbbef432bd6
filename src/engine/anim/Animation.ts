import { clock } from '../clock'
import { Component } from '../ui/Component'
import { onBeat } from './beat'
import { type Drawing, drawingOf } from './files'

export interface PlayOptions {
  loop?: boolean
  speed?: number
  skin?: string
}

/** Start of the first pass: `drawn` on the page's timeline, which draws it, `timed` on our clock, which ends it. */
interface Beat {
  drawn: number
  since: number
}

/**
 * Animations to put in step, collected for one batch: reading them one by one would force a style recalculation each
 * time.
 */
const started = new Set<Animation>()

function putInStep() {
  const motions = [...started].flatMap(animation => animation.motions)
  for (const { motion, start } of motions) if (motion.startTime !== start) motion.startTime = start
  started.clear()
}

function putInStepSoon(animation: Animation, soon: (callback: () => void) => void) {
  if (!started.size) soon(putInStep)
  started.add(animation)
}

let frame: CSSStyleSheet | undefined

/** Created lazily, as code without a page imports this file too. */
function frameStyles() {
  if (frame) return frame
  frame = new CSSStyleSheet()
  frame.replaceSync(`
    :host { position: absolute; left: 0; top: 0; width: 0; height: 0; pointer-events: none !important }
    div, svg { position: absolute }
    svg { overflow: visible; width: 1px; height: 1px }
    @media (prefers-reduced-motion: reduce) {
      :host([data-loop]) * { animation: none !important }
    }
  `)
  return frame
}

/** Preloads an animation. Resolves to false when the path has none. */
export const loadAnimation = async (path: string) => !!(await drawingOf(path).now)

/**
 * A figure or an effect, placed by its origin. Style sheets draw it and the clock ends its passes, so the end event
 * also comes in a hidden tab and when the file is missing.
 */
export class Animation extends Component {
  /** Runs at the end of every pass, also in loops. */
  onPass?: () => void
  private readonly shadow: ShadowRoot
  private drawing?: Drawing
  private loaded = false
  private action?: string
  private options: PlayOptions = {}
  private beat?: Beat
  private passEnd = 0

  constructor(readonly path: string) {
    super()
    this.shadow = this.element.attachShadow({ mode: 'open' })
    // The motions of a hidden figure begin only when it shows.
    this.shadow.addEventListener('animationstart', () => {
      if (this.options.loop) putInStepSoon(this, requestAnimationFrame)
    })
    const { now, ever } = drawingOf(path)
    now.then(drawing => {
      if (this.disposed) return
      this.loaded = true
      this.take(drawing)
      if (this.action !== undefined) this.start()
      if (!drawing) ever.then(late => late && this.takeLate(late))
    })
  }

  /** Starts a drawing that arrived late. A one-shot animation is over by now. */
  private takeLate(drawing: Drawing) {
    if (this.disposed) return
    this.take(drawing)
    if (this.action !== undefined && this.options.loop) this.start()
    else this.stop()
  }

  private take(drawing?: Drawing) {
    this.drawing = drawing
    if (!drawing) return
    this.shadow.adoptedStyleSheets = [frameStyles(), drawing.styles]
    this.shadow.append(drawing.picture.cloneNode(true))
  }

  /** May be called before the file has loaded: the animation then starts on arrival. */
  play(action = 'animation', options: PlayOptions = {}) {
    if (this.disposed) return
    this.action = action
    this.options = options
    if (this.loaded) this.start()
  }

  private start() {
    const { loop = false, speed = 1, skin = 'default' } = this.options
    const known = this.drawing?.lengths ?? {}
    const action = this.action! in known ? this.action! : (Object.keys(known)[0] ?? '')
    const { dataset, style } = this.element
    const isFigure = this.path.startsWith('unit')
    const again = dataset.action === action
    dataset.action = action
    dataset.skin = skin
    style.setProperty('--speed', String(speed))
    style.setProperty('--passes', loop ? 'infinite' : '1')
    this.element.toggleAttribute('data-loop', loop)

    const now = Number(document.timeline.currentTime)
    this.beat = (loop && isFigure && this.beatOfLook()) || {
      drawn: loop ? onBeat(now) : now,
      since: clock.now,
    }
    // All others are started by the style sheet in the next frame.
    if (isFigure || loop || again) putInStepSoon(this, queueMicrotask)

    this.passEnd = this.beat.since
    this.toNextPass()
    clock.add(this.tick)
    clock.wake(this.passEnd)
  }

  /** The running motions, and their start time. */
  get motions() {
    const start = this.beat?.drawn
    return start === undefined ? [] : this.shadow.getAnimations().map(motion => ({ motion, start }))
  }

  /** The layers of one look are siblings. A layer that joins a running loop takes over its phase. */
  private beatOfLook() {
    for (const element of this.element.parentElement?.children ?? []) {
      const other = element === this.element ? undefined : Component.of(element)
      if (
        other instanceof Animation &&
        other.beat &&
        other.options.loop &&
        other.action === this.action &&
        (other.options.speed ?? 1) === (this.options.speed ?? 1)
      )
        return other.beat
    }
  }

  private toNextPass() {
    const length = (this.drawing?.lengths[this.element.dataset.action!] ?? 0) / (this.options.speed ?? 1)
    const missed = length ? Math.floor((clock.now - this.passEnd) / length) : 0
    this.passEnd += (missed + 1) * length
  }

  private readonly tick = () => {
    if (clock.now >= this.passEnd) {
      if (this.options.loop && this.drawing) this.toNextPass()
      else clock.remove(this.tick)
      this.onPass?.()
    }
    // A loop without a listener needs no clock.
    if (this.onPass) clock.wake(this.passEnd)
  }

  /** Back to the rest pose. No end event follows. */
  stop() {
    this.action = undefined
    this.beat = undefined
    clock.remove(this.tick)
    delete this.element.dataset.action
  }

  /** Removes it for good, and cancels what was still to come. */
  release() {
    this.dispose()
  }

  override onDispose() {
    this.stop()
    this.onPass = undefined
  }
}
