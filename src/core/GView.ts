import type { PanelClasses } from '#gen/names'
import { clock } from '../engine/clock'
import type { Tween } from '../engine/tween'
import { Button, ComboBox, Component, List } from '../engine/ui'
import { GData } from './GData'
import { GEvent } from './GEvent'
import { GLog } from './GLog'
import { GStage } from './GStage'
import { GTime } from './GTime'
import type { Handler } from './Handler'
import type { PanelBase } from './PanelBase'
import { ClearMask, DarkMask } from './panelMasks'
import { OpenPanelTweenType, tweenPanel } from './panelTween'
import { type LayerName, type SFLayer, setDrawn } from './SFLayer'
import { readMs, StrayTaps, seenMs, type Thing } from './StrayTaps'

export { OpenPanelTweenType }

/** Milliseconds. Without the delay, the parts would flicker at each tap on a fast line. */
const fade: KeyframeAnimationOptions = { delay: 300, duration: 200, fill: 'forwards' }

export type PanelName = keyof PanelClasses

/** The parameter of a panel's `beforeAdd`. */
export type ParamOf<Name extends PanelName> = Parameters<InstanceType<PanelClasses[Name]>['beforeAdd']>[0]

export interface OpenOptions<Name extends PanelName = PanelName> {
  /** Panels to close first; `['all']` empties the layer. */
  removeUIName?: string[]
  /** The layer to open on, "gui" by default. */
  con?: SFLayer
  param?: ParamOf<Name>
  /** The tab to open. */
  page?: number
  /** By default the animation of the `OpenPanel` table. */
  tweenType?: OpenPanelTweenType
  callBack?: Handler
  /** Whether it opens without a tap of the player. */
  isUnasked?: boolean
}

interface CloseOptions {
  /** The layer that the name "all" clears. A single panel is closed wherever it is. */
  con?: SFLayer
  /** By default the animation of the `OpenPanel` table. */
  tweenType?: OpenPanelTweenType
  callBack?: Handler
}

/** The running animation of a panel, with callbacks for the end of a close. */
interface Move {
  opening: boolean
  tween: Tween
  callBacks: Handler[]
}

/** Milliseconds during which a window takes no taps after its buttons have changed by themselves. */
const unseenMs = 600
/**
 * The same for windows that open by themselves. It is shorter, as the player may be waiting for them, for example for
 * the next piece.
 */
const openedMs = 400
/**
 * Milliseconds until the player has noticed a price in a window that opens by itself. In an open one he needs up to twice
 * as long, the longer he hasn't tapped.
 */
const noticeMs = 1000

/** Creates panels on first use, opens and closes them, and keeps the dark mask under the top one. */
export class GView {
  private static readonly classes = new Map<string, { type: new () => PanelBase; moduleName: string }>()
  private static readonly panels = new Map<string, PanelBase>()
  private static readonly moves = new Map<PanelBase, Move>()
  private static readonly openedAt = new WeakMap<PanelBase, number>()
  /** Panels that close in the next tick, with their callbacks. */
  private static readonly waiting = new Map<string, Handler[]>()
  private static mask: DarkMask
  private static clearMask: ClearMask
  private static strayTaps: StrayTaps

  static init() {
    GView.mask = new DarkMask(panel => {
      const isOpening = [...GView.moves.values()].some(({ opening }) => opening)
      const openedAt = GView.openedAt.get(panel)!
      if (isOpening || clock.now <= openedAt + readMs) return false
      // Quick taps may close several windows in turn, and one that their first tap has opened. They may not close one that
      // comes up while the player taps on something else.
      return !GView.strayTaps.isTappingSince(openedAt - seenMs)
    })
    GView.clearMask = new ClearMask()
    GView.strayTaps = new StrayTaps(GView.thingAt)
  }

  /** The button or row that handles a tap on this element, with a text that identifies its content. */
  private static thingAt(element: Element | null): Thing {
    const isMask = element === GView.mask.component.element
    const panels = [...GStage.getAllLayer().values()].flatMap(layer => layer.panels)
    const panel = isMask ? GView.mask.panel : panels.find(({ gui }) => gui.element.contains(element))
    let touched = Component.of(element)
    let pressed = touched
    while (pressed && !pressed.hears('tap')) pressed = pressed.parent
    if (pressed instanceof List) {
      while (touched && touched !== pressed && touched.parent !== pressed) touched = touched.parent
      pressed = touched
    }
    const part = pressed?.element
    const row = part?.closest<HTMLElement>('ul > *') ?? (pressed instanceof Button ? part : undefined)
    const about = part?.closest<HTMLElement>('[data-about]')?.dataset.about
    // biome-ignore lint/performance/useDomNodeTextContent: other pages of a button are hidden in it
    const text = lasting(row?.innerText)
    const openedAt = panel && GView.openedAt.get(panel)
    return {
      element: part,
      about: [panel?.name, openedAt, about, text].join(' '),
      isLeaving: !isMask && !!panel && !!GView.closing(panel.name),
    }
  }

