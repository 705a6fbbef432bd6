import { Component } from '../engine/ui'
import type { PanelBase } from './PanelBase'

export type LayerName = 'bg' | 'env' | 'scene' | 'gui' | 'top' | 'pop' | 'loading' | 'topmax'

/**
 * Closed panels that stay in the document, the latest last, since these reopen fastest. Keeping all of them would slow
 * the page down.
 */
let atHand: Component[] = []
const mostAtHand = 10
/** Scroll positions of the lists in closed panels. */
const scrolled = new WeakMap<Component, [list: Element, left: number, top: number][]>()

/** A hidden component keeps its state, and the browser does no work for it. */
export function setDrawn({ element: { style } }: Component, isDrawn: boolean) {
  style.visibility = isDrawn ? '' : 'hidden'
  style.setProperty('content-visibility', isDrawn ? '' : 'hidden')
}

/**
 * A layer of the stage. A panel that comes to the top changes its `z-index` and is never moved in the document, as that
 * would lose its scroll position, focus and running animations.
 */
export class SFLayer extends Component {
  /** The open panels, the latest last. */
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

  /** The visible children, the lowest first. */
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
   * Adds a panel's root without showing it, so that it can be filled and measured. It is clipped instead of hidden, as
   * children inherit `visibility` and would be styled again when it shows.
   */
  hold(root: Component) {
    if (!this.children.includes(root)) root.element.style.clipPath = 'inset(50%)'
    setDrawn(root, true)
    atHand = atHand.filter(other => other !== root)
    this.take(root)
  }

  /** Hides a panel's root and keeps its state. */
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
