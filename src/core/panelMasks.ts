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

/** Dims everything under the top panel of the first layer in `layers` that has one. */
export class DarkMask {
  static readonly layers: LayerName[] = ['pop', 'top', 'gui']
  /** The panel directly above the mask. */
  panel?: PanelBase
  readonly component: Component

  constructor(isMeant: (panel: PanelBase) => boolean) {
    this.component = makeMask('guimask', 'inset: 0; background: #000c', () => {
      GLog.logD('遮罩监听')
      const { panel } = this
      // The `true` merges repeated taps, as the panel may need a moment to close.
      if (panel?.gui.touchable && isMeant(panel)) GTime.nextFrame(panel, panel.onMaskTap, null, true)
    })
  }

  /** Places the mask under the top panel that stays open. While the last panel closes, the mask lets taps through. */
  place(isLeaving: (panel: PanelBase) => boolean) {
    const stays = (panel: PanelBase) => !isLeaving(panel)
    const layers = DarkMask.layers.map(name => GStage.getLayer(name)).filter(({ panels }) => panels.length)
    const layer = layers.find(({ panels }) => panels.some(stays)) ?? layers[0]
    const top = layer?.panels.findLast(stays) ?? layer?.panels.at(-1)
    this.panel = top?.covers ? undefined : top
    this.component.touchable = !!top && stays(top)
    if (!layer || !this.panel) return this.component.removeFromParent()
    const others = layer.children.filter(child => child !== this.component)
    // It fades in with its panel; a sudden dark screen looks like a flash.
    if (!this.component.parent) this.component.element.animate({ opacity: [0, 1] }, fadeMs)
    layer.addChild(this.component, others.indexOf(this.panel.gui))
  }
}

/** An invisible mask under an open menu, which catches the tap beside it. */
export class ClearMask {
  private menu?: Component
  private onTap?: Handler
  private readonly component = makeMask('topMask', 'position: absolute; inset: -2000px', () => this.tap())

  place(menu: Component, onTap: Handler) {
    // There is only one mask, so another open menu closes.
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

  /** Closes the open menu if it lies in this element. */
  closeIn(element: HTMLElement) {
    if (element.contains(this.component.element)) this.tap()
  }
}