  // --- registered panels

  static addUI(name: string, type: new () => PanelBase, moduleName: string) {
    GView.classes.set(name, { type, moduleName })
  }

  /** Whether the panel exists and its module has loaded. */
  static hasUI(name: string) {
    return GView.classes.has(name)
  }

  static getUI(name: string, create = true): PanelBase | undefined {
    if (!name) return
    const known = GView.classes.get(name)
    if (!known) GLog.logE(`获取没有注册的面板:${name}`)
    const panel = GView.panels.get(name)
    if (panel || !known || !create) return panel
    const made = new known.type()
    made.build(name, known.moduleName)
    GView.panels.set(name, made)
    // Hidden until it opens.
    setDrawn(made.gui, false)
    return made
  }

  static getAllPanelKey() {
    return [...GView.panels.keys()]
  }

  static isShowUI(name: string) {
    return !!GView.panels.get(name)?.isShow()
  }

  static getTopUI(layer: LayerName = 'gui'): PanelBase | undefined {
    return GStage.getLayer(layer).panels.at(-1)
  }

  /**
   * The top panel, fights included; undefined on the home screen. Panels that are closing don't count. A requested page
   * opens only if this is still the panel from which it was requested.
   */
  static get current(): PanelBase | undefined {
    const panels = (['gui', 'top'] as const).flatMap(name => GStage.getLayer(name).panels)
    return panels.findLast(({ name }) => !GView.isLeaving(name))
  }

  // --- how sure a tap has to be. Requests ask this themselves.

  /** For what costs goods or can't be undone: the player has read the button, even if it came up under his finger. */
  static get isRead() {
    return GView.strayTaps?.isRead ?? true
  }

  /** For purchases and answers: the button was already there at the first tap of the row. */
  static get isMeant() {
    return GView.strayTaps?.isMeant ?? true
  }

  /** The current row of taps may buy nothing else. The next row can. */
  static endTurn() {
    GView.strayTaps?.endTurn()
  }

  /** Call it before a payment in money: if the player had no time to read the price, this tap is no longer meant. */
  static ignoreHastyTap() {
    GView.strayTaps?.ignoreHasty()
  }

  /** Treats the tapped button as new: it takes taps again after the player could see the change. */
  static renewTapped() {
    GView.strayTaps?.renew()
  }

  /**
   * Blocks taps for a moment, because this view has opened by itself or its buttons have changed their meaning. While
   * the player keeps tapping at one place, the block continues.
   */
  static surprise(view: Component, time = unseenMs, notice = noticeMs + Math.min(noticeMs, GView.rest)) {
    GTime.once(time, GView, GView.endSurprise, [view.holdTaps(), clock.now])
    GView.noteNews(notice)
  }

  /** Prices may have come up or changed. Payments wait for a moment, and until the player has noticed. */
  static noteNews(notice = noticeMs) {
    GView.strayTaps?.noteNews(notice)
  }

  private static endSurprise(end: () => void, since: number) {
    const { strayTaps } = GView
    // Looks again when the row can have ended.
    if (strayTaps.isTappingSince(since))
      GTime.once(readMs - strayTaps.rest, GView, GView.endSurprise, [end, since])
    else end()
  }

  /** If this view asks something, the question takes no taps for a moment, as they were meant for something else. */
  private static letRead({ element }: Component) {
    const question = [element, ...element.children].find(part => part.matches('.question'))
    if (!question) return
    const end = Component.of(question)!.holdTaps()
    const since = clock.now
    GTime.once(openedMs, null, () => {
      end()
      GView.strayTaps.admit(question, since)
    })
  }

  /**
   * Blocks taps on these parts until the answer arrives or can't come any more, since it will replace what they show.
   * They fade if that takes long.
   */
  static async restUntil(wish: Promise<unknown> | undefined, ...parts: Component[]) {
    const ends = parts.map(part => part.holdTaps())
    const fading = parts.map(({ element }) => element.animate({ opacity: 0.5 }, fade))
    await wish
    for (const end of ends) end()
    for (const motion of fading) motion.cancel()
  }

