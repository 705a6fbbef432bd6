let lastRead = Date.now()
let lastSteady = performance.now()
let time = lastRead

/**
 * The device's clock in milliseconds. When somebody sets it back, it goes on with the page's own clock,
 * which alone would lose the time that a phone sleeps.
 */
function deviceTime() {
  const read = Date.now()
  const steady = performance.now()
  time += read < lastRead ? Math.round(steady - lastSteady) : read - lastRead
  lastRead = read
  lastSteady = steady
  return time
}

/** The game server's clock, which all deadlines follow. Times are in seconds unless they say otherwise. */
export class GServer {
  /** The server's days and weeks begin at midnight of this many hours east of Greenwich. */
  static readonly zone = 8
  /** When the role was made. */
  static systemCreateTime = 0
  /** When the server opened. */
  static systemKaiFuTime = 0
  /** When the server was merged with others; 0 for never. */
  static systemMergeTime = 0
  /** Days since the server opened, for whoever counts them. */
  static systemStartDays = 0
  private static startTime = 0
  private static setAt = 0

  /** One second ahead of what the server said, so that nothing is asked for too early. */
  static set systemTime(seconds: number) {
    GServer.startTime = (seconds + 1) * 1000
    GServer.setAt = deviceTime()
  }

  static get systemTime() {
    return Math.floor(GServer.realSystemTime / 1000)
  }

  /** In milliseconds. */
  static get realSystemTime() {
    return GServer.startTime + deviceTime() - GServer.setAt
  }

  /** Since the server last told its time. */
  static get systemPastTime() {
    return Math.floor((deviceTime() - GServer.setAt) / 1000)
  }

  /** In milliseconds, when the server last told it. */
  static get lastSystemTime() {
    return GServer.startTime
  }

  static get serverTimeDate() {
    return new Date(GServer.systemTime * 1000)
  }

  /** Negative once the end has passed. */
  static getCountDown(end: number) {
    return end - GServer.systemTime
  }
}
