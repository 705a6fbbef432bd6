/** What the start-up sequence tells the client about itself. */
export class GCore {
  /** Raised by whatever finishes a step of the start-up, exactly once. */
  static readonly CORE_INIT_STEP_COMPLETE = 'CORE_INIT_STEP_COMPLETE'
  /** The client is ready for its first scene. */
  static readonly CORE_INIT_COMPLETE = 'CORE_INIT_COMPLETE'
  /** 1 to 8 while the steps run, 9 afterwards. */
  static initStep = 0
  private static startTime = 0

  static init() {
    GCore.initStep = 1
    GCore.startTime = seconds()
  }

  /** In whole seconds. */
  static getGameStartPassTime() {
    return seconds() - GCore.startTime
  }
}

const seconds = () => Math.floor(Date.now() / 1000)
