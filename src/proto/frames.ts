/*
 * The frame format. A WebSocket message holds one or more packages, back to back:
 *   type (1 byte), length of the body (3 bytes), body
 * The body of a data package is one routed message:
 *   flag (1), id (1 to 5, requests and responses only), route (code 2, or length 1 and name; not in responses),
 *   index (4, only in messages from the server), body
 * Numbers are big-endian, except the index in an acknowledgement.
 */

export const PackageType = { handshake: 1, handshakeAck: 2, heartbeat: 3, data: 4, kick: 5 } as const
export const RouteType = { request: 0, notify: 1, response: 2, push: 3 } as const

const maxIdBytes = 5

export interface Package {
  type: number
  body?: Uint8Array
}

export interface RoutedMessage {
  type: number
  /** Only requests and responses have one; otherwise 0. */
  id?: number
  /** A code of the handshake's dictionary, or a name. Responses have none. */
  route?: number | string
  /** Sequence number of the server's messages. The client sends none. */
  index?: number
  body: Uint8Array
}

export function encodePackage(type: number, body?: Uint8Array): Uint8Array<ArrayBuffer> {
  const length = body?.length ?? 0
  if (length > 0xffffff) throw new RangeError(`A package cannot hold ${length} bytes`)
  const bytes = new Uint8Array(4 + length)
  bytes.set([type, length >> 16, length >> 8, length])
  if (body) bytes.set(body, 4)
  return bytes
}

/** Throws when the last package is incomplete. */
export function decodePackages(bytes: Uint8Array): Package[] {
  const packages: Package[] = []
  let at = 0
  while (at < bytes.length) {
    const length = (bytes[at + 1]! << 16) | (bytes[at + 2]! << 8) | bytes[at + 3]!
    const end = at + 4 + length
    if (end > bytes.length) throw new RangeError('A package is cut short')
    packages.push(length ? { type: bytes[at]!, body: bytes.subarray(at + 4, end) } : { type: bytes[at]! })
    at = end
  }
  return packages
}

const hasId = (type: number) => type === RouteType.request || type === RouteType.response
const hasRoute = (type: number) =>
  type === RouteType.request || type === RouteType.notify || type === RouteType.push

export function encodeRouted({ type, id = 0, route, index, body }: RoutedMessage): Uint8Array<ArrayBuffer> {
  const named = typeof route === 'string'
  const head = [(type << 1) | (named ? 0 : 1)]
  if (hasId(type)) {
    let rest = id
    for (; rest >= 128; rest = Math.floor(rest / 128)) head.push((rest % 128) | 128)
    head.push(rest)
  }
  if (hasRoute(type)) {
    if (named) {
      const name = new TextEncoder().encode(route)
      if (name.length > 0xff) throw new RangeError(`The route ${route} is too long`)
      head.push(name.length, ...name)
    } else {
      if (route === undefined || route > 0xffff) throw new RangeError(`No route code: ${route}`)
      head.push(route >> 8, route & 0xff)
    }
  }
  if (index !== undefined) head.push(index >>> 24, (index >> 16) & 0xff, (index >> 8) & 0xff, index & 0xff)
  const bytes = new Uint8Array(head.length + body.length)
  bytes.set(head)
  bytes.set(body, head.length)
  return bytes
}

/** `from` tells whether a sequence index precedes the body. Throws on an incomplete message. */
export function decodeRouted(bytes: Uint8Array, from: 'client' | 'server'): RoutedMessage {
  let at = 0
  const next = () => {
    if (at >= bytes.length) throw new RangeError('A message is cut short')
    return bytes[at++]!
  }
  const flag = next()
  const type = (flag >> 1) & 7
  const message: RoutedMessage = { type, id: 0, body: bytes }
  if (hasId(type)) {
    let byte = 128
    for (let count = 0; byte >= 128; count++) {
      if (count === maxIdBytes) throw new RangeError('A message id is too long')
      byte = next()
      message.id! += (byte & 127) * 128 ** count
    }
  }
  if (hasRoute(type)) {
    if (flag & 1) message.route = (next() << 8) | next()
    else {
      const length = next()
      if (at + length > bytes.length) throw new RangeError('A route name is cut short')
      message.route = new TextDecoder().decode(bytes.subarray(at, at + length))
      at += length
    }
  }
  if (from === 'server') message.index = (next() << 24) | (next() << 16) | (next() << 8) | next()
  message.body = bytes.subarray(at)
  return message
}

/** Acknowledges the last server message that was handled. */
export function encodeIndexAck(index: number): Uint8Array<ArrayBuffer> {
  return encodePackage(PackageType.heartbeat, Uint8Array.of(index, index >> 8, index >> 16, index >> 24))
}

/** The index that a client's heartbeat acknowledges; undefined for a plain heartbeat. */
export function decodeIndexAck(body?: Uint8Array): number | undefined {
  if (body?.length !== 4) return undefined
  return body[0]! | (body[1]! << 8) | (body[2]! << 16) | (body[3]! << 24)
}
