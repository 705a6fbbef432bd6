/**
 * The app around the web view. It puts an object `hostApp` on the page before our code runs, and calls
 * `fromHost(name, text)` when it has something to say. A browser has neither.
 */
interface HostApp {
  call(name: string, text: string): string | undefined | Promise<string | undefined>
}

declare global {
  var hostApp: HostApp | undefined
  var fromHost: ((name: string, text?: string) => void) | undefined
}

type Receiver = (text: string) => void

const receivers = new Map<string, Receiver>()

export const host = {
  get present() {
    return !!globalThis.hostApp
  },

  /** Asks the host to do something by name. Its answer is a text, empty without a host. */
  async call(name: string, text = ''): Promise<string> {
    return (await globalThis.hostApp?.call(name, text)) ?? ''
  },

  /** Receives what the host says under a name; a second receiver takes the place of the first. */
  on(name: string, receiver: Receiver) {
    receivers.set(name, receiver)
    globalThis.fromHost = (name, text = '') => receivers.get(name)?.(text)
  },
}
