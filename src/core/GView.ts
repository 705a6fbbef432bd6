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
import { StrayTaps, seenMs, type Thing } from './StrayTaps'

export { OpenPanelTweenType }

/** Not at once, or what rests would flicker at each tap on a fast line. */
const fade: KeyframeAnimationOptions = { delay: 300, duration: 200, fill: 'forwards' }

export type PanelName = keyof PanelClasses

/** What a panel's `beforeAdd` takes. */
export type ParamOf<Name extends PanelName> = Parameters<InstanceType<PanelClasses[Name]>['beforeAdd']>[0]

export interface OpenOptions<Name extends PanelName = PanelName> {
  /** Panels to close first; `['all']` empties the layer. */
  removeUIName?: string[]
  /** The layer to open on; "gui" unless told otherwise. */
  con?: SFLayer
  param?: ParamOf<Name>
  /** The tab to open on. */
  page?: number
  /** Said by the panel table unless given here. */
  tweenType?: OpenPanelTweenType
  callBack?: Handler
  /** It opens by itself. */
  isUnasked?: boolean
}

interface CloseOptions {
  /** The layer to empty, for the name "all". A panel is closed wherever it stands. */
  con?: SFLayer
  /** Said by the panel table unless given here. */
  tweenType?: OpenPanelTweenType
  callBack?: Handler
}

/** A panel on its way in or out, and who wants to know when it has left. */
interface Move {
  opening: boolean
  tween: Tween
  callBacks: Handler[]
}

/** In milliseconds: nobody has seen a window that has just opened under his finger. */
const unseenMs = 600
/** One that grows before a resting finger is seen sooner, and may have been waited for: as the next piece is. */
const openedMs = 400

/** Makes panels when they are first asked for, opens and closes them, and keeps the mask under the top one. */
export class GView {
  private static readonly classes = new Map<string, { type: new () => PanelBase; moduleName: string }>()
  private static readonly panels = new Map<string, PanelBase>()
  private static readonly moves = new Map<PanelBase, Move>()
  private static readonly openedAt = new WeakMap<PanelBase, number>()
  /** Closes that begin at the next tick. */
  private static readonly waiting = new Map<string, Handler[]>()
  private static mask: DarkMask
  private static clearMask: ClearMask
  private static strayTaps: StrayTaps

  static init() {
    GView.mask = new DarkMask(panel => {
      const isOpening = [...GView.moves.values()].some(({ opening }) => opening)
      // One window after the other may be closed, but not what a tap on something else has opened.
      return GView.strayTaps.isSteady && !isOpening && clock.now > GView.openedAt.get(panel)! + unseenMs
    })
    GView.clearMask = new ClearMask()
    GView.strayTaps = new StrayTaps(GView.thingAt)
  }

