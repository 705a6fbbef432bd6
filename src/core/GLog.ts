import { dumpText, plainText } from './dumpText'

/** The cache that debug accounts can read, copy and empty holds this many texts. */
const cachedTexts = 1001

/** Every text that the client logs passes here. The login screen turns logging off for ordinary players. */
export class GLog {
  /** Stands before every text but those of the socket and the SDK. */
  static LOG_FORMAT = ''
  static LOG_ENABLE = true
  /** Second switch of the socket's texts; the socket also asks it whether to dump its messages. */
  static LOG_NET = true
  static LOG_NET_MSG = '========>网络日志:'
  static LOG_SDK = true
  static LOG_SDK_MSG = '========>SDK日志:'
  static logCache: string[] = []
  /** A host whose console nobody can read sets this and takes the texts itself. */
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

  /** Written whatever the switches say, to the console on every host. A caught error goes along as a value. */
  static logSys(text: string, ...values: unknown[]) {
    console.error(text, ...values)
  }

  /** Writes a value with its members, down to a depth. Session secrets in it are masked. */
  static dump(value: unknown, name = '', depth = 3) {
    if (!GLog.LOG_ENABLE) return
    const text = dumpText(value, name, depth)
    GLog.addLogCache(text)
    GLog.write('info', text)
  }

  /** As dumps write it: a text stands in quotes. */
  static readonly dump_value_ = plainText

  static logItem(item: { itemclazz: number; itemid: number; count: number }) {
    GLog.logD(`item ${item.itemclazz} ${item.itemid} ${item.count}`)
  }

  /** Counts how often a place is passed. */
  static count(key: string, print = true) {
    const count = (GLog.countHash.get(key) ?? 0) + 1
    GLog.countHash.set(key, count)
    if (print) console.info(`${key}${count}`)
  }

  /** Where the operation was called that asks this. */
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

/** What went wrong, and where, for readers of texts alone. */
function reasonOf(values: unknown[]) {
  const errors = values.filter(value => value instanceof Error)
  return errors.map(error => `\n${error.stack ?? error.message}`).join('')
}
