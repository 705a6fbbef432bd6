import { inTime } from '../engine/inTime'
import type { AnimationNode } from './AnimationNode'
import { GData } from './GData'
import { GEvent } from './GEvent'
import { GLoading, LoadingType, loadingText } from './GLoading'
import { GLog } from './GLog'
import { GPath } from './GPath'
import { GRes } from './GRes'
import { GStage } from './GStage'
import type { OpenOptions, PanelName } from './GView'
import { Handler } from './Handler'
import { tellLoadFailure } from './loadFailure'
import { ModuleBase } from './ModuleBase'
import { type ModuleCall, ModuleCalls } from './ModuleCalls'
import { ModuleConfig, type ModuleRow } from './ModuleConfig'
import type { PanelBase } from './PanelBase'

/** Imports a file that exports a module's class or its panels, each by its name. */
export type ModuleFile = () => Promise<object>

type Panels = Record<string, new () => PanelBase>

interface Entry {
  row: ModuleRow
  file?: ModuleFile
  panels: ModuleFile[]
  /** Set when the module is ready. */
  module?: ModuleBase
  /** Calls queued while it loads. */
  calls?: ModuleCalls
  /** Resolves when the module is ready or has failed to load. */
  loading?: Promise<void>
}

/** Feature modules by name. The first call loads a module. */
export class GModule {
  static readonly moduleList = ModuleConfig.getModuleList()
  private static readonly entries = new Map<string, Entry>(
    GModule.moduleList.map(row => [row.name, { row, panels: [] }]),
  )

  static init() {
    GLog.logFramework('开始安装模块')
  }

  /** Registers the files of modules: `{ Mail: () => import(…) }`. */
  static addFiles(files: Record<string, ModuleFile>) {
    for (const [name, file] of Object.entries(files)) GModule.entryOf(name).file = file
  }

  /** Adds panels to a module. A module with panels alone needs no class. */
  static addPanels(files: Record<string, ModuleFile>) {
    for (const [name, file] of Object.entries(files)) GModule.entryOf(name).panels.push(file)
  }

  private static entryOf(name: string) {
    const entry = GModule.entries.get(name)
    if (!entry) throw new Error(`ModuleConfig has no row for ${name}`)
    return entry
  }

  /** Whether this build contains the module. */
  static has(name: string) {
    const entry = GModule.entries.get(name)
    return !!entry?.file || !!entry?.panels.length
  }

  /** The rows of all modules, by name. */
  static getModuleInfos() {
    return new Map(GModule.moduleList.map(row => [row.name, row]))
  }

  static getModuleInfo(name: string) {
    return GModule.entries.get(name)?.row
  }

  static getModule(name: string) {
    return GModule.entries.get(name)?.module
  }

  /** Calls a function of a module after its `start`. Without `funName`, only `start` runs. */
  static call(name: string, funName?: string, ...args: unknown[]) {
    const entry = GModule.entries.get(name)
    if (!entry || !GModule.has(name)) {
      // A feature that this build lacks is not the caller's mistake, so it is no error.
      const log = entry ? GLog.logD : GLog.logE
      log(`模块${name}未注册`)
      return
    }
    const call = { funName, args }
    if (entry.module) {
      entry.module.start()
      run(entry.module, call)
      return
    }
    const isFirst = !entry.calls
    entry.calls ??= new ModuleCalls()
    entry.calls.add(call)
    if (isFirst) entry.loading = GModule.load(entry)
  }

  /** Opens a panel through its module, unless the tutorial forbids it. */
  static openPanel<Name extends PanelName>(
    moduleName: string,
    panelName: Name,
    options: OpenOptions<Name> = {},
  ) {
    if (GData.myGuideDataPool?.checkForceGuidePanelOpen(panelName) === false) return
    GModule.call(moduleName, 'openPanel', panelName, options)
  }

