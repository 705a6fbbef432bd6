import { GLog } from '../core/GLog'
import { GServer } from '../core/GServer'
import { keys } from './addresses'
import { GamePlatChannel, GPlatform } from './GPlatform'

/** Sends analytics events, on the one channel that has an analytics service. */
export class Report {
  /** Properties that every event includes. */
  private static common: object = {}

  static init() {
    const { userId, operation_plat, operation_channel } = GPlatform
    Report.common = {
      tmp_money: 0,
      tmp_book: 0,
      tmp_coin: 0,
      tmp_energy: 0,
      clientVersion: '',
      nativeVersion: '',
      media_source: '',
      uid: 0,
      userId: 0,
      account_id: userId,
      platform: operation_plat,
      sdkplat: operation_channel,
    }
  }

  static track(event: string, properties: object = {}) {
    if (GPlatform.operation_plat !== GamePlatChannel.GOOGLE) return
    send(GPlatform.reportUrl, {
      appid: keys.analyticsApp,
      event,
      time: Date.now(),
      properties: { ...Report.common, ...properties },
    })
  }

  /** The player leaves the game. */
  static onExit() {
    Report.track('logout', { duration: GServer.systemPastTime })
  }
}

/** `keepalive`, as the page may be about to close. Nothing waits for the answer. */
export function send(address: string, record: object) {
  if (!address) return
  fetch(address, { method: 'POST', body: JSON.stringify(record), keepalive: true }).catch(() =>
    GLog.logD('上报失败'),
  )
}
