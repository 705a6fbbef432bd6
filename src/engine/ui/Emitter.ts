import type { Component } from './Component'

export interface UIEvent<Data = unknown> {
  readonly type: EventType
  /** The object whose listener runs. */
  readonly sender: Emitter
  /** The innermost component under the pointer; none for events without a pointer. */
  readonly target?: Component
  /** Position of the pointer, in design pixels of the stage. */
  readonly x: number
  readonly y: number
  /** The tapped row for `item`, the address for `link`, the key for `key`. */
  readonly data: Data
  /** Stops the event from reaching ancestors. */
  stop(): void
}

export type EventType =
  | 'tap'
  | 'down'
  | 'move'
  | 'up'
  | 'over'
  | 'out'
  /** A drag of a `draggable` component begins. It follows the pointer from here on. */
  | 'dragstart'
  | 'dragmove'
  | 'dragend'
  /** A controller has a new page, or the player has changed a toggle, combo box or input. */
  | 'change'
  /** The player has tapped the entry of a combo box that is already chosen. */
  | 'reselect'
  | 'input'
  | 'submit'
  | 'item'
  | 'link'
  /** A key, anywhere on the page. Listen on the stage. */
  | 'key'
  /** The size has changed. Also raised once when a listener is added. */
  | 'size'
  /** Code has moved it. */
  | 'place'

export type Listener = (event: UIEvent) => void

interface Entry {
  callback: Listener
  context: unknown
}

/** Listeners are a set: adding the same callback and context for a type twice has no effect. */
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

  /** Lets a component subscribe to the page's own event only once somebody listens. */
  protected onFirstListener(_type: EventType) {}
}
