import { stagePoint } from '../stage'
import { Emitter, type EventType } from './Emitter'

const owners = new WeakMap<Element, Component>()

const domEvents: Partial<Record<EventType, string>> = {
  tap: 'click',
  down: 'pointerdown',
  move: 'pointermove',
  up: 'pointerup',
  over: 'pointerenter',
  out: 'pointerleave',
}

/**
 * Everything on the stage is a component: one element, its place and its look as plain numbers.
 * Layout belongs to the style sheet; `x`, `y`, `width` and `height` read it in design pixels
 * and take new values on top of it.
 */
export class Component extends Emitter {
  readonly element: HTMLElement
  name = ''
  /** Whatever the owner wants to find again on it, such as the row that a list cell shows. */
  data: unknown
  private moveX = 0
  private moveY = 0
  private pivotX = 0
  private pivotY = 0

  constructor(element: HTMLElement = document.createElement('div')) {
    super()
    this.element = element
    owners.set(element, this)
  }

  /** The component that an element belongs to: its own, or that of the nearest element around it. */
  static of(element: Element | null): Component | undefined {
    for (let at = element; at; at = at.parentElement) {
      const owner = owners.get(at)
      if (owner) return owner
    }
  }

  /** Runs once, when all named children are in their fields. */
  onCreate() {}

  /** Runs once, before the component leaves for good. */
  onDispose() {}

  dispose() {
    for (const child of this.children) child.dispose()
    this.onDispose()
    this.element.remove()
  }

  // --- the tree

  get parent(): Component | undefined {
    return Component.of(this.element.parentElement)
  }

  get children(): Component[] {
    const found: Component[] = []
    const visit = (element: Element) => {
      for (const child of element.children) {
        const owner = owners.get(child)
        if (owner) found.push(owner)
        else visit(child)
      }
    }
    visit(this.element)
    return found
  }

  getChild(name: string): Component | undefined {
    const field = (this as unknown as Record<string, unknown>)[name]
    return field instanceof Component ? field : this.children.find(child => child.name === name)
  }

  /** Puts a child on top of the others; one that is already here only moves up. */
  addChild<T extends Component>(child: T, at?: number): T {
    const before =
      at === undefined ? null : (this.children.filter(other => other !== child)[at]?.element ?? null)
    if (before) before.parentElement!.insertBefore(child.element, before)
    else this.element.append(child.element)
    return child
  }

  removeChild(child: Component) {
    if (child.parent === this) child.element.remove()
  }

  removeFromParent() {
    this.element.remove()
  }

  // --- place and size, in design pixels

  get x() {
    return this.homeX + this.moveX
  }
  set x(value: number) {
    this.moveX = value - this.homeX
    this.writePlace()
  }

  get y() {
    return this.homeY + this.moveY
  }
  set y(value: number) {
    this.moveY = value - this.homeY
    this.writePlace()
  }

  setPosition(x: number, y: number) {
    this.moveX = x - this.homeX
    this.moveY = y - this.homeY
    this.writePlace()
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

  /** The point, as a share of the size, that `x` and `y` stand for and that scaling keeps in place. */
  setPivot(x: number, y: number) {
    this.pivotX = x
    this.pivotY = y
    this.element.style.transformOrigin = `${x * 100}% ${y * 100}%`
    this.writePlace()
  }

  private get homeX() {
    return this.element.offsetLeft
  }
  private get homeY() {
    return this.element.offsetTop
  }

  private writePlace() {
    const along = (move: number, pivot: number) => (pivot ? `calc(${move}px - ${pivot * 100}%)` : `${move}px`)
    this.element.style.translate = `${along(this.moveX, this.pivotX)} ${along(this.moveY, this.pivotY)}`
    this.emit('place')
  }

  // --- look

  private scales: [number, number] = [1, 1]

  get scaleX() {
    return this.scales[0]
  }
  set scaleX(value: number) {
    this.setScale(value, this.scales[1])
  }
  get scaleY() {
    return this.scales[1]
  }
  set scaleY(value: number) {
    this.setScale(this.scales[0], value)
  }
  setScale(x: number, y = x) {
    this.scales = [x, y]
    this.element.style.scale = `${x} ${y}`
  }

  private angle = 0
  get rotation() {
    return this.angle
  }
  set rotation(degrees: number) {
    this.angle = degrees
    this.element.style.rotate = `${degrees}deg`
  }

  private opacity = 1
  get alpha() {
    return this.opacity
  }
  set alpha(value: number) {
    this.opacity = value
    this.element.style.opacity = value === 1 ? '' : String(value)
  }

  get visible() {
    return !this.element.hidden
  }
  set visible(value: boolean) {
    this.element.hidden = !value
  }

  /** A look only: something grey still takes taps. */
  get grayed() {
    return this.element.classList.contains('grayed')
  }
  set grayed(value: boolean) {
    this.element.classList.toggle('grayed', value)
  }

  /** Without it, taps go through to what lies beneath. */
  get touchable() {
    return !this.element.classList.contains('untouchable')
  }
  set touchable(value: boolean) {
    this.element.classList.toggle('untouchable', !value)
  }

  // --- input

  protected override onFirstListener(type: EventType) {
    const name = domEvents[type]
    if (!name) return
    this.element.addEventListener(name, source => {
      const { clientX, clientY } = source as PointerEvent
      this.emit(type, {
        ...stagePoint(clientX, clientY),
        target: Component.of(source.target as Element),
        stop: () => source.stopPropagation(),
      })
    })
  }
}
