import { GCore } from './GCore'
import { GData } from './GData'
import { GEvent } from './GEvent'
import { GLanguage } from './GLanguage'
import { GLoading } from './GLoading'
import { GLog } from './GLog'
import { GModule } from './GModule'
import { GSound } from './GSound'
import { GStage } from './GStage'
import { GTime } from './GTime'
import { GView } from './GView'
import { SceneManager } from './SceneManager'

interface Service {
  init(): void
}

/** Services from folders that the core can't import. */
interface Services {
  /** Completes its step itself, as a host may take its time. */
  startPlatform(): void
  report: Service & { track(event: string, properties: object): void }
  webLog: Service
  net: Service
  redPoint: Service
}

interface Step {
  name: string
  run(services: Services): void
}

const completeStep = () => GEvent.dispatch('CORE_INIT_STEP_COMPLETE')

/** Each step raises `CORE_INIT_STEP_COMPLETE` once, when its last part has finished. */
const steps: Step[] = [
  { name: 'Step 1 框架初始化', run: () => GStage.init(new SceneManager()) },
  {
    name: 'Step 2 模块初始化',
    run() {
      GModule.init()
      GSound.init()
      GView.init()
      // The first run of this module completes the step.
      GModule.call('Loading')
    },
  },
  {
    name: 'Step 3 平台初始化',
    run: ({ startPlatform }) => startPlatform(),
  },
  {
    name: 'Step 4 打点初始化',
    run({ report, webLog }) {
      report.init()
      report.track('start_loading', { scene_id: 'loading' })
      webLog.init()
      completeStep()
    },
  },
  { name: 'Step 5 配置初始化', run: () => GData.init() },
  {
    name: 'Step 6 net',
    run({ net }) {
      net.init()
      GLanguage.init()
    },
  },
  { name: 'Step 7 Common', run: () => GModule.call('Common') },
  {
    name: 'Step 8 红点',
    run({ redPoint }) {
      redPoint.init()
      completeStep()
    },
  },
]

/** Runs the start-up, from the empty page to the first scene. */
export class InitManager {
  constructor(private readonly services: Services) {}

  start() {
    GLog.logD('启动js')
    // For the browser's console.
    Object.assign(globalThis, { GEvent })
    GEvent.on('CORE_INIT_STEP_COMPLETE', this, this.onCompleteStep)
    GCore.init()
    GTime.once(10, this, this.doStep)
  }

  private onCompleteStep() {
    GCore.setInitStep(GCore.getInitStep() + 1)
    this.doStep()
  }

  /** The bar starts at the share of the page's files that have loaded, and ends with the first scene. */
  private showStep(done: number) {
    const loaded = Number(globalThis.document?.documentElement.style.getPropertyValue('--loaded'))
    const at = (step: number) => loaded + ((1 - loaded) * step) / (steps.length + 1)
    GLoading.showStep(at(done), at(done + 1))
  }

  private doStep() {
    const done = GCore.getInitStep() - 1
    const step = steps[done]
    if (!step) {
      this.startGame()
      return
    }
    this.showStep(done)
    GLog.logFramework(step.name)
    step.run(this.services)
  }

  private startGame() {
    GLog.logFramework('游戏启动')
    const duration = GCore.getGameStartPassTime()
    this.services.report.track('finish_loading', { scene_id: 'loading', duration })
    GEvent.off('CORE_INIT_STEP_COMPLETE', this, this.onCompleteStep)
    GLoading.removeLoading()
    GEvent.dispatch('CORE_INIT_COMPLETE')
    GLog.logFramework('框架初始化完成,开始加载游戏场景')
    GLog.logW(GStage.needsUpdate ? '启动热更模块' : '启动登录模块')
    this.showStep(steps.length)
    GModule.call(GStage.needsUpdate ? 'Start' : 'Login')
  }
}
