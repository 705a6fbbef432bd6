import { spawn } from 'node:child_process'
import { mkdtempSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { WebSocket } from 'ws'
import { type Draft, decode, encode, type MessageName, type Messages, type RequestName } from '../src/proto'
import {
  decodePackages,
  decodeRouted,
  encodeIndexAck,
  encodePackage,
  encodeRouted,
  type Package,
  PackageType,
  RouteType,
} from '../src/proto/frames'
import type { MyAttrData, WeekEventName } from '../src/tables'
import { weekAt, weekSeconds } from './clock'
import type { Feature } from './feature'
import { eventOf } from './features/events/calendar'
import type { Files } from './files'
import { type ServerOptions, startServer } from './main'
import type { Line } from './player'
import { World } from './world'

/** Moves the clock of a test file to the Monday after a week with this event. So the event doesn't begin by itself. */
export function goToWeekAfter(event: WeekEventName) {
  const now = Date.now
  const { number, start } = weekAt(now() / 1000)
  let weeks = 1
  while (eventOf(number + weeks - 1) !== event) weeks++
  const ahead = (start + weeks * weekSeconds + 12 * 3600) * 1000 - now()
  Date.now = () => now() + ahead
}

/** A server with players of its own, for one test file. Closing it removes them. */
export async function startTestServer(options: Partial<ServerOptions> = {}) {
  const data = mkdtempSync(join(tmpdir(), 'players-'))
  const server = await startServer({ port: 0, data, client: 'dist', debug: true, ...options })
  return {
    ...server,
    data,
    async close() {
      await server.close()
      rmSync(data, { recursive: true, force: true })
    },
  }
}

/** How much life these attributes add. */
export const lifeIn = (attributes: readonly MyAttrData[]) => attributes.find(({ id }) => id === 1)?.value ?? 0

/** A player in a world with only these features. Nothing is saved. */
export function newPlayer(...features: Feature[]) {
  const files = {
    heads: () => [],
    numbers: [],
    has: () => false,
    damagedOf: () => undefined,
    readShared: () => '{}',
    write: () => {},
    close: () => {},
  }
  return enter(new World(features, files as unknown as Files, true), 'ann')
}

const nobody: Line = { send: () => {}, close: () => {} }

/** Logs a player in without a socket: `line` gets what is sent to him. */
export function enter(world: World, account: string, line = nobody) {
  const login = encode('ReqLogin', { account, sid: 1, client_keys: clientKeys })
  const player = world.login(line, decode('ReqLogin', login))!
  world.changes.saveNow()
  return player
}

/**
 * Starts a server in a process of its own, as `npm start` does. `handles` limits how many files and connections it can
 * have open.
 */
export async function startProcess(data: string, handles?: number) {
  const env = { ...process.env, PORT: '0', DATA: data, NEWCOMERS: '100000' }
  const command = [process.execPath, '--import', 'tsx', 'server/main.ts']
  if (handles) command.unshift('sh', '-c', `ulimit -n ${handles}; exec "$0" "$@"`)
  const child = spawn(command[0]!, command.slice(1), { env, stdio: ['ignore', 'pipe', 'inherit'] })
  const url = await new Promise<string>((resolve, reject) => {
    let output = ''
    child.stdout.on('data', text => {
      output += text
      const address = /http:\S+/.exec(output)
      if (address) resolve(address[0])
    })
    child.on('exit', () => reject(new Error('The server has exited before it was ready')))
  })
  return { url, process: child }
}

interface Received {
  name: MessageName
  index: number
  message: object
}

/** The client data that the real client requests when it logs in. */
const clientKeys = [
  'SHIMO_UNLOCK',
  'GUIDE',
  'DETECTOE_SET',
  'ROLE',
  'TOUXIANG',
  'NEW_GIFT_POP',
  'WEEKCARD_POP',
]
const patience = 15_000

/** A client without a screen: `const ann = await TestClient.login(server.url, 'ann')`. */
export class TestClient {
  /** Every message since the login. */
  readonly received: Received[] = []
  /** Index of the last handled message. */
  handled = 0
  /** Close codes of the connections so far. */
  readonly closes: number[] = []
  socket!: WebSocket
  /** The platform on which he plays: a row of the `Platform` table. */
  platform = 'devtest'
  /** The address that a proxy names. */
  address = ''
  private codes: Record<string, number> = {}
  private names = new Map<number, string>()
  private readTo = 0
  private wake = () => {}

  constructor(
    private url: string,
    readonly account = '',
  ) {}

  /** Logs in to a server of the list, and waits until all state has arrived. */
  static async login(url: string, account: string, sid = 1) {
    const client = new TestClient(url, account)
    await client.connect()
    await client.logIn(sid)
    return client
  }

  async logIn(sid = 1) {
    const { data } = await fetch(`${this.url}api/servers/${sid}`).then(reply => reply.json())
    const login = { account: this.account, sid, token: data.token, client_keys: clientKeys }
    return this.ask('ReqLogin', login, 'RespLogin')
  }

  /** Opens a connection and completes the handshake. */
  async connect(url = this.url) {
    this.url = url
    const socket = new WebSocket(`${url.replace('http', 'ws')}ser?psid=${this.platform}1`, {
      headers: { 'X-Forwarded-For': this.address },
    })
    this.socket = socket
    const ready = new Promise<void>((resolve, reject) => {
      socket.on('open', () => socket.send(encodePackage(PackageType.handshake)))
      socket.on('error', reject)
      socket.on('message', data => {
        for (const item of decodePackages(data as Buffer)) this.take(socket, item, resolve)
        this.wake()
      })
    })
    socket.on('close', code => {
      this.closes.push(code)
      this.wake()
    })
    await ready
  }

  private take(socket: WebSocket, { type, body }: Package, connected: () => void) {
    if (type === PackageType.heartbeat) socket.send(encodePackage(PackageType.heartbeat))
    if (type === PackageType.handshake) {
      this.codes = JSON.parse(new TextDecoder().decode(body)).sys.dict
      this.names = new Map(Object.entries(this.codes).map(([name, code]) => [code, name]))
      socket.send(encodePackage(PackageType.handshakeAck))
      connected()
    }
    if (type !== PackageType.data) return
    const { route, index = 0, body: bytes } = decodeRouted(body!, 'server')
    const name = this.names.get(route as number) as MessageName
    this.received.push({ name, index, message: decode(name, bytes) })
    if (name === 'RespErr') return
    this.handled = index
    if (index % 10 === 0) socket.send(encodeIndexAck(index))
  }

  send<N extends RequestName>(name: N, message: Draft<Messages[N]>) {
    const routed = { type: RouteType.notify, route: this.codes[name]!, body: encode(name, message) }
    this.socket.send(encodePackage(PackageType.data, encodeRouted(routed)))
  }

  /** Sends a request and waits for its answer. Throws if the server refuses. */
  async ask<N extends RequestName, A extends MessageName>(name: N, message: Draft<Messages[N]>, answer: A) {
    this.readTo = this.received.length
    this.send(name, message)
    return this.next(answer)
  }

  /**
   * Waits for the next message with this name, starting after the last one that `next` or `ask` has returned. Throws if
   * a refusal comes first.
   */
  async next<N extends MessageName>(name: N): Promise<Messages[N]> {
    const end = Date.now() + patience
    for (;;) {
      for (; this.readTo < this.received.length; this.readTo++) {
        const { name: other, message } = this.received[this.readTo]!
        if (other !== name && other !== 'RespErr') continue
        this.readTo++
        if (other === name) return message as Messages[N]
        const { route, code, info } = message as Messages['RespErr']
        throw new Error(`${route} refused with ${code}: ${info}`)
      }
      const left = end - Date.now()
      if (left <= 0 || this.socket.readyState === WebSocket.CLOSED) throw new Error(`No ${name} has arrived`)
      await new Promise<void>(resolve => {
        const timer = setTimeout(resolve, left)
        this.wake = () => {
          clearTimeout(timer)
          resolve()
        }
      })
    }
  }

  /** The last received message with this name. */
  latest<N extends MessageName>(name: N): Messages[N] {
    const found = this.received.findLast(other => other.name === name)
    if (!found) throw new Error(`No ${name} has arrived`)
    return found.message as Messages[N]
  }

  /** All messages with this name since the login. */
  all<N extends MessageName>(name: N): Messages[N][] {
    return this.received.filter(other => other.name === name).map(({ message }) => message as Messages[N])
  }

  /** How many pieces of a counted item the player has, according to the server's messages. */
  count(id: number): number {
    const coins = this.all('RespCoin').flatMap(({ coins }) => coins)
    return coins.findLast(coin => coin.id === id)?.num ?? 0
  }

  /** Runs a debug command, and waits for all messages that it causes: `await ann.command('level 70')`. */
  async command(text: string) {
    const answer = await this.ask('ReqGmCmd', { gmCmd: text }, 'RespGmCmd')
    const { socket } = this
    await new Promise<void>(resolve => {
      const end = () => {
        socket.off('pong', end).off('close', end)
        resolve()
      }
      socket.on('pong', end).on('close', end).ping()
    })
    return answer
  }

  /** Cuts the connection without closing it properly. */
  async drop() {
    this.socket.terminate()
    while (this.socket.readyState !== WebSocket.CLOSED) await new Promise(resolve => setTimeout(resolve, 1))
  }

  /** Resumes the session over a new connection, maybe to a restarted server. */
  async reconnect(url = this.url) {
    await this.connect(url)
    const { uid } = this.latest('RespRole')
    const token = this.latest('RespReToken').reToken
    return this.ask('ReqReconnect', { uid, token, commit_id: this.handled }, 'RespReconnect')
  }

  close() {
    this.socket.close()
  }
}
