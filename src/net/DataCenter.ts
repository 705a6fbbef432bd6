import type { Messages, ResponseName } from '../proto'

/**
 * A feature's handlers of server messages. Each updates the pool, checks red points and raises an event: `{
 * RespMails(message) { … } }`.
 */
export type HubSlice = { [N in ResponseName]?: (message: Messages[N]) => void }

/** Passes server messages to the handlers of the features. */
export class DataCenter {
  static readonly slices: HubSlice[] = []

  /** Adds handlers, before the connection is set up. Each message has exactly one. */
  static add(...slices: HubSlice[]) {
    for (const slice of slices) {
      const twice = Object.keys(slice).find(name => DataCenter.slices.some(other => name in other))
      if (twice) throw new Error(`Two features handle ${twice}`)
      DataCenter.slices.push(slice)
    }
  }
}
