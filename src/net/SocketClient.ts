import type { RespErr } from '#gen/proto'
import { GEvent } from '../core/GEvent'
import { GLog } from '../core/GLog'
import { longestConnect, longestSilence } from '../engine/inTime'
import { type Draft, decode, encode, isMessageName, type MessageName, type Messages } from '../proto'
import {
  decodePackages,
  decodeRouted,
  encodeIndexAck,
  encodePackage,
  encodeRouted,
  type Package,
  PackageType,
  RouteType,
} from '../proto/frames'

declare module '../core/GEvent' {
  interface Events {
    EVENT_CONNECT_SUCCESS: undefined
    /** The close report of the transport, or the same for a connection that was given up here. */
    EVENT_CONNECT_CLOSE: Pick<CloseEvent, 'code' | 'reason'>
    EVENT_CONNECT_ERROR: Event
    /** The connection manager has handled a close. */
    EVENT_CONNECT_DISSCONNECT: undefined
    EVENT_RECEIVE_DATA: Received
    EVENT_HEARTBEAT: undefined
    /** `route` names the refused request, which gets no other answer. */
    EVENT_REFUSED: RespErr
  }
}

export type Received = [name: MessageName, message: object, index: number]

interface Handshake {
  code: number
  sys?: { heartbeat?: number; dict: Record<string, number> }
}

const accepted = 200
const maintenance = 501
/** Milliseconds. A deadline closer than this counts as reached. */
const gap = 100
/** Milliseconds between two heartbeats of the client's own, if the server sends none. */
const ownBeat = 10_000
/** Milliseconds before an identical request is sent again, if nothing has come from the server meanwhile. */
const doubleTap = 1000

/** Milliseconds of a clock that nobody can set. */
const now = () => performance.now()

/** The connection to the game server. It reports by events and doesn't know its listeners. */
export class SocketClient {
  private socket?: WebSocket
  /** The current socket. Late reports of older sockets are ignored. */
  private latest?: WebSocket
  /** Whether the handshake is done. The server ignores what comes before. */
  private isReady = false
  private codes: Record<string, number> = {}
  private names = new Map<number, string>()
  /** 0: the server wants neither heartbeats nor acknowledgements. */
  private timeout = 0
  private deadline = 0
  private deadlineCheck?: ReturnType<typeof setTimeout>
  /** The last request of each name since the server's last message, with its time. */
  private readonly asked = new Map<string, { text: string; at: number }>()

  connect(host: string, port = 0, query = '') {
    GLog.logNet(`连接登录服务器:${host} 端口:${port}`)
    if (this.socket) return
    // A page loaded over https may only open encrypted connections.
    const scheme = globalThis.location?.protocol === 'https:' ? 'wss' : 'ws'
    const address = `${scheme}://${host}${port ? `:${port}` : ''}/ser${query}`
    GLog.logSDK(`连接登录服务器:${address}`)
    const socket = new WebSocket(address)
    this.socket = this.latest = socket
    this.isReady = false
    this.asked.clear()
    this.expect(longestConnect)
    socket.binaryType = 'arraybuffer'
    socket.onopen = () => this.socket === socket && this.onOpen()
    socket.onmessage = ({ data }) => this.socket === socket && this.onMessage(new Uint8Array(data))
    socket.onclose = report => this.latest === socket && this.onClose(report)
    socket.onerror = report => this.latest === socket && this.onError(report)
  }

  /** Raises no event itself: the transport's close report follows. */
  close() {
    if (this.socket) {
      this.socket.close()
      GLog.logNet('关闭socket连接,清除无用的socket')
      this.socket = undefined
    }
    clearTimeout(this.deadlineCheck)
  }

  /** Whether messages can be sent. */
  isConnect() {
    return this.isReady && this.socket?.readyState === WebSocket.OPEN
  }

  /**
   * Returns whether the message was sent. It is dropped without a connection, and when it repeats the last one at once.
   */
  sendProtoMsg<N extends MessageName>(name: N, message: Draft<Messages[N]>): boolean {
    if (!this.isConnect()) return false
    GLog.logNet(`最终使用的协议名: ${name}`)
    if (GLog.LOG_NET) GLog.dump(message, `发送协议:${name}`)
    const route = this.codes[name]
    if (route === undefined) {
      GLog.logE(`没有找到协议:${name}，当前routeMap包含的协议有：`)
      return false
    }
    const body = encode(name, message)
    const [text, last] = [String(body), this.asked.get(name)]
    if (last?.text === text && now() - last.at < doubleTap) return false
    this.asked.set(name, { text, at: now() })
    this.send(encodePackage(PackageType.data, encodeRouted({ type: RouteType.notify, route, body })))
    return true
  }

