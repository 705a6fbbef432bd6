import { GLog } from './GLog'
import type { ModuleBase } from './ModuleBase'

/**
 * Every event by name, with what it carries: `undefined` for nothing. Whoever raises one adds it here:
 * `declare module '../../core/GEvent' { interface Events { EVENT_MAIL_INFO: RespMails } }`
 */
export interface Events {
  /** Raised by whatever finishes a step of the start-up, exactly once. */
  CORE_INIT_STEP_COMPLETE: undefined
  /** For steps that take their time. */
  CORE_INIT_STEP_PROGRESS: undefined
  /** The client is ready for its first scene. */
  CORE_INIT_COMPLETE: undefined

  /** A module has finished its initialisation. */
  INIT_OVER: ModuleBase
  /** Carries the module's name. */
  MODULE_LOAD_FAILED: string
  /** Files of this version are gone, and a newer one is there. */
  VERSION_REPLACED: undefined
  MODULE_CALL_DONE: { moduleName: string; funName?: string; args: unknown[] }

  /** The events of panels carry the panel's name. */
  UI_BEFORE_OPEN: string
  UI_OPEN: string
  /** It is the top one of its layer again. */
  UI_REOPEN: string
  UI_CLOSE: string

  /** A scene's main panel stands. */
  SCENE_READY: undefined
  /** The cloud covers the screen: the scene may change. */
  EVENT_LOADING_ANIM_END: undefined

  // Nothing raises these yet.
  MODULE_OPEN: undefined
  MODULE_CLOSE: undefined
  EVENT_LOADING_MAP_ANIM_END: undefined
  KEYBOARD_DOWN: undefined
  STAGE_RESIZE: undefined
}

export type EventName = keyof Events
export type EventData<Name extends EventName> = Events[Name]
type Carried<Data> = undefined extends Data ? [data?: Data] : [data: Data]

type Callback<Name extends EventName> = (name: Name, data: EventData<Name>) => void

interface Listener {
  context: unknown
  callback: (name: string, data?: unknown) => void
  /** Whether it draws what the player sees. */
  isScreen: boolean
  /** What it hears waits. */
  isHeld?: boolean
}

const panelEvents = new Set(['UI_BEFORE_OPEN', 'UI_OPEN', 'UI_CLOSE', 'UI_REOPEN'])
/** Raised for every message of the socket: a line for each would drown the others. */
const silentEvent = 'EVENT_RECEIVE_DATA'

/** The one event bus. A listener is a context and a callback; it gets the event's name and its data, if any. */
export class GEvent {
  private static readonly listeners = new Map<string, Listener[]>()
  private static held: [event: string, listener: Listener, data: unknown][] = []

  /** The same context and callback for the same event are one listener, however often they are added. */
  static on<Name extends EventName>(
    event: Name,
    context: unknown,
    callback: Callback<Name>,
    isScreen = false,
  ) {
    const list = GEvent.listeners.get(event) ?? []
    if (find(list, context, callback) >= 0) return
    const listener = { context, callback: callback as unknown as Listener['callback'], isScreen }
    GEvent.listeners.set(event, [...list, listener])
  }

  static off<Name extends EventName>(event: Name, context: unknown, callback: Callback<Name>) {
    const list = GEvent.listeners.get(event) ?? []
    const at = find(list, context, callback)
    if (at >= 0) GEvent.listeners.set(event, list.toSpliced(at, 1))
  }

  static removeAll(event: EventName) {
    GEvent.listeners.delete(event)
  }

  /**
   * Calls everybody who listened when the event was raised, in the order in which they came, before it returns.
   * A listener that fails stops no other.
   */
  static dispatch<Name extends EventName>(event: Name, ...[data]: Carried<EventData<Name>>) {
    if (panelEvents.has(event)) GLog.logD(`通知消息:[${event}]|${data}`)
    else if (event !== silentEvent) GLog.logD(`通知消息:[${event}]`)
    for (const listener of GEvent.listeners.get(event) ?? [])
      if (listener.isHeld) GEvent.held.push([event, listener, data])
      else tell(event, listener, data)
  }

  /** The screens that are there now stay as they are until `releaseScreens`. Those that open later go on. */
  static holdScreens() {
    for (const listener of [...GEvent.listeners.values()].flat()) listener.isHeld = listener.isScreen
  }

  /** They hear all that they have missed. */
  static releaseScreens() {
    for (const listener of [...GEvent.listeners.values()].flat()) listener.isHeld = false
    for (const [event, listener, data] of GEvent.held.splice(0))
      if (GEvent.listeners.get(event)?.includes(listener)) tell(event, listener, data)
  }
}

function tell(event: string, { context, callback }: Listener, data: unknown) {
  try {
    if (data !== undefined && data !== null) callback.call(context, event, data)
    else callback.call(context, event)
  } catch (error) {
    GLog.logSys(`事件处理出错:${event}`, error)
  }
}

const find = (list: Listener[], context: unknown, callback: unknown) =>
  list.findIndex(listener => listener.context === context && listener.callback === callback)
