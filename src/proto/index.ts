import type { Messages } from '#gen/proto'
import { decodeMessage, encodeMessage, names } from './codec'

export type { Messages }
export type MessageName = keyof Messages
export type RequestName = Extract<MessageName, `Req${string}`>
export type ResponseName = Extract<MessageName, `Resp${string}`>

/** A message to fill in: every field is optional, also in nested messages. */
export type Draft<T> = T extends (infer Item)[]
  ? Draft<Item>[]
  : T extends object
    ? { [Field in keyof T]?: Draft<T[Field]> }
    : T

export function encode<N extends MessageName>(name: N, message: Draft<Messages[N]>): Uint8Array {
  return encodeMessage(name, message)
}

/**
 * Lists are always arrays. A missing number reads as 0 and a missing text as "", but `Object.hasOwn` tells that it was
 * not sent, and spreading the message drops it. Throws on malformed bytes.
 */
export function decode<N extends MessageName>(name: N, bytes: Uint8Array): Messages[N] {
  return decodeMessage(name, bytes) as Messages[N]
}

export const isMessageName = (name?: string): name is MessageName => names.has(name!)

export const requestNames: readonly RequestName[] = [...names].filter(name =>
  name.startsWith('Req'),
) as RequestName[]
export const responseNames: readonly ResponseName[] = [...names].filter(name =>
  name.startsWith('Resp'),
) as ResponseName[]
