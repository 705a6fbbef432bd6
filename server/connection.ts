import type { WebSocket } from 'ws'
import { decode, encode, type MessageName, type Messages, requestNames, responseNames } from '../src/proto'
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
import type { RequestName } from './feature'
import type { Line, Player } from './player'
import { ErrorCode, Refusal, refuse } from './refusal'
import type { Tickets } from './tickets'
import { KickCode, type World } from './world'

const routes = [...requestNames, ...responseNames]
const codes = Object.fromEntries(routes.map((name, index) => [name, index + 1]))

/** Packages that a client may send at once, and each second for good. */
const burst = 1000
const steady = 200
/** Bytes that may wait for a client that does not read. */
const mostWaiting = 8 * 2 ** 20
const longestAccount = 64

/** One client's socket: frames, handshake, heartbeat, and what a client may do before and after its login. */
export class Connection implements Line {
  private player?: Player
  private ready = false
  private heard = Date.now()
  private allowance = burst
  private counted = Date.now()
  private readonly beat: NodeJS.Timeout

  constructor(
    private readonly socket: WebSocket,
    private readonly world: World,
    private readonly tickets: Tickets,
    /** Seconds. */
    private readonly heartbeat: number,
  ) {
    this.beat = setInterval(() => this.checkAlive(), heartbeat * 1000)
    socket.on('message', data => this.receive(data as Buffer))
    socket.on('close', () => this.closed())
    // The close that follows does the rest.
    socket.on('error', () => {})
  }

  send(name: MessageName, index: number, body: Uint8Array) {
    const message = encodeRouted({ type: RouteType.push, route: codes[name]!, index, body })
    this.write(encodePackage(PackageType.data, message))
  }

  /** What still comes in has no player any more. */
  close() {
    this.player = undefined
    this.socket.close()
  }

  private write(bytes: Uint8Array) {
    if (this.socket.bufferedAmount > mostWaiting) this.socket.terminate()
    else this.socket.send(bytes)
  }

  private closed() {
    clearInterval(this.beat)
    if (this.player) this.world.leave(this.player)
  }

  private checkAlive() {
    if (Date.now() - this.heard > this.heartbeat * 3000) this.socket.terminate()
    else if (this.ready) this.write(encodePackage(PackageType.heartbeat))
  }

  private receive(data: Buffer) {
    this.heard = Date.now()
    try {
      for (const item of decodePackages(data)) {
        if (this.socket.readyState !== this.socket.OPEN) return
        if (this.isFlooding()) return this.socket.terminate()
        this.handle(item)
      }
    } catch {
      // Not a frame of ours: nothing that follows can be trusted to be one.
      this.socket.close(1002)
    }
  }

  private isFlooding() {
    const now = Date.now()
    this.allowance = Math.min(burst, this.allowance + ((now - this.counted) / 1000) * steady) - 1
    this.counted = now
    return this.allowance < 0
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
      this.player = world.reconnect(this, message as Messages['ReqReconnect'])
    } else if (!player) refuse('Not logged in')
    else if (name === 'ReqLoginout') world.kick(player.uid, KickCode.loggedOut)
    else {
      const rule = world.rules[name]
      if (!rule) refuse('Nothing answers this request')
      player.run(() => rule(player, message))
    }
  }

  private login(login: Messages['ReqLogin']) {
    if (this.player) refuse('Already logged in')
    const { account, token, sid } = login
    if (!account || account.length > longestAccount) refuse('No account', ErrorCode.token)
    if (!this.tickets.redeem(token, sid)) refuse('Wrong token', ErrorCode.token)
    this.player = this.world.login(this, login)
  }

  private fail(route: string, error: unknown) {
    if (this.player) return this.player.answerError(route, error)
    const refusal = error instanceof Refusal ? error : undefined
    if (!refusal) console.error(route, error)
    const code = refusal?.code ?? ErrorCode.database
    this.send('RespErr', 1, encode('RespErr', { code, route, info: refusal?.message ?? 'Server error' }))
  }
}

const isRequest = (name?: MessageName): name is RequestName => name?.startsWith('Req') ?? false

function read<N extends RequestName>(name: N, body: Uint8Array): Messages[N] {
  try {
    return decode(name, body)
  } catch {
    refuse('Malformed')
  }
}
