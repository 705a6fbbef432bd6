import { Component } from '../engine/ui'
import { GLog } from './GLog'
import { GStage } from './GStage'
import { GTime } from './GTime'
import type { Handler } from './Handler'
import type { PanelBase } from './PanelBase'
import type { LayerName } from './SFLayer'

function makeMask(name: string, style: string, onTap: () => void) {
  const mask = new Component()
  mask.name = name
  mask.element.style.cssText = style
  mask.on('tap', onTap)
  return mask
}

const fadeMs = 160

/** Dims everything under the top panel of the first of its layers that shows one. */
export class DarkMask {
  static readonly layers: LayerName[] = ['pop', 'top', 'gui']
  /** The one that it lies under. */
  panel?: PanelBase
  readonly component: Component

  constructor(isMeant: (panel: PanelBase) => boolean) {
    this.component = makeMask('guimask', 'inset: 0; background: #000c', () => {
      GLog.logD('遮罩监听')
      const { panel } = this
      // Taps in a row are one: the panel may need a moment to go.
      if (panel?.gui.touchable && isMeant(panel)) GTime.nextFrame(panel, panel.onMaskTap, null, true)
    })
  }

  /** Goes under the top one of those that stay. Behind the last one that leaves it lets taps through. */
  place(isLeaving: (panel: PanelBase) => boolean) {
    const stays = (panel: PanelBase) => !isLeaving(panel)
    const layers = DarkMask.layers.map(name => GStage.getLayer(name)).filter(({ panels }) => panels.length)
    const layer = layers.find(({ panels }) => panels.some(stays)) ?? layers[0]
    const top = layer?.panels.findLast(stays) ?? layer?.panels.at(-1)
    this.panel = top?.covers ? undefined : top
    this.component.touchable = !!top && stays(top)
    if (!layer || !this.panel) return this.component.removeFromParent()
    const others = layer.children.filter(child => child !== this.component)
    // It comes with its panel; a screen that turns dark at once flashes.
    if (!this.component.parent) this.component.element.animate({ opacity: [0, 1] }, fadeMs)
    layer.addChild(this.component, others.indexOf(this.panel.gui))
  }
}

/** Lies unseen under an open menu and catches the tap beside it. */
export class ClearMask {
  private menu?: Component
  private onTap?: Handler
  private readonly component = makeMask('topMask', 'position: absolute; inset: -2000px', () => this.tap())

  place(menu: Component, onTap: Handler) {
    // It catches taps for one menu: another one that is still open closes.
    if (menu === this.menu) this.onTap?.recover()
    else this.onTap?.run()
    GTime.clearAll(this.component)
    this.menu = menu
    this.onTap = onTap
    const { parent } = menu
    const others = parent?.children.filter(child => child !== this.component)
    parent?.addChild(this.component, others?.indexOf(menu))
  }

  get isPlaced() {
    return this.component.element.isConnected
  }

  tap() {
    GLog.logD('透明遮罩监听')
    const { onTap } = this
    this.onTap = undefined
    onTap?.run()
    GTime.nextFrame(this.component, this.component.removeFromParent)
  }

  /** Closes a menu that lies in an element. */
  closeIn(element: HTMLElement) {
    if (element.contains(this.component.element)) this.tap()
  }
}
