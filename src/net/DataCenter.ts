import type { Messages, ResponseName } from '../proto'

/**
 * What a feature does with the server's messages, a function a message: update the pool, check the red points,
 * raise the event. `{ RespMails(message) { … } }`
 */
export type HubSlice = { [N in ResponseName]?: (message: Messages[N]) => void }

/** Where the server's messages become state: put together from the slices that the features hand in. */
export class DataCenter {
  static readonly slices: HubSlice[] = []

  /** Before the connection is set up. A message is handled in one place. */
  static add(...slices: HubSlice[]) {
    for (const slice of slices) {
      const twice = Object.keys(slice).find(name => DataCenter.slices.some(other => name in other))
      if (twice) throw new Error(`${twice} is handled by two features`)
      DataCenter.slices.push(slice)
    }
  }
}
