import type { Component, Emitter, EventType, List, Listener, UIEvent } from '../engine/ui'
import './panel.css'
import type { AnimationNode } from './AnimationNode'
import { type EventData, type EventName, GEvent } from './GEvent'
import { GFun } from './GFun'
import { GModule } from './GModule'
import { GRes } from './GRes'
import { GStage } from './GStage'
import { GTime } from './GTime'
import { GView } from './GView'
import type { Handler } from './Handler'
import type { SFLayer } from './SFLayer'

/** Milliseconds during which a new row under the finger takes no taps. */
const unseenMs = 400

/**
 * A screen or dialog. Its view is created on first use and kept between openings. The class names the generated view,
 * `static view = MailPanelUI`, or passes one to `initGui` in `init`.
 *
 * Opening calls `checkNeedOpen`, `addListeners`, `beforeAdd`, `onAdded` and, at the end of the animation, `onOpen` and
 * `fixUpdate`.
 * Closing calls `beforeRemove` and, at the end of the animation, `onRemoved`, `removeListeners` and `onClose`.
 */
export abstract class PanelBase<View extends Component = Component> {
  declare name: string
  declare moduleName: string
  declare readonly baseui: View
  /** The layer that shows the panel; undefined while it is closed. */
  layer?: SFLayer
  /** Whether it is open and its opening animation has ended. */
  shown = false
  /** Whether it receives events during a fight, when other screens are held. */
  protected readonly goesOn: boolean = false
  private preClose?: Handler
  private listening: (() => void)[] = []
  private readonly noted = new Map<Component, readonly number[]>()
  private readonly resources: string[] = []

  get gui(): View {
    return this.baseui
  }

  /** `<template covers>`: the panel fills the stage and hides everything below it. */
  get covers() {
    return this.gui.element.hasAttribute('covers')
  }

  // --- created once

  /** Runs after the constructor, when the fields of the subclass have their initial values. */
  build(name: string, moduleName: string) {
    this.name = name
    this.moduleName = moduleName
    const { view } = this.constructor as { view?: { create(): Component } }
    if (view) this.initGui(view.create() as View)
    this.init()
    this.gui.name = name
  }

  initGui(component: View, centred = true) {
    Object.assign(this, { baseui: component })
    if (centred) {
      component.element.classList.remove('free')
      component.element.classList.add('panel')
      component.setPivot(0.5, 0.5)
    }
    if (this.covers) this.setFullScreen()
    GStage.getLayer('gui').hold(component)
    this.initView()
  }

  init() {}
  initView() {}

  setFullScreen() {
    Object.assign(this.gui.element.style, { width: '100%', height: '100%' })
  }

  getChildByName(name: string) {
    return this.baseui.getChild(name)
  }

  // --- listeners that are removed when the panel closes

  /** Adds the panel's listeners: `onTap`, `onEvent` and the others. */
  addListeners() {}

  /** Removes the listeners that were added through the panel. */
  removeListeners() {
    for (const stop of this.listening.splice(0)) stop()
  }

  listen(object: Emitter, type: EventType, callback: Listener) {
    object.on(type, callback, this)
    this.listening.push(() => object.off(type, callback, this))
  }

  onTap(object: Emitter, callback: Listener) {
    this.listen(object, 'tap', callback)
  }

  /** Like `onTap`, for actions that can't be undone: ignores taps until the player has read the button. */
  onSureTap(object: Emitter, callback: Listener) {
    this.onTap(object, event => GView.isRead && callback.call(this, event))
  }

  /** Raised by a controller (page), a button (selected) and a combo box (choice). */
  onChange(object: Emitter, callback: Listener) {
    this.listen(object, 'change', callback)
  }

  /** A tap on a row. The event's `data` is the row. */
  onItem<Row extends Component>(list: List<Row>, callback: (event: UIEvent<Row>) => void) {
    this.listen(list, 'item', callback as Listener)
  }

  onEvent<Name extends EventName>(name: Name, callback: (name: Name, data: EventData<Name>) => void) {
    GEvent.on(name, this, callback, !this.goesOn)
    this.listening.push(() => GEvent.off(name, this, callback))
  }

  /** Runs now and every second until the panel closes. Use it for countdowns. */
  everySecond(show: () => void) {
    const timer = GTime.loop(GTime.SECOND, this, show, null, true)
    this.listening.push(() => timer.recover())
    show.call(this)
  }

  /**
   * Call it before a list is filled again. If another row comes under the player's finger, the list takes no taps for a
   * moment. The pause is short, as the player may have moved the rows himself and goes on with the next one.
   */
  noteRows<Entry>(list: Component, entries: readonly Entry[], idOf: (entry: Entry) => number) {
    const before = this.noted.get(list) ?? []
    const ids = entries.map(idOf)
    this.noted.set(list, ids)
    const isMoved = ids.some((id, index) => index < before.length && id !== before[index])
    if (this.shown && isMoved) GTime.once(unseenMs, null, list.holdTaps())
  }

  // --- opening and closing, in this order

  /** Returning false prevents the opening. */
  checkNeedOpen(_param?: unknown, _page?: number): boolean {
    return true
  }
  /** Fills the panel and sends its first requests. It is in the document, but not visible yet. */
  beforeAdd(_param?: unknown, _page?: number) {}
  onAdded(_param?: unknown, _page?: number) {}
  onOpen() {}
  /** Runs at the end of the opening. */
  fixUpdate(_param?: unknown, _page?: number) {
    GEvent.dispatch('UI_OPEN', this.name)
  }

  beforeRemove(_param?: unknown) {}
  onRemoved(_param?: unknown) {}
  onClose() {
    GEvent.dispatch('UI_CLOSE', this.name)
  }

  /** The player has tapped the dark mask. */
  onMaskTap() {
    this.removeSelf()
  }
  /** The panel is the top one of its layer again. */
  onViewStackShow() {
    GEvent.dispatch('UI_REOPEN', this.name)
  }
  onViewStackHide() {}

  isShow() {
    return this.shown
  }

  /** Closes the panel in the next tick. */
  removeSelf() {
    GView.removeUI(this.name)
  }

  /**
   * Closes the panel after its button has sent a request or queued it. The panel stays open if the request was not
   * taken, for example because the same one is still on its way.
   */
  closeAfter(wish: { isTaken: boolean } | undefined) {
    if (wish?.isTaken === false) GFun.tellOnItsWay()
    else this.removeSelf()
  }

  /** Runs once, at the next close. A second call replaces the first. */
  setPreCloseCallBack(handler: Handler) {
    this.preClose = handler
  }

  doPreCloseCallBack() {
    const handler = this.preClose
    this.preClose = undefined
    handler?.run()
  }

  // --- released with the panel or its module

  addDisposeAnim<T extends AnimationNode>(node: T): T {
    return GModule.addDisposeAnim(this.moduleName, node)
  }
  addDisposeAnimSpine<T extends AnimationNode>(node: T): T {
    return GModule.addDisposeSpineAnim(this.moduleName, node)
  }
  addDisposeImg(path: string) {
    this.resources.push(path)
    return path
  }
  addDisposePrefab(path: string) {
    return this.addDisposeImg(path)
  }

  get disposed() {
    return this.gui.disposed
  }

  dispose() {
    GRes.unLoadRes(this.resources.splice(0))
  }
}
