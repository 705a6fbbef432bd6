import type { Component } from './Component'

export interface UIEvent<Data = unknown> {
  readonly type: EventType
  /** The object whose listener is running. */
  readonly sender: Emitter
  /** The innermost component that was touched; none for events without a pointer. */
  readonly target?: Component
  /** Where the pointer is, in design pixels of the stage. */
  readonly x: number
  readonly y: number
  /** The tapped row, for `item`; the address, for `link`; the pressed key, for `key`. */
  readonly data: Data
  /** Keeps the event from the components around this one. */
  stop(): void
}

export type EventType =
  | 'tap'
  | 'down'
  | 'move'
  | 'up'
  | 'over'
  | 'out'
  /** The pointer began to pull something `draggable`, which follows it from here on. */
  | 'dragstart'
  | 'dragmove'
  | 'dragend'
  /** A controller's new page; a toggle, a combo box or an input that the player changed. */
  | 'change'
  /** The chosen text of a combo box was tapped once more. */
  | 'reselect'
  | 'input'
  | 'submit'
  | 'item'
  | 'link'
  /** A key anywhere on the page: listen on the stage. */
  | 'key'
  /** A new size; also once when the listening begins. */
  | 'size'
  /** Code gave it a new place. */
  | 'place'

export type Listener = (event: UIEvent) => void

interface Entry {
  callback: Listener
  context: unknown
}

/** Listeners are a set: the same callback and context for the same type are one listener. */
export class Emitter {
  name = ''
  #entries?: Map<EventType, Entry[]>

  on(type: EventType, callback: Listener, context?: unknown): this {
    this.#entries ??= new Map()
    const list = this.#entries.get(type)
    if (!list) {
      this.#entries.set(type, [{ callback, context }])
      this.onFirstListener(type)
    } else if (!list.some(entry => entry.callback === callback && entry.context === context)) {
      list.push({ callback, context })
    }
    return this
  }

  off(type: EventType, callback: Listener, context?: unknown): this {
    const list = this.#entries?.get(type)
    const at = list?.findIndex(entry => entry.callback === callback && entry.context === context) ?? -1
    if (at >= 0) list!.splice(at, 1)
    return this
  }

  hears(type: EventType) {
    return !!this.#entries?.get(type)?.length
  }

  emit(type: EventType, details: Partial<Omit<UIEvent, 'type' | 'sender'>> = {}) {
    const list = this.#entries?.get(type)
    if (!list?.length) return
    const event: UIEvent = { x: 0, y: 0, data: undefined, stop() {}, ...details, type, sender: this }
    for (const { callback, context } of [...list]) callback.call(context, event)
  }

  /** Lets a component tie itself to the page's own event only when somebody listens. */
  protected onFirstListener(_type: EventType) {}
}