  /** Milliseconds since the last touch. */
  static get rest() {
    return GView.strayTaps.rest
  }

  /** Whether a panel is closing or will close in the next tick. */
  static isLeaving(name: string) {
    return GView.waiting.has(name) || !!GView.closing(name)
  }

  /** Calls a method of a panel, if the panel has been created. */
  static callUI(name: string, method: string, ...args: unknown[]): unknown {
    const panel = GView.panels.get(name) as unknown as Record<string, (...args: unknown[]) => unknown>
    return panel?.[method]?.(...args)
  }

  static disposeUI(name: string) {
    const panel = GView.panels.get(name)
    if (!panel) return
    GView.closeAtOnce(panel)
    panel.dispose()
    panel.gui.dispose()
    GView.panels.delete(name)
  }

  // --- opening

  static showUI<Name extends PanelName>(name: Name, options: OpenOptions<Name> = {}): PanelBase | undefined {
    if (name) GLog.logW(`显示面板:${name}`)
    const { removeUIName = [], con: layer = GStage.getLayer('gui'), param, page = 0 } = options
    if (removeUIName[0] === 'all') GView.clear(layer)
    else for (const other of removeUIName) GView.closeUI(other)

    const panel = GView.getUI(name)
    if (!panel?.checkNeedOpen()) return panel
    // This cancels a close that was scheduled for the next tick. Its callbacks still run.
    for (const callBack of GView.waiting.get(name) ?? []) callBack.run()
    GView.waiting.delete(name)
    GView.moves.get(panel)?.tween.kill(true)
    // If it is already open, its listeners are added again.
    if (panel.layer) panel.removeListeners()
    GView.openedAt.set(panel, clock.now)
    GView.noteNews(0)
    if (panel.layer !== layer) GView.leaveStack(panel)
    layer.hold(panel.gui)
    panel.addListeners()
    panel.beforeAdd(param, page)
    GEvent.dispatch('UI_BEFORE_OPEN', name)
    layer.addChild(panel.gui)
    panel.onAdded(param, page)
    GView.enterStack(panel, layer)
    GView.placeMask()
    if (options.isUnasked) GView.surprise(panel.gui, openedMs, noticeMs)
    GView.letRead(panel.gui)
    GView.move(panel, true, options.tweenType ?? tableEffect(name, page, 'open_eff'), [], () => {
      panel.shown = true
      panel.onOpen()
      panel.fixUpdate(param, page)
      options.callBack?.run()
    })
    return panel
  }

  // --- closing

  /** Closes a panel in the next tick. The name "all" clears a layer. */
  static removeUI(name: string, { con, tweenType, callBack }: CloseOptions = {}) {
    if (name === 'all') {
      GTime.nextFrame(GView, GView.clear, [con ?? GStage.getLayer('gui')])
      return
    }
    const others = GView.closing(name)?.callBacks ?? GView.waiting.get(name)
    const callBacks = others ?? []
    if (callBack) callBacks.push(callBack)
    if (others) return
    GView.waiting.set(name, callBacks)
    GTime.nextFrame(GView, () => {
      if (GView.waiting.get(name) !== callBacks) return
      GView.waiting.delete(name)
      GView.closeUI(name, tweenType, callBacks)
    })
  }

  /** Closes a panel now. If it is already closing, the callbacks wait for the end. */
  static closeUI(name: string, effect = tableEffect(name, 0, 'close_eff'), callBacks: Handler[] = []) {
    const panel = GView.panels.get(name)
    const closing = GView.closing(name)
    if (closing) closing.callBacks.push(...callBacks)
    else if (panel) GView.close(panel, effect, callBacks)
    else for (const callBack of callBacks) callBack.run()
  }

  /** The closing animation of a panel, if it runs. */
  private static closing(name: string) {
    const move = GView.moves.get(GView.panels.get(name)!)
    return move?.opening ? undefined : move
  }

  /** Closes everything on a layer at once. */
  static clear(layer: SFLayer) {
    for (;;) {
      const top = layer.children.findLast(child => child !== GView.mask.component)
      if (!top) return
      const panel = layer.panels.find(({ gui }) => gui === top)
      if (panel) GView.closeAtOnce(panel)
      else top.removeFromParent()
    }
  }

