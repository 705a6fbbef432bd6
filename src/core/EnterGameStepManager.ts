import { GEvent } from './GEvent'
import { GLog } from './GLog'
import { GModule } from './GModule'
import { GView } from './GView'
import { Handler } from './Handler'

/** When the steps of a queue run. */
export enum OpenType {
  /** As soon as possible, one after another. */
  AUTO,
  /** Once the main scene has been entered, one after another. */
  SCENE,
  SCENE_SHOW,
  /** All at once. */
  BATTLESCENE_BACK,
  BATTLE_REQUEST,
  /** Number of queues. */
  MAX,
}

/** The module call that opens a panel. */
export interface OpenPanelVo {
  moduleName: string
  funcName: string
  panelName: string
  params?: unknown
}

interface Step {
  /** Without `done`, nothing waits for the end of the step. */
  run(done?: Handler): void
  islast: boolean
}

/** Queues panels and events until their moment. A panel's step ends when the panel closes. */
export class EnterGameStepManager {
  static readonly instance = new EnterGameStepManager()
  private readonly queues: Step[][] = Array.from({ length: OpenType.MAX }, () => [])
  /** Toasts that wait for a scene that can show them. */
  readonly messages: { text: string; color: string }[] = []
  private isInAuto = false
  /** Panels whose modules are still loading. */
  private readonly opening = new Map<OpenPanelVo, Handler>()

  private constructor() {
    GEvent.on('MODULE_CALL_DONE', this, this.onModuleCallDone)
    GEvent.on('MODULE_LOAD_FAILED', this, this.onModuleLoadFailed)
  }

  setOpenPanelStep(panel: OpenPanelVo, queue = OpenType.AUTO, islast = false) {
    const { moduleName, funcName, panelName, params } = panel
    const run = (done?: Handler) => {
      GLog.logD(`EnterGameStepManager====>打开面板:${panelName}`)
      if (!GModule.has(moduleName)) {
        done?.run()
        return
      }
      if (done) this.opening.set(panel, done)
      GModule.call(moduleName, funcName, panelName, params)
    }
    this.add({ run, islast }, queue)
  }

  /** The callback receives a handler, and calls it when the step has ended. */
  setEventStep(callback: Handler, queue = OpenType.AUTO, islast = false) {
    const run = (done = Handler.create(this, () => {})) => {
      GLog.logD('EnterGameStepManager====>执行事件')
      callback.runWith(done)
    }
    this.add({ run, islast }, queue)
  }

  setMessageStep(text = '', color = '#ffefae') {
    if (text) this.messages.push({ text, color })
    else GLog.logE('消息事件错误！！没有传入消息 ')
  }

  /** Called at the end of a conversation. Continues with the next step. */
  systemChatOver(callback?: Handler) {
    callback?.run()
  }

  /** The step marked as last stays behind steps that are added later. */
  private add(step: Step, queue: OpenType) {
    const steps = this.queues[queue]!
    steps.splice(steps.at(-1)?.islast ? steps.length - 1 : steps.length, 0, step)
    if (queue === OpenType.AUTO) this.runNext(queue)
  }

  /** Runs the steps that wait for the main scene. */
  checkSceneStep() {
    this.runAll(OpenType.BATTLESCENE_BACK)
    this.runNext(OpenType.SCENE)
    this.runAll(OpenType.BATTLE_REQUEST)
  }

  doSceneShowListStep() {
    this.runNext(OpenType.SCENE_SHOW)
  }

  isHaveWaitPanel() {
    return this.queues.some(steps => steps.length)
  }

  private runNext(queue: OpenType) {
    const isAuto = queue === OpenType.AUTO
    if (isAuto && this.isInAuto) {
      GLog.logD('自动列表正在执行，等待下次')
      return
    }
    const step = this.queues[queue]!.shift()
    if (!step) return
    if (isAuto) this.isInAuto = true
    step.run(
      Handler.create(this, () => {
        if (isAuto) this.isInAuto = false
        this.runNext(queue)
      }),
    )
  }

  private runAll(queue: OpenType) {
    for (const step of this.queues[queue]!.splice(0)) step.run()
  }

  private onModuleCallDone(_: string, call: { moduleName: string; funName?: string; args: unknown[] }) {
    for (const [panel, done] of this.opening) {
      const { moduleName, funcName, panelName } = panel
      if (moduleName !== call.moduleName || funcName !== call.funName || panelName !== call.args[0]) continue
      GLog.logD('onModuleCallDone 完成回调')
      this.opening.delete(panel)
      const shown = GView.getUI(panelName)
      if (shown?.layer) shown.setPreCloseCallBack(done)
      else done.run()
      return
    }
  }

  /** A failed load ends the step of its panel, so that the next one can run. */
  private onModuleLoadFailed(_: string, name: string) {
    for (const [panel, done] of [...this.opening]) {
      if (panel.moduleName !== name) continue
      this.opening.delete(panel)
      done.run()
    }
  }
}
