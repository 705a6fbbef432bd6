/** The app around the web view puts this on the page before our code runs. A browser has none. */
interface HostApp {
  call(name: string, text: string): string | undefined | Promise<string | undefined>
}

declare global {
  var hostApp: HostApp | undefined
}

export const host = {
  get present() {
    return !!globalThis.hostApp
  },

  /** Asks the host to do something by name. Its answer is a text, empty without a host. */
  async call(name: string, text = ''): Promise<string> {
    return (await globalThis.hostApp?.call(name, text)) ?? ''
  },
}
