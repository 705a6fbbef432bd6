import type { AnimationNode } from './AnimationNode'
import { GAnim } from './GAnim'
import { GEvent } from './GEvent'
import { GLoading, LoadingType, loadingText } from './GLoading'
import { GView, type OpenOptions, type PanelName } from './GView'
import { Handler } from './Handler'
import type { PanelBase } from './PanelBase'

/**
 * A module that is called by name, with its panels. A subclass calls `super.init()` at the end of its own `init`, since
 * that may run `start` and the requested function at once.
 */
export class ModuleBase {
  moduleName = ''
  /** Loading overlay of this module. */
  loadingType = LoadingType.MOUDLE
  private readonly panelNames: string[] = []
  private readonly anims: string[] = []
  private readonly spineAnims: string[] = []
  private readonly nodes = new Set<AnimationNode>()

  setName(name: string) {
    this.moduleName = name
  }

  init(_param?: unknown) {
    this.preload(GAnim.preLoadAnim, this.anims, () =>
      this.preload(GAnim.preLoadAnimSpine, this.spineAnims, () => this.initOver()),
    )
  }

  private preload(load: typeof GAnim.preLoadAnim, names: string[], next: () => void) {
    if (!names.length) return next()
    const showProgress = (done: number, total: number) =>
      GLoading.showMsg(loadingText, done, total, this.loadingType)
    const progress = Handler.create(this, showProgress, null, false)
    const complete = () => {
      progress.recover()
      next()
    }
    load(names, Handler.create(this, complete), progress)
  }

  /** For modules that finish their initialisation themselves. */
  initOver() {
    GEvent.dispatch('INIT_OVER', this)
  }

  /** Runs before every requested function. */
  start() {}
  /** Runs each time the module's scene has been entered. */
  update() {}

  dispose() {
    for (const node of this.nodes) node.release()
    for (const name of this.panelNames) GView.disposeUI(name)
  }

  openPanel(name: PanelName, options: OpenOptions = {}) {
    GView.showUI(name, options)
  }

  regUI(name: string, panel: new () => PanelBase) {
    GView.addUI(name, panel, this.moduleName)
    this.panelNames.push(name)
  }

  regPreLoadAnim(name: string) {
    this.anims.push(name)
  }
  regPreLoadAnims(names: string[]) {
    this.anims.push(...names)
  }
  regPreLoadAnimSpine(name: string) {
    this.spineAnims.push(name)
  }
  regPreLoadAnimSSpine(names: string[]) {
    this.spineAnims.push(...names)
  }

  /** Registers an animation that is disposed with the module. */
  addDisposeAnim<T extends AnimationNode>(node: T): T {
    this.nodes.add(node)
    node.keptIn = this.nodes
    return node
  }
  addDisposeAnimSpine<T extends AnimationNode>(node: T): T {
    return this.addDisposeAnim(node)
  }
}
