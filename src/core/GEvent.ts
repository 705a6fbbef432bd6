import { GLog } from './GLog'
import type { ModuleBase } from './ModuleBase'

/**
 * All events with their data; `undefined` means none. The feature that raises an event declares it here:
 * `declare module '../../core/GEvent' { interface Events { EVENT_MAIL_INFO: RespMails } }`
 */
export interface Events {
  /** Raised exactly once at the end of each start-up step. */
  CORE_INIT_STEP_COMPLETE: undefined
  /** Raised by long start-up steps. */
  CORE_INIT_STEP_PROGRESS: undefined
  /** The client is ready for its first scene. */
  CORE_INIT_COMPLETE: undefined

  /** A module has finished its initialisation. */
  INIT_OVER: ModuleBase
  /** The module's name. */
  MODULE_LOAD_FAILED: string
  /** Files of this version are gone, as a newer one has been published. */
  VERSION_REPLACED: undefined
  MODULE_CALL_DONE: { moduleName: string; funName?: string; args: unknown[] }

  /** Panel events carry the panel's name. */
  UI_BEFORE_OPEN: string
  UI_OPEN: string
  /** The panel is the top one of its layer again. */
  UI_REOPEN: string
  UI_CLOSE: string

  /** The main panel of a scene has been filled. */
  SCENE_READY: undefined
  /** The cloud covers the screen, so the scene may change. */
  EVENT_LOADING_ANIM_END: undefined

  // Not raised yet.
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
  /** Whether the listener redraws a screen. */
  isScreen: boolean
  /** Its events are queued. */
  isHeld?: boolean
}

const panelEvents = new Set(['UI_BEFORE_OPEN', 'UI_OPEN', 'UI_CLOSE', 'UI_REOPEN'])
/** Raised for every socket message. Logging it would drown everything else. */
const silentEvent = 'EVENT_RECEIVE_DATA'

/** The event bus. A listener is a context and a callback, which receives the event's name and data. */
export class GEvent {
  private static readonly listeners = new Map<string, Listener[]>()
  private static held: [event: string, listener: Listener, data: unknown][] = []

  /** Adding the same context and callback for an event twice has no effect. */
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

  /** Synchronously calls the listeners in the order in which they were added. A listener that throws stops no other. */
  static dispatch<Name extends EventName>(event: Name, ...[data]: Carried<EventData<Name>>) {
    if (panelEvents.has(event)) GLog.logD(`通知消息:[${event}]|${data}`)
    else if (event !== silentEvent) GLog.logD(`通知消息:[${event}]`)
    for (const listener of GEvent.listeners.get(event) ?? [])
      if (listener.isHeld) GEvent.held.push([event, listener, data])
      else tell(event, listener, data)
  }

  /**
   * Queues events for the screens that are open now, until `releaseScreens`. Screens that open later get theirs at
   * once.
   */
  static holdScreens() {
    for (const listener of [...GEvent.listeners.values()].flat()) listener.isHeld = listener.isScreen
  }

  /** Delivers the queued events. */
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
