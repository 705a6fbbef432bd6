import type { Duplex } from 'node:stream'
import type { WebSocket } from 'ws'
import {
  decode,
  encode,
  type MessageName,
  type Messages,
  type RequestName,
  requestNames,
  responseNames,
} from '../src/proto'
import {
  decodeIndexAck,
  decodePackages,
  decodeRouted,
  encodePackage,
  encodeRouted,
  type Package,
  PackageType,
  RouteType,
} from '../src/proto/frames'
import type { Line, Player } from './player'
import { ErrorCode, Refusal, refuse } from './refusal'
import { isSystemFailure } from './systemFailure'
import type { Tickets } from './tickets'
import { KickCode, LoginCode, ReconnectCode, type World } from './world'

const routes = [...requestNames, ...responseNames]
const codes = Object.fromEntries(routes.map((name, index) => [name, index + 1]))

/** Pause after each package of a client, in milliseconds, so that no client occupies the server alone. */
const turn = 5
/** How many packages of a client may wait, as they take memory. No real client sends so many at once. */
const mostPackages = 1000
/** How many bytes may wait for a client that doesn't read. */
const mostWaiting = 2 ** 20
const longestAccount = 64
/** Forbidden in account names, as a file lists them line by line. */
const control = /\p{Cc}/u

/** A client's socket: frames, handshake, heartbeat, and which requests are allowed before and after the login. */
export class Connection implements Line {
  private player?: Player
  private ready = false
  /** When the client last sent something, and when it last received something. */
  private heard = Date.now()
  private taken = Date.now()
  private readonly waiting: Package[] = []
  private isBusy = false
  private readonly beat: NodeJS.Timeout

  constructor(
    private readonly socket: WebSocket,
    /** The network stream below the WebSocket. */
    private readonly stream: Duplex,
    /** The streams over which nobody plays, which are closed first. */
    private readonly guests: Set<Duplex>,
    private readonly world: World,
    private readonly tickets: Tickets,
    /** In seconds. */
    private readonly heartbeat: number,
    /** Counts a new hero from this address. Returns false if there are too many. */
    private readonly mayBegin: () => boolean,
    readonly platform: string,
  ) {
    this.beat = setInterval(() => this.checkAlive(), heartbeat * 1000)
    socket.on('message', data => this.receive(data as Buffer))
    socket.on('close', () => this.closed())
    // A `close` event follows, which does the cleanup.
    socket.on('error', () => {})
  }

  send(name: MessageName, index: number, body: Uint8Array) {
    const message = encodeRouted({ type: RouteType.push, route: codes[name]!, index, body })
    this.write(encodePackage(PackageType.data, message))
  }

  close() {
    this.player = undefined
    // Stays open until the client has closed its side, too.
    if (!this.stream.destroyed) this.guests.add(this.stream)
    this.end()
  }

  /** Closes the socket, and drops the client's packages that haven't been handled yet. */
  private end(code?: number) {
    this.waiting.length = 0
    this.socket.close(code)
  }

  private write(bytes: Uint8Array) {
    if (this.socket.bufferedAmount > mostWaiting) return this.socket.terminate()
    // Sends all messages of an answer together.
    if (!this.stream.writableCorked) {
      this.stream.cork()
      process.nextTick(() => this.stream.uncork())
    }
    this.socket.send(bytes, this.hasTaken)
  }

  private readonly hasTaken = () => {
    this.taken = Date.now()
  }

  private checkAlive() {
    const last = Math.min(this.heard, this.taken)
    if (Date.now() - last > this.heartbeat * 3000) this.socket.terminate()
    else if (this.ready) this.write(encodePackage(PackageType.heartbeat))
  }

  private receive(data: Buffer) {
    if (this.socket.readyState !== this.socket.OPEN) return
    this.heard = Date.now()
    this.orEnd(() => this.waiting.push(...decodePackages(data)))
    if (this.waiting.length > mostPackages) this.end(1008)
    if (!this.isBusy) this.handleNext()
    // Reads no more until the waiting packages are handled, which slows down a client that sends too fast.
    if (this.waiting.length) this.socket.pause()
  }

