/** Added to the page by the native app that contains the web view, before our code runs. Missing in browsers. */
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

  /** Calls a function of the host by name. Resolves to its answer, or to an empty text without a host. */
  async call(name: string, text = ''): Promise<string> {
    return (await globalThis.hostApp?.call(name, text)) ?? ''
  },
}
