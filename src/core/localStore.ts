import { GLog } from './GLog'

/** The device's storage. Where it is blocked or full, the client goes on without it. */
export const localStore = {
  get: (key: string) => attempt(() => localStorage.getItem(key)),
  set: (key: string, value: string) => attempt(() => localStorage.setItem(key, value)),
  clear: () => attempt(() => localStorage.clear()),
}

function attempt<T>(use: () => T): T | undefined {
  try {
    return use()
  } catch (error) {
    GLog.logW('本地存储不可用', error)
  }
}
