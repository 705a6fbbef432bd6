import { dumpText, plainText } from './dumpText'

/** Number of texts in the cache, which debug accounts can read, copy and clear. */
const cachedTexts = 1001

/** The client's log. The login screen turns it off for ordinary players. */
export class GLog {
  /** Prefix of all texts except those of the socket and the SDK. */
  static LOG_FORMAT = ''
  static LOG_ENABLE = true
  /** Switch for the socket's log, on top of `LOG_ENABLE`. The socket also checks it before it dumps messages. */
  static LOG_NET = true
  static LOG_NET_MSG = '========>网络日志:'
  static LOG_SDK = true
  static LOG_SDK_MSG = '========>SDK日志:'
  static logCache: string[] = []
  /** Set where nobody can read the console, to forward texts to the host. */
  static toHost?: (text: string) => void
  static readonly countHash = new Map<string, number>()

  static logD(text: string, ...values: unknown[]) {
    if (!GLog.LOG_ENABLE) return
    GLog.addLogCache(text)
    GLog.write('log', GLog.LOG_FORMAT + text, values)
  }

  static logW(text: string, ...values: unknown[]) {
    if (!GLog.LOG_ENABLE) return
    GLog.addLogCache(text)
    GLog.write('warn', GLog.LOG_FORMAT + text, [...values, `\n${GLog.getCallFuncLine()}`])
  }

  static logE(text: string, ...values: unknown[]) {
    if (!GLog.LOG_ENABLE) return
    GLog.addLogCache(text + reasonOf(values))
    GLog.write('error', GLog.LOG_FORMAT + text, [...values, `\n${GLog.getCallFuncLine()}`])
  }

  static logTrace(text: string, ...values: unknown[]) {
    if (!GLog.LOG_ENABLE) return
    GLog.addLogCache(text)
    GLog.write('trace', GLog.LOG_FORMAT + text, [...values, `\n${GLog.getCallFuncLine()}`])
  }

  static logNet(text: string) {
    if (!GLog.LOG_ENABLE || !GLog.LOG_NET) return
    GLog.addLogCache(text)
    GLog.write('log', GLog.LOG_NET_MSG + text)
  }

  static logSDK(text: string, ...values: unknown[]) {
    if (!GLog.LOG_SDK) return
    GLog.addLogCache(text)
    GLog.write('log', GLog.LOG_SDK_MSG + text, values)
  }

  /** Written whatever the switches say. */
  static logFramework(text: string) {
    GLog.write('warn', GLog.LOG_FORMAT + text)
  }

  /** Written to the console on every host, whatever the switches say. Pass a caught error as a value. */
  static logSys(text: string, ...values: unknown[]) {
    console.error(text, ...values)
  }

  /** Logs a value with its members down to a depth. Session secrets are masked. */
  static dump(value: unknown, name = '', depth = 3) {
    if (!GLog.LOG_ENABLE) return
    const text = dumpText(value, name, depth)
    GLog.addLogCache(text)
    GLog.write('info', text)
  }

  /** Formats a value as dumps do, with quotes around texts. */
  static readonly dump_value_ = plainText

  static logItem(item: { itemclazz: number; itemid: number; count: number }) {
    GLog.logD(`item ${item.itemclazz} ${item.itemid} ${item.count}`)
  }

  /** Counts the calls for a key. */
  static count(key: string, print = true) {
    const count = (GLog.countHash.get(key) ?? 0) + 1
    GLog.countHash.set(key, count)
    if (print) console.info(`${key}${count}`)
  }

  /** The line from which the caller of this function was called. */
  static getCallFuncLine() {
    return new Error().stack?.split('\n')[3]?.trim() ?? ''
  }

  static addLogCache(text: string) {
    if (GLog.logCache.length >= cachedTexts) GLog.logCache.shift()
    GLog.logCache.push(text)
  }

  static clearLogCache() {
    GLog.logCache = []
  }

  private static write(
    kind: 'log' | 'info' | 'warn' | 'error' | 'trace',
    text: string,
    values: unknown[] = [],
  ) {
    if (GLog.toHost) GLog.toHost(text + reasonOf(values))
    else console[kind](text, ...values)
  }
}

/** Message and stack of the errors among the values, for logs that hold text only. */
function reasonOf(values: unknown[]) {
  const errors = values.filter(value => value instanceof Error)
  return errors.map(error => `\n${error.stack ?? error.message}`).join('')
}
