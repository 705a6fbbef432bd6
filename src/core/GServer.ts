import { passedTime } from '../engine/clock'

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
    return GServer.startTime + Math.round(passedTime() - GServer.setAt)
  }

  /** Seconds since the server last sent its time. */
  static get systemPastTime() {
    return Math.floor((GServer.realSystemTime - GServer.startTime) / 1000)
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
