import { stageElement, stagePoint, stageScale } from '../stage'
import { drag } from './drag'
import { Emitter, type EventType } from './Emitter'
import { homeOfHidden, isDrawn } from './hidden'
import { componentTag } from './kinds'
import { ownerOf, owners } from './owners'
import { Transition } from './Transition'
import { Walk } from './Walk'

const domEvents: Partial<Record<EventType, string>> = {
  tap: 'click',
  down: 'pointerdown',
  move: 'pointermove',
  up: 'pointerup',
  over: 'pointerenter',
  out: 'pointerleave',
  key: 'keydown',
}

let sizes: ResizeObserver | undefined

export interface Point {
  x: number
  y: number
}

const corner: Point = { x: 0, y: 0 }

/**
 * Everything on the stage is a component: one element, with its place and look as plain numbers. The style sheet does
 * the layout; `x`, `y`, `width` and `height` read it in design pixels, and override it when set.
 */
export class Component extends Emitter {
  /** Tag of the element when code creates the component with `new`. */
  protected static readonly tag: string = componentTag
  readonly element: HTMLElement
  /** Free for the owner, for example the entry that a row shows. */
  data: unknown
  disposed = false
  /** Named children, controllers and transitions of the template, also after they have moved elsewhere. */
  #parts?: Map<string, unknown>
  #moveX = 0
  #moveY = 0

  constructor(element?: HTMLElement) {
    super()
    this.element = element ?? document.createElement((new.target as typeof Component).tag)
    if (!element) this.element.className = 'ui free'
    owners.set(this.element, this)
  }

  /** The component of an element, or of its nearest ancestor that has one. */
  static of(element: Element | null): Component | undefined {
    return ownerOf(element)
  }

  /** Runs once, when all named children are in their fields. */
  onCreate() {}

  /** Runs once, before the component is disposed. */
  onDispose() {}

  dispose() {
    this.tearDown()
    this.element.remove()
  }

  /** For classes of this layer. All others override `onDispose`. */
  protected tearDown() {
    if (this.disposed) return
    this.disposed = true
    for (const child of this.children) child.tearDown()
    this.#walk?.stop()
    for (const part of this.#parts?.values() ?? []) if (part instanceof Transition) part.stop()
    this.onDispose()
  }

  // --- the tree

  get parent(): Component | undefined {
    return Component.of(this.element.parentElement)
  }

  get children(): Component[] {
    const found: Component[] = []
    const visit = (element: Element) => {
      for (let child = element.firstElementChild; child; child = child.nextElementSibling) {
        const owner = owners.get(child)
        if (owner) found.push(owner)
        else visit(child)
      }
    }
    visit(this.element)
    return found
  }

  /** Registers a child, controller or transition by name, and as a field if the name is free. */
  addPart(name: string, part: unknown) {
    this.#parts ??= new Map()
    this.#parts.set(name, part)
    if (!(name in this)) Object.assign(this, { [name]: part })
  }

  /** Finds a child by name, or a descendant by a path such as `nd_entry/btn_mail`. */
  getChild(path: string): Component | undefined {
    const [name, ...rest] = path.split('/')
    const part = this.#parts?.get(name!)
    const child = part instanceof Component ? part : this.children.find(other => other.name === name)
    return rest.length ? child?.getChild(rest.join('/')) : child
  }

  /** Adds a child on top of the others, or at a position. */
  addChild<T extends Component>(child: T, at?: number): T {
    const others = this.children.filter(other => other !== child)
    const next = at === undefined ? undefined : others[at]?.element
    child.#hiddenHome = undefined
    if (next) next.parentElement!.insertBefore(child.element, next)
    // Moving an element in the document would end its animations and reset its scroll position.
    else if (this.element.lastElementChild !== child.element) this.element.append(child.element)
    if (child.element.style.zIndex) child.#keepDepthAmongSiblings()
    return child
  }

  removeFromParent() {
    this.element.remove()
  }

  #depth = 0

  /**
   * Drawing order among siblings, whatever their order in the document. A walking figure with `depth === y` keeps it up
   * to date.
   */
  get depth() {
    return this.#walk?.sorts ? this.y : this.#depth
  }
  set depth(value: number) {
    this.#depth = value
    const { style } = this.element
    const written = String(Math.round(value))
    if (style.zIndex === written) return
    style.zIndex = written
    this.#keepDepthAmongSiblings()
  }

  #keepDepthAmongSiblings() {
    const style = this.element.parentElement?.style
    if (style && !style.isolation) style.isolation = 'isolate'
  }

