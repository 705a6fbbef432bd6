import type { Messages } from '#gen/proto'
import { decodeMessage, encodeMessage, names } from './codec'

export type { Messages }
export type MessageName = keyof Messages
export type RequestName = Extract<MessageName, `Req${string}`>
export type ResponseName = Extract<MessageName, `Resp${string}`>

/** What can be filled in of a message: every field may be left out, also in the messages inside. */
export type Draft<T> = T extends (infer Item)[]
  ? Draft<Item>[]
  : T extends object
    ? { [Field in keyof T]?: Draft<T[Field]> }
    : T

export function encode<N extends MessageName>(name: N, message: Draft<Messages[N]>): Uint8Array {
  return encodeMessage(name, message)
}

/**
 * Lists are always arrays. An absent number reads 0 and an absent text "", but `Object.hasOwn` tells that they
 * were not sent; spreading the message leaves them out. Throws on malformed bytes.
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
