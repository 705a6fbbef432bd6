import { GEvent } from '../../core/GEvent'

/** What a part of the screen does when it hears of something. */
export type Reactions = Record<string, (name: string, data: never) => void>

export function listen(owner: object, reactions: Reactions) {
  for (const [event, react] of Object.entries(reactions)) GEvent.on(event, owner, react)
}

export function stopListening(owner: object, reactions: Reactions) {
  for (const [event, react] of Object.entries(reactions)) GEvent.off(event, owner, react)
}
