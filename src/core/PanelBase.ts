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

/** In milliseconds: a row that has come under the finger takes no taps for so long. */
const unseenMs = 400

/**
 * A screen or dialog: one view, made when the panel is first asked for and kept between its openings.
 * Its class names the generated view, `static view = MailPanelUI`, or hands one to `initGui` in `init`.
 *
 * An open calls `checkNeedOpen`, `addListeners`, `beforeAdd`, `onAdded`, and once it stands still `onOpen`
 * and `fixUpdate`; a close calls `beforeRemove`, and once it has left `onRemoved`, `removeListeners`, `onClose`.
 */
export abstract class PanelBase<View extends Component = Component> {
  declare name: string
  declare moduleName: string
  declare readonly baseui: View
  /** The layer that shows the panel; none while it is closed. */
  layer?: SFLayer
  /** Whether it is open and has come to rest. */
  shown = false
  /** Whether it hears what happens also while other screens stand still behind a fight. */
  protected readonly goesOn: boolean = false
  private preClose?: Handler
  private listening: (() => void)[] = []
  private readonly noted = new Map<Component, readonly number[]>()
  private readonly resources: string[] = []

  get gui(): View {
    return this.baseui
  }

  /** `<template covers>`: it fills the stage, and nothing below it can be seen. */
  get covers() {
    return this.gui.element.hasAttribute('covers')
  }

  // --- made once

  /** Runs after construction, so that the fields of a panel class have their first values by then. */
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

  // --- listeners that go by themselves when the panel closes

  /** Where the panel adds its listeners: `onTap`, `onEvent` and the others. */
  addListeners() {}

  /** Takes away what was added through the panel. */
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

  /** For what can't be undone: hears only taps that mean it (`GView.isMeant`). */
  onSureTap(object: Emitter, callback: Listener) {
    this.onTap(object, event => GView.isMeant && callback.call(this, event))
  }

  /** A controller's page, a button's selected state, a combo box's choice. */
  onChange(object: Emitter, callback: Listener) {
    this.listen(object, 'change', callback)
  }

  /** A tap on a row; the event's `data` is the row. */
  onItem<Row extends Component>(list: List<Row>, callback: (event: UIEvent<Row>) => void) {
    this.listen(list, 'item', callback as Listener)
  }

  onEvent<Name extends EventName>(name: Name, callback: (name: Name, data: EventData<Name>) => void) {
    GEvent.on(name, this, callback, !this.goesOn)
    this.listening.push(() => GEvent.off(name, this, callback))
  }

  /** Calls it now and every second until the panel closes: countdowns. */
  everySecond(show: () => void) {
    const timer = GTime.loop(GTime.SECOND, this, show, null, true)
    this.listening.push(() => timer.recover())
    show.call(this)
  }

  /**
   * Goes before a list is shown anew: where another row has come under the player's finger, taps that were on their way
   * do nothing. He may have moved the rows himself, and goes on with the next one.
   */
  noteRows<Entry>(list: Component, entries: readonly Entry[], idOf: (entry: Entry) => number) {
    const before = this.noted.get(list) ?? []
    const ids = entries.map(idOf)
    this.noted.set(list, ids)
    const isMoved = ids.some((id, index) => index < before.length && id !== before[index])
    if (this.shown && isMoved) GTime.once(unseenMs, null, list.holdTaps())
  }

  // --- opening and closing, in this order

  /** The gate of an open. */
  checkNeedOpen(_param?: unknown, _page?: number): boolean {
    return true
  }
  /** Fills the panel and sends its first requests; it is in the document, but not yet seen. */
  beforeAdd(_param?: unknown, _page?: number) {}
  onAdded(_param?: unknown, _page?: number) {}
  onOpen() {}
  /** The end of an open. */
  fixUpdate(_param?: unknown, _page?: number) {
    GEvent.dispatch('UI_OPEN', this.name)
  }

  beforeRemove(_param?: unknown) {}
  onRemoved(_param?: unknown) {}
  onClose() {
    GEvent.dispatch('UI_CLOSE', this.name)
  }

  /** The player tapped the dark mask under the panel. */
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

  /** Closes the panel, one tick later. */
  removeSelf() {
    GView.removeUI(this.name)
  }

  /**
   * Closes the panel at the tap that asks the server for something, also where that waits for its turn: nothing in it can
   * change the wish any more. It stays when the wish was not taken, as when the same is on its way already.
   */
  closeAfter(wish: { isTaken: boolean } | undefined) {
    if (wish?.isTaken === false) GFun.tellOnItsWay()
    else this.removeSelf()
  }

  /** Runs once, at the next close; a second one takes the place of the first. */
  setPreCloseCallBack(handler: Handler) {
    this.preClose = handler
  }

  doPreCloseCallBack() {
    const handler = this.preClose
    this.preClose = undefined
    handler?.run()
  }

  // --- let go when the panel or its module goes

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
