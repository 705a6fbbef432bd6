import { clock } from '../clock'
import { Component } from '../ui/Component'
import { onBeat } from './beat'
import { type Drawing, drawingOf } from './files'

export interface PlayOptions {
  loop?: boolean
  speed?: number
  skin?: string
}

/** When the first pass began: on the page's timeline, which draws it, and on our clock, which ends it. */
interface Beat {
  drawn: number
  since: number
}

/** Whose parts are still to be put in step: asked one by one, the page would style itself for each. */
const started = new Set<Animation>()

function putInStep() {
  const motions = [...started].flatMap(animation => animation.motions)
  for (const { motion, start } of motions) motion.startTime = start
  started.clear()
}

let frame: CSSStyleSheet | undefined

/** Made on first use: code without a page imports this file too. */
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

/** Loads an animation ahead of its use; false when there is none of this path. */
export const loadAnimation = async (path: string) => !!(await drawingOf(path).now)

/**
 * A figure or an effect at a point: its origin is this component's place. Style sheets draw it, the clock
 * ends its passes, so that the end also comes in a hidden tab and when the file is missing.
 */
export class Animation extends Component {
  /** Runs at the end of every pass, loops included. */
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
    const { now, ever } = drawingOf(path)
    now.then(drawing => {
      if (this.disposed) return
      this.loaded = true
      this.take(drawing)
      if (this.action !== undefined) this.start()
      if (!drawing) ever.then(late => late && this.takeLate(late))
    })
  }

  /** What was to play once is over by now. */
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

  /** Asked before the file is there, it starts when it is. */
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
    // Otherwise the style sheet starts them by itself, with the next frame.
    if (isFigure || loop || again) {
      if (!started.size) queueMicrotask(putInStep)
      started.add(this)
    }

    this.passEnd = this.beat.since
    this.toNextPass()
    clock.add(this.tick)
    clock.wake(this.passEnd)
  }

  /** What moves, and when it began. */
  get motions() {
    const start = this.beat?.drawn
    return start === undefined ? [] : this.shadow.getAnimations().map(motion => ({ motion, start }))
  }

  /** Layers of one look lie side by side: one that joins a loop takes up its step. */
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
    // A loop that nobody listens to needs no clock.
    if (this.onPass) clock.wake(this.passEnd)
  }

  /** Back to rest: nothing moves, and no end comes. */
  stop() {
    this.action = undefined
    this.beat = undefined
    clock.remove(this.tick)
    delete this.element.dataset.action
  }

  /** Takes it out for good; what was still to come does not. */
  release() {
    this.dispose()
  }

  override onDispose() {
    this.stop()
    this.onPass = undefined
  }
}
