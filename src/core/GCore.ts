import { Handler } from './Handler'

/** What the start-up sequence tells the client about itself. */
export class GCore {
  private static initStep = 0
  private static startTime = 0

  /** What somebody who looks for a fault can run. */
  static debugHandlers: Handler[] = []

  static init() {
    GCore.debugHandlers = []
    GCore.initStep = 1
    GCore.startTime = seconds()
  }

  /** 1 to 8 while the steps run, 9 afterwards. */
  static getInitStep() {
    return GCore.initStep
  }

  static setInitStep(step: number) {
    GCore.initStep = step
  }

  static setJSDebugHandler(caller: unknown, method: () => void) {
    GCore.debugHandlers.push(Handler.create(caller, method, null, false))
  }

  /** In whole seconds. */
  static getGameStartPassTime() {
    return seconds() - GCore.startTime
  }
}

const seconds = () => Math.floor(Date.now() / 1000)