  private handleNext() {
    const next = this.waiting.shift()
    this.isBusy = next !== undefined
    if (next) {
      this.orEnd(() => this.handle(next))
      setTimeout(() => this.handleNext(), turn)
    } else if (this.socket.readyState !== this.socket.CLOSED) this.socket.resume()
    else if (this.player) this.world.leave(this.player)
  }

  private closed() {
    clearInterval(this.beat)
    if (!this.isBusy) this.handleNext()
  }

  /** Closes the connection after an invalid frame, as the data behind it can't be trusted either. */
  private orEnd(read: () => void) {
    try {
      read()
    } catch {
      this.end(1002)
    }
  }

  private handle({ type, body }: Package) {
    if (type === PackageType.handshake) {
      const reply = { code: 200, sys: { heartbeat: this.heartbeat, dict: codes } }
      this.write(encodePackage(PackageType.handshake, new TextEncoder().encode(JSON.stringify(reply))))
    } else if (type === PackageType.handshakeAck) {
      this.ready = true
    } else if (type === PackageType.heartbeat) {
      const index = decodeIndexAck(body)
      if (index !== undefined && this.player) this.world.acknowledge(this.player, index)
    } else if (type === PackageType.data && body && this.ready) {
      const { route, body: message } = decodeRouted(body, 'client')
      this.answer(typeof route === 'number' ? routes[route - 1] : undefined, message)
    }
  }

  private answer(name: MessageName | undefined, body: Uint8Array) {
    try {
      if (!isRequest(name)) refuse('No such request')
      this.serve(name, read(name, body))
    } catch (error) {
      this.fail(name ?? '', error)
    }
  }

  private serve<N extends RequestName>(name: N, message: Messages[N]) {
    const { player, world } = this
    if (name === 'ReqLogin') this.login(message as Messages['ReqLogin'])
    else if (name === 'ReqReconnect') {
      if (player) refuse('Already logged in')
      this.begin(world.reconnect(this, message as Messages['ReqReconnect']))
      // Tells the client that the missed messages have all arrived.
      this.write(encodePackage(PackageType.heartbeat))
    } else if (!player) refuse('Not logged in')
    else if (name === 'ReqLoginout') world.kick(player.uid, KickCode.loggedOut)
    else {
      const rule = world.requests[name]
      if (!rule) refuse('No feature handles this request')
      player.answer(name, () => rule(player, message))
    }
  }

  private login(login: Messages['ReqLogin']) {
    if (this.player) refuse('Already logged in')
    const { account, token, sid } = login
    if (!account || account.length > longestAccount || control.test(account)) refuse('Invalid account name')
    if (!this.tickets.redeem(token, sid)) refuse('Wrong token')
    if (!this.world.realms.has(sid)) refuse('Unknown server')
    this.begin(this.world.login(this, login, this.mayBegin))
  }

  private begin(player?: Player) {
    this.player = player
    if (player) this.guests.delete(this.stream)
  }

  private fail(route: string, error: unknown) {
    if (this.player) return this.player.answerError(route, error)
    const refusal = error instanceof Refusal ? error : undefined
    if (!refusal) console.error(route, error)
    // After these two requests, the client waits for their own answers only, not for `RespErr`.
    if (route === 'ReqLogin') {
      const code = refusal ? LoginCode.wrongToken : LoginCode.fault
      this.send('RespLogin', 1, encode('RespLogin', { code }))
    } else if (route === 'ReqReconnect') {
      // After a refusal, the client would give up the session. After a lost line, it tries again.
      if (isSystemFailure(error)) return this.end()
      this.send('RespReconnect', 1, encode('RespReconnect', { code: ReconnectCode.refused }))
    } else {
      const code = refusal?.code ?? ErrorCode.fault
      this.send('RespErr', 1, encode('RespErr', { code, route, info: refusal?.message ?? 'Server error' }))
    }
  }
}

const isRequest = (name?: MessageName): name is RequestName => name?.startsWith('Req') ?? false

function read<N extends RequestName>(name: N, body: Uint8Array): Messages[N] {
  try {
    return decode(name, body)
  } catch {
    refuse("The request can't be decoded")
  }
}