  private static async load(entry: Entry) {
    const { name, res } = entry.row
    const isQuiet = name === 'Loading'
    const type = loadingTypeOf(name)
    const showProgress = (current: number, total: number, form = LoadingType.MOUDLE) =>
      isQuiet || GLoading.showMsg(loadingText, current, total, form)
    showProgress(0, 1, type)
    try {
      const files = Promise.all([entry.file?.(), ...entry.panels.map(load => load() as Promise<Panels>)])
      const [code, ...panels] = await inTime(files, name)
      const file = code as Record<string, new () => ModuleBase> | undefined
      await loadPackages(name, res, showProgress)
      // Panels of all modules use components of Common.
      if (name !== 'Common') await GModule.entries.get('Common')!.loading
      const module = file ? new file[name]!() : new ModuleBase()
      module.setName(name)
      for (const [panel, type] of panels.flatMap(Object.entries<Panels[string]>)) module.regUI(panel, type)
      module.loadingType = type
      const onInitOver = (_: string, other: ModuleBase) => {
        if (other !== module) return
        GEvent.off('INIT_OVER', entry, onInitOver)
        if (!isQuiet && type !== LoadingType.CLOUD) GLoading.removeLoading()
        const calls = entry.calls!
        entry.calls = undefined
        entry.module = module
        if (calls.isForgotten) return
        module.start()
        for (const call of calls) run(module, call)
      }
      GEvent.on('INIT_OVER', entry, onInitOver)
      module.init()
    } catch (error) {
      GLog.logE(`模块${name}加载失败`, error)
      if (!entry.module) GModule.giveUp(entry)
    }
  }

  /** Drops the waiting calls. The next call loads the module again. */
  private static giveUp(entry: Entry) {
    const { name } = entry.row
    GRes.unLoadGroup(name)
    const isForgotten = entry.calls!.isForgotten
    entry.calls = undefined
    GLoading.removeLoading()
    if (isForgotten) return
    GEvent.dispatch('MODULE_LOAD_FAILED', name)
    // Without a scene there is nothing to tap, so only a restart helps.
    const canGoOn = GModule.getModule('Common') && GStage.getLayer('scene').children.length
    if (canGoOn) tellLoadFailure()
    else GLoading.offerRestart()
  }

  /** Resolves when the module's queued calls have run, or when it has failed to load. */
  static async whenLoaded(name: string) {
    await GModule.entries.get(name)?.loading
  }

  /** Whether a call waits for a module. */
  static get isLoading() {
    return [...GModule.entries.values()].some(({ calls }) => calls && !calls.isForgotten)
  }

  // --- unloading

  /** The player has left: drops the calls that wait for modules. */
  static forgetCalls() {
    for (const { calls } of GModule.entries.values()) calls?.forget()
  }

  static addDisposeAnim<T extends AnimationNode>(name: string, node: T): T {
    const module = GModule.getModule(name)
    if (!module) GLog.logE(`模块${name} addDisposeAnim失败`)
    return module?.addDisposeAnim(node) ?? node
  }

  static addDisposeSpineAnim<T extends AnimationNode>(name: string, node: T): T {
    return GModule.addDisposeAnim(name, node)
  }

  static dispose(name: string) {
    const entry = GModule.entries.get(name)
    if (!entry?.module) return
    GLog.logFramework(`卸载模块:${name}`)
    entry.module.dispose()
    entry.module = undefined
    GRes.unLoadGroup(name)
  }

  static disposeAll() {
    for (const { name } of GModule.moduleList) if (name !== 'Loading') GModule.dispose(name)
  }

  static checkDispose() {
    for (const { name, dispose } of GModule.moduleList) if (dispose) GModule.dispose(name)
  }
}

function loadingTypeOf(name: string) {
  if (GStage.checkIsYunScene(name)) return LoadingType.CLOUD
  return GStage.checkIsScene(name) ? LoadingType.SCENE : LoadingType.MOUDLE
}

function run(module: ModuleBase, { funName, args }: ModuleCall) {
  const member = funName && (module as unknown as Record<string, unknown>)[funName]
  if (typeof member === 'function') member.apply(module, args)
  GEvent.dispatch('MODULE_CALL_DONE', { moduleName: module.moduleName, funName, args })
}

function loadPackages(name: string, packages: string[], onProgress: (done: number, total: number) => void) {
  const paths = packages.map(each => GPath.RES_UI_ROOT + each)
  return new Promise<void>((resolve, reject) => {
    const progress = Handler.create(null, onProgress, null, false)
    const complete = (isLoaded: boolean) => {
      progress.recover()
      if (isLoaded) resolve()
      else reject(new Error(`The packages of ${name} failed to load`))
    }
    GRes.createGroup(name, paths, true)
    GRes.loadGroup(name, Handler.create(null, complete), progress)
  })
}
