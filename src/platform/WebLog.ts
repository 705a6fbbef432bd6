/*
 * Gathers errors from `console.error`, uncaught errors and unhandled rejections, and uploads them
 * in batches. `init` installs the three sources and should run once, since a second wrapper would
 * record logged errors twice. `track` adds to `waiting`, and `upload` empties it at ten records or
 * ten seconds after the first, whichever comes earlier.
 */
import { GData } from '../core/GData'
import { GTime } from '../core/GTime'
import { addresses } from './addresses'
import { GamePlatChannel, GPlatform } from './GPlatform'
import { send } from './Report'

interface ErrorRecord {
  event_type: 'error'
  message: string
  /** Address of the script; empty for errors that were only logged. */
  source: string
  errormsg: string
  platform: string
  uid: number
  sid: number
  nativeversion: string
  clientversion: string
}

const mostWaiting = 10
const longestWait = 10 * GTime.SECOND

/** Uploads errors from players' devices, on the one channel that has a log service. */
export class WebLog {
  private static waiting: ErrorRecord[] = []

  static init() {
    const write = console.error
    console.error = (...values: unknown[]) => {
      // Only `Error` values are recorded: a text logged beside an error is printed but not
      // uploaded.
      for (const value of values) if (value instanceof Error) WebLog.track(recordOf(value, ''))
      write.apply(console, values)
    }
    addEventListener('error', ({ error, filename }) => {
      if (error instanceof Error) WebLog.track(recordOf(error, filename))
    })
    // Errors in async functions.
    addEventListener('unhandledrejection', ({ reason }) => {
      if (reason instanceof Error) WebLog.track(recordOf(reason, ''))
    })
  }

  static track(record: ErrorRecord) {
    if (GPlatform.operation_plat !== GamePlatChannel.GOOGLE) return
    WebLog.waiting.push(record)
    // Only the first record starts the timer, so later ones don't delay it: records at seconds 0
    // and 9 leave together at 10.
    if (WebLog.waiting.length >= mostWaiting) WebLog.upload()
    else if (WebLog.waiting.length === 1) GTime.once(longestWait, WebLog, WebLog.upload)
  }

  private static upload() {
    // After an upload by count the timer is still running. Left alone, it would cut short the wait
    // of the next batch or send an empty one.
    GTime.clear(WebLog, WebLog.upload)
    send(addresses.errors, {
      project: 'zarnu-game',
      logstore: 'client-game',
      topic: 'error',
      source: GPlatform.operation_plat,
      tags: { tags: GPlatform.operation_channel },
      logs: WebLog.waiting.splice(0),
    })
  }
}

function recordOf(error: Error, source: string): ErrorRecord {
  // Errors may occur before there is a player.
  const { uid = 0, sid = 0 } = GData.myUserInfoPool ?? {}
  return {
    event_type: 'error',
    message: error.message,
    source,
    errormsg: error.stack ?? '',
    platform: GPlatform.operation_plat,
    uid,
    sid,
    nativeversion: GPlatform.nativeVersionName,
    clientversion: GPlatform.clientVersion,
  }
}