  /** The button or row that takes a tap there, and what tells it from others in its place. */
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
    return {
      element: part,
      about: [panel?.name, panel && GView.openedAt.get(panel), about, text].join(' '),
      isLeaving: !isMask && !!panel && !!GView.closing(panel.name),
    }
  }

  // --- which panels there are

  static addUI(name: string, type: new () => PanelBase, moduleName: string) {
    GView.classes.set(name, { type, moduleName })
  }

  /** Whether there is such a panel, in a module that has loaded. */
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
    // It may never open.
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
   * The panel that the player is at, be it a fight, and none on the home screen: one on its way out counts no longer. A
   * page that he has asked for opens only while he is still where he asked.
   */
  static get current(): PanelBase | undefined {
    const panels = (['gui', 'top'] as const).flatMap(name => GStage.getLayer(name).panels)
    return panels.findLast(({ name }) => !GView.isLeaving(name))
  }

  /**
   * Whether the player means what happens now: in a row of taps at one place, only what stood there at the first one may
   * cost him something or can't be undone. Requests that cost look at this by themselves (`wishFor`).
   */
  static get isMeant() {
    return GView.strayTaps?.isMeant ?? true
  }

  /** What is tapped now does nothing more that costs before the player pauses. */
  static endTurn() {
    GView.strayTaps?.endTurn()
  }

  /** What he has tapped is new to him: it takes taps again once he could see it. */
  static renewTapped() {
    GView.strayTaps?.renew()
  }

  /**
   * It has opened by itself, or its buttons are about something else now: taps that were on their way are not meant for
   * that, and do nothing. Who taps on at one place has not looked up yet.
   */
  static surprise(view: Component, time = unseenMs) {
    GTime.once(time, GView, GView.endSurprise, [view.holdTaps(), clock.now])
  }

  private static endSurprise(end: () => void, since: number) {
    if (GView.strayTaps.isTappingSince(since)) GTime.once(seenMs, GView, GView.endSurprise, [end, since])
    else end()
  }

  /**
   * The answer to a wish will replace what these show: until it is there, or will not come, they take no taps. They fade
   * when it takes long.
   */
  static async restUntil(wish: Promise<unknown> | undefined, ...parts: Component[]) {
    const ends = parts.map(part => part.holdTaps())
    const fading = parts.map(({ element }) => element.animate({ opacity: 0.5 }, fade))
    await wish
    for (const end of ends) end()
    for (const motion of fading) motion.cancel()
  }

  /** Milliseconds since the player has touched anything. */
  static get rest() {
    return GView.strayTaps.rest
  }

  /** Whether a panel is about to close, or on its way out. */
  static isLeaving(name: string) {
    return GView.waiting.has(name) || !!GView.closing(name)
  }

  /** Calls an operation of a panel that exists; it never makes one. */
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
    // It was to close in the next tick. Opening it again cancels that, but whoever waited for the end hears of it.
    for (const callBack of GView.waiting.get(name) ?? []) callBack.run()
    GView.waiting.delete(name)
    GView.moves.get(panel)?.tween.kill(true)
    // One that is open already is opened again, so its listeners come anew.
    if (panel.layer) panel.removeListeners()
    GView.openedAt.set(panel, clock.now)
    if (panel.layer !== layer) GView.leaveStack(panel)
    layer.hold(panel.gui)
    panel.addListeners()
    panel.beforeAdd(param, page)
    GEvent.dispatch('UI_BEFORE_OPEN', name)
    layer.addChild(panel.gui)
    panel.onAdded(param, page)
    GView.enterStack(panel, layer)
    GView.placeMask()
    if (options.isUnasked) GView.surprise(panel.gui, openedMs)
    GView.move(panel, true, options.tweenType ?? tableEffect(name, page, 'open_eff'), [], () => {
      panel.shown = true
      panel.onOpen()
      panel.fixUpdate(param, page)
      options.callBack?.run()
    })
    return panel
  }

  // --- closing

  /** Closes a panel, or with the name "all" everything on a layer, one tick later. */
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

  /** Closes a panel now. One that is closing already goes on, and the callbacks wait for it. */
  static closeUI(name: string, effect = tableEffect(name, 0, 'close_eff'), callBacks: Handler[] = []) {
    const panel = GView.panels.get(name)
    const closing = GView.closing(name)
    if (closing) closing.callBacks.push(...callBacks)
    else if (panel) GView.close(panel, effect, callBacks)
    else for (const callBack of callBacks) callBack.run()
  }

  /** The way out that a panel is on. */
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
    // A quick player goes on at once with what he sees behind it.
    const endHold = panel.gui.holdTaps()
    GView.move(panel, false, panel.layer ? effect : OpenPanelTweenType.NONE, callBacks, () => {
      endHold()
      ;(panel.gui.parent as SFLayer | undefined)?.hide(panel.gui)
      panel.shown = false
      GView.leaveStack(panel)
      GView.placeMask()
      panel.onRemoved()
      // `onViewStackShow` and `onRemoved` may have opened it again.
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

  /** What lies under a panel that covers everything is not drawn, as long as that one stands still. */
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

  // --- who lies on top of whom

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

  /** Whether the dark mask lies under the panels of a layer. */
  static isNeedMaskLayer(layer: SFLayer) {
    return DarkMask.layers.includes(layer.name)
  }

  /** Whether a panel stands before the dark mask. */
  static isDimming(name: string) {
    return GView.mask.panel?.name === name
  }

  /** Changes the dark mask on top of its own colour. */
  static setMaskAlpha(alpha = 0.7) {
    GView.mask.component.alpha = alpha
  }

  /** Runs the handler, which closes the menu, at the next tap beside it. */
  static setCompDownMask(menu: Component, onTapBeside: Handler) {
    GView.clearMask.place(menu, onTapBeside)
  }

  static get isMenuOpen() {
    return GView.clearMask.isPlaced
  }

  /** Does what a tap beside the menu does. */
  static simulateAlphaMaskClick() {
    GView.clearMask.tap()
  }
}

function tableEffect(name: string, page: number, column: 'open_eff' | 'close_eff'): OpenPanelTweenType {
  return GData.myPanelDataPool?.getPanelOpenInfo(name, page)?.[column] ?? OpenPanelTweenType.NONE
}

/** The main panel of the current scene lies under all panels of layer "gui". */
function mainPanel() {
  const scene = GStage.getCurScene()
  return scene && GView.getUI(scene.mainPanelName, false)
}

/** A text without what changes by itself or with each step, such as times, counts and levels; prices in money stay. */
const lasting = (text = '') => text.replace(/([￥$] *[\d.]+)|\d+/g, '$1')
