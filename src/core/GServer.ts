/** Milliseconds. A longer sleep costs the connection, and a new one brings the server's time. */
const longestSleep = 60_000
const leastSleep = 1000
let slept = 0
/** How far the device's clock was ahead of `performance.now` at the last reading. */
let ahead = Date.now() - performance.now()

/**
 * Milliseconds that have passed, whatever the player does to his device's clock. `performance.now` may stand still while
 * a phone sleeps, and then the device's clock leaps ahead. A bigger leap, or one back, means that somebody has set it.
 */
function passedTime() {
  const leap = Date.now() - performance.now() - ahead
  if (Math.abs(leap) >= leastSleep) {
    ahead += leap
    if (leap > 0 && leap <= longestSleep) slept += leap
  }
  return Math.round(performance.now() + slept)
}

/** The game server's clock, which all deadlines use. Times are in seconds unless noted otherwise. */
export class GServer {
  /** Hours east of Greenwich: the time zone of the server's days and weeks. */
  static readonly zone = 8
  /** Creation time of the role. */
  static systemCreateTime = 0
  /** Opening time of the server. */
  static systemKaiFuTime = 0
  /** Time of the last server merge, 0 for none. */
  static systemMergeTime = 0
  /** Days since the server opened. */
  static systemStartDays = 0
  private static startTime = 0
  private static setAt = 0

  /** Runs one second ahead of the server's time, so that no request comes too early. */
  static set systemTime(seconds: number) {
    GServer.startTime = (seconds + 1) * 1000
    GServer.setAt = passedTime()
  }

  static get systemTime() {
    return Math.floor(GServer.realSystemTime / 1000)
  }

  /** Milliseconds. */
  static get realSystemTime() {
    return GServer.startTime + passedTime() - GServer.setAt
  }

  /** Seconds since the server last sent its time. */
  static get systemPastTime() {
    return Math.floor((passedTime() - GServer.setAt) / 1000)
  }

  /** The server's last time, in milliseconds. */
  static get lastSystemTime() {
    return GServer.startTime
  }

  static get serverTimeDate() {
    return new Date(GServer.systemTime * 1000)
  }

  /** Seconds until the end. Negative after it. */
  static getCountDown(end: number) {
    return end - GServer.systemTime
  }
}
