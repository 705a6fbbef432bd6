import { GLog } from './GLog'

/** Texts that the browser refuses, as storage is blocked or full. They are kept until the page closes. */
const refused = new Map<string, string>()

export const localStore = {
  get: (key: string) => refused.get(key) ?? attempt(() => localStorage.getItem(key)),
  set(key: string, value: string) {
    refused.set(key, value)
    attempt(() => {
      localStorage.setItem(key, value)
      refused.delete(key)
    })
  },
  clear() {
    refused.clear()
    attempt(() => localStorage.clear())
  },
}

function attempt<T>(use: () => T): T | undefined {
  try {
    return use()
  } catch (error) {
    GLog.logW('本地存储不可用', error)
  }
}
