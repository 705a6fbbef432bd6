/*
 * Records how panels, modules, the loading screen and messages behave, as one list of strings in
 * the order of events. Small stand-alone panels write to this log from their hooks, and listeners
 * add the events of GView. The objects of the core go on window, so that a test can open and close
 * panels and then compare the log with the expected order.
 */
import { GAnim } from '../../src/core/GAnim'
import { GEvent } from '../../src/core/GEvent'
import { GFun } from '../../src/core/GFun'
import { GLoading } from '../../src/core/GLoading'
import { GMessage } from '../../src/core/GMessage'
import { GModule } from '../../src/core/GModule'
import { GStage } from '../../src/core/GStage'
import { GTime } from '../../src/core/GTime'
import { GView } from '../../src/core/GView'
import { Handler } from '../../src/core/Handler'
import { ModuleBase } from '../../src/core/ModuleBase'
import { PanelBase } from '../../src/core/PanelBase'
import { SceneManager } from '../../src/core/SceneManager'
import { clock } from '../../src/engine/clock'
import { Component } from '../../src/engine/ui'

/**
 * Adds an event for these panels to the typed list of events, as GEvent would otherwise not accept
 * its name.
 */
declare module '../../src/core/GEvent' {
  interface Events {
    NEWS: undefined
  }
}

/** The log in order: hooks and events of panels, loading screen, messages. */
const log: string[] = []

class SheetUI extends Component {
  readonly btn_close = new Component(document.createElement('button'))

  static create() {
    const view = new SheetUI()
    view.element.className = 'ui sheet'
    // Has to come before addChild, as setting innerHTML removes all content, including the button.
    view.element.innerHTML = `<ul>${'<li>row</li>'.repeat(20)}</ul>`
    view.btn_close.element.textContent = 'close'
    view.addChild(view.btn_close)
    return view
  }
}

class Sheet extends PanelBase<SheetUI> {
  static view = SheetUI

  override addListeners() {
    log.push('addListeners')
    // The log gets `tap` before the lines that closing causes.
    this.onTap(this.baseui.btn_close, () => {
      log.push('tap')
      this.removeSelf()
    })
    // Logs the panel's name, which shows who still listens when several are open or one has
    // closed.
    this.onEvent('NEWS', () => log.push(`${this.name} hears`))
  }
  override removeListeners() {
    log.push('removeListeners')
    super.removeListeners()
  }
  override beforeAdd(param?: unknown, page?: number) {
    // The width is part of the line to show that the view is already there at this point. Without
    // options, the line starts with `beforeAdd undefined undefined`.
    log.push(`beforeAdd ${param} ${page} ${this.gui.width}`)
  }
  override onAdded() {
    log.push('onAdded')
  }
  override onOpen() {
    log.push('onOpen')
  }
  override beforeRemove() {
    log.push('beforeRemove')
  }
  override onRemoved() {
    log.push('onRemoved')
  }
}

/** Covers the whole stage. */
class Cover extends Sheet {
  override initGui(view: SheetUI) {
    // Marks the view before the base class sets it up, so the mark is there from the start.
    view.element.setAttribute('covers', '')
    super.initGui(view)
  }
}

class MainPanel extends Sheet {
  /**
   * Replaces the logging hook, so a main panel leaves no beforeAdd line.
   */
  override beforeAdd() {
    GEvent.dispatch('SCENE_READY')
  }
}

/** A main panel that fails to open. */
class BrokenPanel extends Sheet {
  override beforeAdd() {
    throw new Error('nothing to show')
  }
}

class Mail extends ModuleBase {
  override init() {
    // Registers the panel before the base class completes the initialization.
    this.regUI('MailPanel', Sheet)
    super.init()
  }
  override start() {
    log.push('start')
  }
}

/** Looser types for panels that no feature declares. */
const own = {
  GModule: GModule as Omit<typeof GModule, 'openPanel'> & {
    openPanel(module: string, name: string, options?: object): void
  },
  GView: GView as Omit<typeof GView, 'showUI'> & {
    showUI(name: string, options?: object): ReturnType<typeof GView.showUI>
  },
}
/**
 * The casts in `own` change types only, so tests work with the same GModule and GView as the core.
 */
const page = { log, GAnim, GEvent, GFun, GStage, GTime, Handler, ...own }
export type PanelsPage = typeof page
Object.assign(window, page)

GStage.init(new SceneManager())
GView.init()
clock.start()
// Takes the place of the real loading screen and writes its calls to the log. The cloud animations
// leave no trace.
GLoading.panel = {
  img_bg: new Component(),
  showMsg: text => log.push(text),
  showJuHua: () => log.push('spinner'),
  hideLoading: () => log.push('no loading'),
  showCloudAnim() {},
  hideCloudAnim() {},
}
// Logs the text instead of animating it, and returns an empty component as the result.
GMessage.effects.showMessageAnim = text => {
  log.push(text)
  return new Component()
}
// Resolves to the class under the name of the module, like an import of its file.
GModule.addFiles({ Mail: async () => ({ Mail }) })
for (const name of ['A', 'B', 'C', 'CommonTip']) GView.addUI(name, Sheet, 'Test')
for (const name of ['LoginPanel', 'MainHUDPanel']) GView.addUI(name, MainPanel, 'Test')
// Fifteen more panels of the same kind, Other0 to Other14, for tests that open many.
for (let other = 0; other < 15; other++) GView.addUI(`Other${other}`, Sheet, 'Test')
GView.addUI('Cover', Cover, 'Test')
GView.addUI('StartPanel', BrokenPanel, 'Test')
// Each entry joins event and panel, such as `UI_OPEN A`, so hooks and events can be compared in
// one sequence.
for (const event of ['UI_BEFORE_OPEN', 'UI_OPEN', 'UI_REOPEN', 'UI_CLOSE'] as const)
  GEvent.on(event, page, (_, name) => log.push(`${event} ${name}`))
