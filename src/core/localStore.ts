import { GLog } from './GLog'

/** Local storage. The client works without it where it is blocked or full. */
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
