/*
 * Lets a test play the game server. A `FakeSocket` adds itself to `all`, stores what the client
 * sends, and calls the client's listeners when the test opens, answers or ends the connection.
 * `shake`, `message` and `requests` share one dictionary of route numbers, so both ends agree on
 * them. `pass` moves the time.
 */
import { vi } from 'vitest'
import { clock } from '../engine/clock'
import { type Draft, decode, encode, type MessageName, type Messages } from '../proto'
import {
  decodeIndexAck,
  decodePackages,
  decodeRouted,
  encodePackage,
  encodeRouted,
  PackageType,
  RouteType,
} from '../proto/frames'

/**
 * The position gives the route number, counted from 1: 'RespCoin' is 5. A message that a test
 * sends or reads has to be listed here.
 */
const routes: MessageName[] = [
  'ReqGmCmd',
  'ReqReconnect',
  'RespGmCmd',
  'RespErr',
  'RespCoin',
  'RespMails',
  'ReqLogin',
]
const dict = Object.fromEntries(routes.map((name, index) => [name, index + 1]))

/** A socket whose other end is the test. */
export class FakeSocket {
  static readonly OPEN = 1
  static all: FakeSocket[] = []
  static get last() {
    return FakeSocket.all.at(-1)!
  }

  readyState = 0
  sent: Uint8Array[] = []
  onopen?: () => void
  onmessage?: (event: { data: ArrayBuffer }) => void
  onclose?: (report: object) => void
  onerror?: (report: object) => void

  constructor(readonly address: string) {
    FakeSocket.all.push(this)
  }

  send(bytes: Uint8Array) {
    this.sent.push(bytes)
  }

  /**
   * Only starts closing. `onclose` waits for `end`, so a test can look at the time between.
   */
  close() {
    this.readyState = 2
  }

  // --- the server's end

  open() {
    this.readyState = 1
    this.onopen?.()
  }

  /** Reports the end of the connection, whichever side has closed it. */
  end() {
    this.readyState = 3
    this.onclose?.({ code: 1006, reason: 'gone' })
  }

  receive(...packages: Uint8Array[]) {
    // Puts all packages into one event, as when several arrive together.
    this.onmessage?.({ data: Uint8Array.from(packages.flatMap(bytes => [...bytes])).buffer })
  }

  shake(reply: object = { code: 200, sys: { heartbeat: 10, dict } }) {
    this.receive(encodePackage(PackageType.handshake, new TextEncoder().encode(JSON.stringify(reply))))
  }

  accept() {
    this.open()
    this.shake()
    // Drops what the client sent during the handshake, so `requests` starts with what follows.
    this.sent = []
  }

  get acknowledged() {
    const beats = this.sent.flatMap(decodePackages).filter(({ type }) => type === PackageType.heartbeat)
    return beats.map(({ body }) => decodeIndexAck(body))
  }

  get requests() {
    const data = this.sent.flatMap(decodePackages).filter(({ type }) => type === PackageType.data)
    return data.map(({ body }) => {
      const { route, body: message } = decodeRouted(body!, 'client')
      // Undoes the counting from 1: route 5 is `routes[4]`.
      const name = routes[(route as number) - 1]!
      return [name, { ...decode(name, message) }]
    })
  }
}

export function message<N extends MessageName>(name: N, index = 1, fields = {} as Draft<Messages[N]>) {
  const body = encode(name, fields)
  return encodePackage(
    PackageType.data,
    encodeRouted({ type: RouteType.push, route: dict[name]!, index, body }),
  )
}

/** Advances host timers and the game's own, in small steps as on a device that is awake. */
export function pass(milliseconds: number) {
  // 250 ms pass as 100, 100 and 50. In each step the host's timers run before the game's clock.
  const step = 100
  for (let left = milliseconds; left > 0; left -= step) {
    vi.advanceTimersByTime(Math.min(left, step))
    clock.advance(Math.min(left, step))
  }
}