  private static closeAtOnce(panel: PanelBase) {
    const closing = GView.closing(panel.name)
    if (closing) closing.tween.kill(true)
    else GView.close(panel, OpenPanelTweenType.NONE, [])
  }

  private static close(panel: PanelBase, effect: OpenPanelTweenType, callBacks: Handler[]) {
    GView.moves.get(panel)?.tween.kill(true)
    panel.beforeRemove()
    ComboBox.closeIn(panel.gui.element)
    GView.clearMask.closeIn(panel.gui.element)
    // The closing panel takes no taps, so that a quick player can go on with the screen behind it.
    const endHold = panel.gui.holdTaps()
    GView.move(panel, false, panel.layer ? effect : OpenPanelTweenType.NONE, callBacks, () => {
      endHold()
      ;(panel.gui.parent as SFLayer | undefined)?.hide(panel.gui)
      panel.shown = false
      GView.leaveStack(panel)
      GView.placeMask()
      panel.onRemoved()
      // `onViewStackShow` or `onRemoved` may have opened it again.
      if (!panel.layer) panel.removeListeners()
      for (const callBack of callBacks) callBack.run()
      panel.doPreCloseCallBack()
      panel.onClose()
    })
  }

  private static move(
    panel: PanelBase,
    opening: boolean,
    effect: OpenPanelTweenType,
    callBacks: Handler[],
    onEnd: () => void,
  ) {
    const tween = tweenPanel(panel, opening, effect, () => {
      GView.moves.delete(panel)
      onEnd()
      GView.cover()
    })
    if (!tween) return
    GView.moves.set(panel, { opening, tween, callBacks })
    if (!opening) GView.placeMask()
    GView.cover()
  }

  /** Hides everything below a full-screen panel, while no animation moves that panel. */
  private static cover() {
    let isDrawn = true
    for (const layer of [...GStage.getAllLayer().values()].reverse()) {
      setDrawn(layer, isDrawn)
      for (const panel of [...layer.panels].reverse()) {
        setDrawn(panel.gui, isDrawn)
        if (panel.covers && panel.shown && !GView.moves.has(panel)) isDrawn = false
      }
    }
  }

  // --- the stack of panels

  private static enterStack(panel: PanelBase, layer: SFLayer) {
    const { panels } = layer
    const isFirst = !panels.length
    if (panels.includes(panel)) panels.splice(panels.indexOf(panel), 1)
    if (isFirst && layer.name === 'gui') mainPanel()?.onViewStackHide()
    else panels.at(-1)?.onViewStackHide()
    panels.push(panel)
    panel.layer = layer
  }

  private static leaveStack(panel: PanelBase) {
    const { layer } = panel
    if (!layer) return
    panel.layer = undefined
    layer.panels.splice(layer.panels.indexOf(panel), 1)
    const next = layer.panels.at(-1) ?? (layer.name === 'gui' ? mainPanel() : undefined)
    next?.onViewStackShow()
  }

  // --- masks

  private static placeMask() {
    GView.mask.place(({ name }) => !!GView.closing(name))
  }

  /** Whether the dark mask applies to a layer. */
  static isNeedMaskLayer(layer: SFLayer) {
    return DarkMask.layers.includes(layer.name)
  }

  /** Whether the dark mask is directly below this panel. */
  static isDimming(name: string) {
    return GView.mask.panel?.name === name
  }

  /** Sets the opacity of the dark mask. */
  static setMaskAlpha(alpha = 0.7) {
    GView.mask.component.alpha = alpha
  }

  /** Runs the handler, which closes the menu, at the next tap beside the menu. */
  static setCompDownMask(menu: Component, onTapBeside: Handler) {
    GView.clearMask.place(menu, onTapBeside)
  }

  static get isMenuOpen() {
    return GView.clearMask.isPlaced
  }

  /** Simulates a tap beside the open menu. */
  static simulateAlphaMaskClick() {
    GView.clearMask.tap()
  }
}

function tableEffect(name: string, page: number, column: 'open_eff' | 'close_eff'): OpenPanelTweenType {
  return GData.myPanelDataPool?.getPanelOpenInfo(name, page)?.[column] ?? OpenPanelTweenType.NONE
}

/** The main panel of the current scene, which lies below layer "gui". */
function mainPanel() {
  const scene = GStage.getCurScene()
  return scene && GView.getUI(scene.mainPanelName, false)
}

/** Removes the numbers from a text, except prices in money: times, counts and levels change while the player taps. */
const lasting = (text = '') => text.replace(/([￥$] *[\d.]+)|\d+/g, '$1')