  /** Acknowledges all messages up to an index. */
  forceHeartbeat(index: number) {
    this.beat(encodeIndexAck(index))
  }

  private send(bytes: Uint8Array<ArrayBuffer>) {
    this.socket?.send(bytes)
  }

  private onOpen() {
    GLog.logNet('----开始握手--------')
    this.expect(longestSilence)
    this.send(encodePackage(PackageType.handshake))
  }

  private onMessage(bytes: Uint8Array) {
    GLog.logD('----接到服务器的数据--------')
    const { socket } = this
    for (const item of readable(() => decodePackages(bytes)) ?? []) {
      // The handler of the previous package may have closed the connection.
      if (this.socket === socket) this.onPackage(item)
    }
    this.deadline = now() + this.timeout
  }

  private onPackage({ type, body = new Uint8Array() }: Package) {
    if (type === PackageType.handshake) this.onHandshake(body)
    else if (type === PackageType.heartbeat) this.onHeartbeat()
    else if (type === PackageType.data) this.onData(body)
    else if (type === PackageType.kick) GLog.logNet('----开始踢人--------')
  }

  private onHandshake(body: Uint8Array) {
    GLog.logNet('----处理握手--------')
    const { code, sys } = readable<Handshake>(() => JSON.parse(new TextDecoder().decode(body))) ?? {}
    if (code !== accepted || !sys?.dict) {
      GLog.logNet(code === maintenance ? '----服务器维护中--------' : '----握手失败--------')
      this.onClose({ code: 1000, reason: 'refused' })
      return
    }
    GLog.dump(sys.dict, 'dict')
    this.timeout = 2 * 1000 * (sys.heartbeat ?? 0)
    this.codes = sys.dict
    this.names = new Map(Object.entries(sys.dict).map(([name, code]) => [code, name]))
    this.send(encodePackage(PackageType.handshakeAck))
    this.isReady = true
    if (this.timeout) this.expect(this.timeout)
    else this.beatAlone()
    GEvent.dispatch('EVENT_CONNECT_SUCCESS')
  }

  /** If the server sends no heartbeats, the client still has to learn which requests were lost. */
  private beatAlone() {
    clearTimeout(this.deadlineCheck)
    this.deadlineCheck = setTimeout(() => {
      this.beatAlone()
      GEvent.dispatch('EVENT_HEARTBEAT')
    }, ownBeat)
  }

  private onHeartbeat() {
    this.beat(encodePackage(PackageType.heartbeat))
    GEvent.dispatch('EVENT_HEARTBEAT')
  }

  private onData(bytes: Uint8Array) {
    const routed = readable(() => decodeRouted(bytes, 'server'))
    if (!routed) return
    const { route, index = 0, body } = routed
    const name = typeof route === 'number' ? this.names.get(route) : route
    if (typeof route === 'number' && !name) return
    if (!isMessageName(name)) {
      GLog.logE(`未定义的协议:${name}`)
      return
    }
    const message = readable(() => decode(name, body))
    if (!message) return
    this.asked.clear()
    if (GLog.LOG_NET) GLog.dump(message, `收到协议:${name}`, 10)
    GEvent.dispatch('EVENT_RECEIVE_DATA', [name, message, index] satisfies Received)
  }

  /** Answers a heartbeat, or acknowledges an index. */
  private beat(bytes: Uint8Array<ArrayBuffer>) {
    if (!this.socket || !this.timeout) return
    this.send(bytes)
    this.expect(this.timeout)
  }

  /** Sets the time within which the server has to send something. */
  private expect(time: number) {
    this.deadline = now() + time
    this.checkIn(time)
  }

  private checkIn(delay: number) {
    clearTimeout(this.deadlineCheck)
    this.deadlineCheck = setTimeout(() => this.checkDeadline(), delay)
  }

  private checkDeadline() {
    const left = this.deadline - now()
    if (left > gap) {
      this.checkIn(left)
      return
    }
    GLog.logE('server heartbeat timeout')
    // The transport may report the end of a dead line only a minute later.
    this.onClose({ code: 1006, reason: 'timeout' })
  }

  private onClose(report: Pick<CloseEvent, 'code' | 'reason'>) {
    GLog.logNet('----网络链接关闭--------')
    this.latest = undefined
    this.close()
    GEvent.dispatch('EVENT_CONNECT_CLOSE', report)
  }

  private onError(report: Event) {
    GLog.logNet('----网络连接错误--------')
    GEvent.dispatch('EVENT_CONNECT_ERROR', report)
  }
}

/** Malformed bytes are dropped without affecting anything else. */
function readable<T>(read: () => T): T | undefined {
  try {
    return read()
  } catch (error) {
    GLog.logE('无法解析服务器的数据', error)
  }
}