  // --- place and size, in design pixels

  /** Cached while the component is hidden. */
  #hiddenHome?: Point

  /** Position from the style sheet, before code moves it. */
  get #home(): Point {
    const { element } = this
    // A free component is always at the corner, so there is no need for a layout of the page.
    if (element.matches('.free:not([data-ui], .flow > *)')) return corner
    if (element.offsetParent) {
      this.#hiddenHome = undefined
      return { x: element.offsetLeft, y: element.offsetTop }
    }
    this.#hiddenHome ??= homeOfHidden(element)
    return this.#hiddenHome
  }

  get x() {
    return this.#home.x + this.#moveX + (this.#walk?.x ?? 0)
  }
  set x(value: number) {
    this.setPosition(value, this.y)
  }

  get y() {
    return this.#home.y + this.#moveY + (this.#walk?.y ?? 0)
  }
  set y(value: number) {
    this.setPosition(this.x, value)
  }

  setPosition(x: number, y: number) {
    this.#walk?.stop()
    this.#walk = undefined
    const home = this.#home
    this.#moveX = x - home.x
    this.#moveY = y - home.y
    this.#writePlace()
  }

  #walk?: Walk

  /**
   * Moves in a straight line, animated by the browser at next to no cost. `x` and `y` tell the current place. A new
   * position ends the walk without `onEnd`.
   */
  walkTo(x: number, y: number, milliseconds: number, onEnd?: () => void) {
    const away = { x: this.x - x, y: this.y - y }
    const sorts = !!this.depth && Math.round(this.depth) === Math.round(this.y)
    this.setPosition(x, y)
    this.#walk = new Walk(this, this.#placeAt(away.x, away.y), away, milliseconds, sorts, () => {
      this.#walk = undefined
      if (sorts) this.depth = y
      onEnd?.()
    })
  }

  get width() {
    return this.element.offsetWidth
  }
  set width(value: number) {
    this.element.style.width = `${value}px`
  }

  get height() {
    return this.element.offsetHeight
  }
  set height(value: number) {
    this.element.style.height = `${value}px`
  }

  #anchor = ''
  #holds = 0

  /**
   * The point, as a share of the size, that scaling and rotation keep in place and that `x` and `y` refer to. By
   * default the transform origin is the middle, and `x` and `y` are the top left corner.
   */
  setPivot(x: number, y: number) {
    this.element.style.transformOrigin = `${x * 100}% ${y * 100}%`
    this.#anchor = x || y ? `${-x * 100}% ${-y * 100}%` : ''
    this.#writePlace()
  }

  #writePlace() {
    this.element.style.translate = this.#placeAt(0, 0)
    this.emit('place')
  }

  /** The position with an offset, as a style. */
  #placeAt(awayX: number, awayY: number) {
    const left = `${this.#moveX + awayX}px`
    const top = `${this.#moveY + awayY}px`
    const [x, y] = this.#anchor.split(' ')
    return this.#anchor ? `calc(${left} + ${x}) calc(${top} + ${y})` : `${left} ${top}`
  }

  /** Converts a point of this component, from its top left corner, into stage coordinates. */
  toStage(x = 0, y = 0) {
    const { left, top, scale } = this.#box()
    return stagePoint(left + x * scale, top + y * scale)
  }

  /** Converts a point of the stage into one of this component, from its top left corner. */
  fromStage(x: number, y: number) {
    const { left, top, scale } = this.#box()
    const corner = stagePoint(left, top)
    const share = stageScale() / scale
    return { x: (x - corner.x) * share, y: (y - corner.y) * share }
  }

  /** Converts a point of this component into one of another component, both from their top left corner. */
  pointIn(other: Component, x = 0, y = 0) {
    const point = this.toStage(x, y)
    return other.fromStage(point.x, point.y)
  }

  /**
   * Moves the top left corner to a point of another component, wherever the two are. Unlike `x` and `y`, this includes
   * transforms of running transitions.
   */
  moveTo(other: Component, x = 0, y = 0) {
    const holder = this.parent!
    const from = this.pointIn(holder)
    const to = other.pointIn(holder, x, y)
    this.setPosition(this.x + to.x - from.x, this.y + to.y - from.y)
  }

  #box() {
    const { left, top, width } = this.element.getBoundingClientRect()
    return { left, top, scale: width / this.width || stageScale() }
  }

  // --- look

  #scaleX = 1
  #scaleY = 1

  get scaleX() {
    return this.#scaleX
  }
  set scaleX(value: number) {
    this.setScale(value, this.#scaleY)
  }
  get scaleY() {
    return this.#scaleY
  }
  set scaleY(value: number) {
    this.setScale(this.#scaleX, value)
  }
  setScale(x: number, y = x) {
    this.#scaleX = x
    this.#scaleY = y
    this.element.style.scale = `${x} ${y}`
  }

  #angle = 0
  get rotation() {
    return this.#angle
  }
  set rotation(degrees: number) {
    this.#angle = degrees
    this.element.style.rotate = `${degrees}deg`
  }

  #opacity = 1
  get alpha() {
    return this.#opacity
  }
  set alpha(value: number) {
    this.#opacity = value
    this.element.style.opacity = value === 1 ? '' : String(value)
  }

  get visible() {
    return !this.element.hidden
  }
  set visible(value: boolean) {
    this.element.hidden = !value
  }

  /** Unlike `visible`, this is false if an ancestor is hidden. */
  get isDrawn() {
    return isDrawn(this.element)
  }

  /** Only a look: a grey component still takes taps. */
  get grayed() {
    return this.element.classList.contains('grayed')
  }
  set grayed(value: boolean) {
    this.element.classList.toggle('grayed', value)
  }

  /** When false, taps go through to what lies beneath. */
  get touchable() {
    return !this.element.matches('.untouchable, .no-taps')
  }
  set touchable(value: boolean) {
    this.element.classList.toggle('untouchable', !value)
  }

  /** Blocks taps until the returned function is called. Several holds may overlap, and `touchable` doesn't end them. */
  holdTaps() {
    this.#holds++
    this.element.classList.add('no-taps')
    return () => {
      if (!--this.#holds) this.element.classList.remove('no-taps')
    }
  }

  // --- input

  /** Whether a pointer can drag the component. */
  get draggable() {
    return this.element.classList.contains('draggable')
  }
  set draggable(value: boolean) {
    this.element.classList.toggle('draggable', value)
  }

  /** Starts to follow the pointer that is down. A component that followed it before stops. */
  startDrag() {
    drag.start(this)
  }

  stopDrag() {
    drag.stop(this)
  }

  /**
   * Id of the thing that a button refers to. In a quick row of taps, a button with another id counts as a new one, even
   * if it looks the same.
   */
  set about(id: number) {
    this.element.dataset.about = String(id)
  }

  protected override onFirstListener(type: EventType) {
    if (type === 'size') {
      sizes ??= new ResizeObserver(entries => {
        for (const { target } of entries) owners.get(target)?.emit('size')
      })
      sizes.observe(this.element)
    }
    const name = domEvents[type]
    if (!name) return
    const isStage = this.element === stageElement()
    const source: EventTarget = type === 'key' ? window : this.element
    const receive = (event: PointerEvent & KeyboardEvent) => {
      this.emit(type, {
        ...stagePoint(event.clientX, event.clientY),
        target: Component.of(event.target as Element),
        data: event.key,
        stop: () => event.stopPropagation(),
      })
    }
    // The stage listens in the capture phase, so it hears events that a component stops.
    source.addEventListener(name, receive as EventListener, { capture: isStage })
  }
}
