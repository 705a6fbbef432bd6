import { GLog } from './GLog'

interface Listener {
  context: unknown
  callback: (name: string, data?: unknown) => void
}

const panelEvents = new Set(['UI_BEFORE_OPEN', 'UI_OPEN', 'UI_CLOSE', 'UI_REOPEN'])
/** Raised for every message of the socket: a line for each would drown the others. */
const silentEvent = 'EVENT_RECEIVE_DATA'

/** The one event bus. A listener is a context and a callback; it gets the event's name and its data, if any. */
export class GEvent {
  /** A scene's main panel stands. */
  static readonly SCENE_READY = 'SCENE_READY'
  static readonly KEYBOARD_DOWN = 'KEYBOARD_DOWN'
  private static readonly listeners = new Map<string, Listener[]>()

  /** The same context and callback for the same event are one listener, however often they are added. */
  static on<Data = unknown>(event: string, context: unknown, callback: (name: string, data: Data) => void) {
    const list = GEvent.listeners.get(event) ?? []
    if (find(list, context, callback) >= 0) return
    GEvent.listeners.set(event, [...list, { context, callback: callback as Listener['callback'] }])
  }

  static off<Data = unknown>(event: string, context: unknown, callback: (name: string, data: Data) => void) {
    const list = GEvent.listeners.get(event) ?? []
    const at = find(list, context, callback)
    if (at >= 0) GEvent.listeners.set(event, list.toSpliced(at, 1))
  }

  static removeAll(event: string) {
    GEvent.listeners.delete(event)
  }

  /**
   * Calls everybody who listened when the event was raised, in the order in which they came, before it returns.
   * A listener that fails stops no other.
   */
  static dispatch(event: string, data?: unknown) {
    if (panelEvents.has(event)) GLog.logD(`通知消息:[${event}]|${data}`)
    else if (event !== silentEvent) GLog.logD(`通知消息:[${event}]`)
    const hasData = data !== undefined && data !== null
    for (const { context, callback } of GEvent.listeners.get(event) ?? []) {
      try {
        if (hasData) callback.call(context, event, data)
        else callback.call(context, event)
      } catch (error) {
        GLog.logSys(`事件处理出错:${event}`, error)
      }
    }
  }
}

const find = (list: Listener[], context: unknown, callback: unknown) =>
  list.findIndex(listener => listener.context === context && listener.callback === callback)
