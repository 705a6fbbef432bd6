import { Handler } from './Handler'

/** Progress of the start-up. */
export class GCore {
  private static initStep = 0
  private static startTime = 0

  /** Functions for debugging. */
  static debugHandlers: Handler[] = []

  static init() {
    GCore.debugHandlers = []
    GCore.initStep = 1
    GCore.startTime = seconds()
  }

  /** 1 to 8 during the start-up steps, 9 afterwards. */
  static getInitStep() {
    return GCore.initStep
  }

  static setInitStep(step: number) {
    GCore.initStep = step
  }

  static setJSDebugHandler(caller: unknown, method: () => void) {
    GCore.debugHandlers.push(Handler.create(caller, method, null, false))
  }

  /** Whole seconds since the start. */
  static getGameStartPassTime() {
    return seconds() - GCore.startTime
  }
}

const seconds = () => Math.floor(Date.now() / 1000)
