import { Component } from '../engine/ui'
import type { PanelBase } from './PanelBase'

export type LayerName = 'bg' | 'env' | 'scene' | 'gui' | 'top' | 'pop' | 'loading' | 'topmax'

/** Closed panels that stay in the document, the latest last: these open fastest. With all of them it would grow slow. */
let atHand: Component[] = []
const mostAtHand = 10
/** How far the lists of closed panels were scrolled. */
const scrolled = new WeakMap<Component, [list: Element, left: number, top: number][]>()

/** What is not drawn keeps its state and costs nothing. */
export function setDrawn({ element: { style } }: Component, isDrawn: boolean) {
  style.visibility = isDrawn ? '' : 'hidden'
  style.setProperty('content-visibility', isDrawn ? '' : 'hidden')
}

/**
 * One layer of the stage. Panels never move when they come to the top, so that they keep their scroll position,
 * focus and running animations: their order is a number.
 */
export class SFLayer extends Component {
  /** The panels open here, the latest last. */
  readonly panels: PanelBase[] = []
  private order: Component[] = []

  constructor(override readonly name: LayerName) {
    super()
    this.element.className = 'layer'
    this.element.dataset.layer = name
  }

  get context() {
    return this
  }

  /** What shows here, the lowest first. */
  override get children() {
    return this.order.filter(child => child.element.parentElement === this.element)
  }

  override addChild<T extends Component>(child: T, at?: number): T {
    this.take(child)
    const order = this.children.filter(other => other !== child)
    order.splice(at ?? order.length, 0, child)
    this.order = order
    order.forEach((each, index) => {
      each.element.style.zIndex = String(index)
    })
    child.element.style.visibility = ''
    child.element.style.clipPath = ''
    return child
  }

  /**
   * Takes a panel's root in without showing it: it can be filled and measured. It is cut away, not hidden:
   * its children would inherit that, and be styled a second time when it shows.
   */
  hold(root: Component) {
    if (!this.children.includes(root)) root.element.style.clipPath = 'inset(50%)'
    setDrawn(root, true)
    atHand = atHand.filter(other => other !== root)
    this.take(root)
  }

  /** Takes a panel's root off the screen and keeps it as it is. */
  hide(root: Component) {
    this.order = this.order.filter(other => other !== root)
    const lists = [...root.element.querySelectorAll('*')].filter(list => list.scrollTop || list.scrollLeft)
    scrolled.set(
      root,
      lists.map(list => [list, list.scrollLeft, list.scrollTop]),
    )
    setDrawn(root, false)
    atHand = [...atHand.filter(other => !other.disposed), root]
    if (atHand.length > mostAtHand) atHand.shift()!.removeFromParent()
  }

  private take(child: Component) {
    if (child.element.parentElement === this.element) return
    const isBack = !child.element.isConnected
    child.element.style.position = 'absolute'
    this.element.append(child.element)
    if (isBack) for (const [list, left, top] of scrolled.get(child) ?? []) list.scrollTo(left, top)
  }
}
