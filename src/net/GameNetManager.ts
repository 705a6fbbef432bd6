import { GEvent } from '../core/GEvent'
import { GFun } from '../core/GFun'
import { GLoading } from '../core/GLoading'
import { GLog } from '../core/GLog'
import { GTime } from '../core/GTime'
import type { Handler } from '../core/Handler'
import { Queue } from '../core/Queue'
import { clock } from '../engine/clock'
import type { Messages } from '../proto'
import { hearAnswer, hearHeartbeat, onLineLost } from './answers'
import { E } from './ErrorConst'
import { type Received, SocketClient } from './SocketClient'

/** Milliseconds between the starts of two reconnection attempts. */
const reconnectInterval = 5 * GTime.SECOND
/** The client acknowledges every tenth handled message. */
const acknowledgeEvery = 10

/** Dispatches messages to their handlers, and keeps the connection alive. */
export class GameNetManager {
  readonly socket = new SocketClient()
  /** By message name. */
  readonly handlers = new Map<string, Handler>()
  /** Index of the last handled message. After a reconnection the server continues from there. */
  curProtoIdx = 0
  private reconnects = false
  private onSuccess?: Handler
  private onFailure?: Handler
  private isPaused = false
  private readonly waiting = new Queue<Received>()
  private attempts = 0
  private lastAttempt = Number.NEGATIVE_INFINITY

  /** `logInAgain` connects to the same server with the same role. */
  constructor(private readonly logInAgain: () => void) {
    GEvent.on('EVENT_CONNECT_SUCCESS', this, this.onConnect)
    GEvent.on('EVENT_CONNECT_CLOSE', this, this.onClose)
    GEvent.on('EVENT_CONNECT_ERROR', this, () => GLog.logE('服务器连接错误'))
    GEvent.on('EVENT_RECEIVE_DATA', this, this.onReceive)
    GEvent.on('EVENT_HEARTBEAT', this, () => this.isPaused || hearHeartbeat())
  }

  // --- connection

  /** Does nothing while a connection is open. */
  connect(host: string, port: number, query: string, success?: Handler, failure?: Handler) {
    this.onSuccess = success
    this.onFailure = failure
    this.socket.connect(host, port, query)
  }

  private onConnect() {
    GLog.logW('链接服务器成功')
    GLoading.setOffline(false)
    // The server sends the held messages again, as they were not acknowledged.
    this.isPaused = false
    this.waiting.clear()
    const { onSuccess } = this
    this.onSuccess = this.onFailure = undefined
    onSuccess?.run()
  }

  private onClose(_: string, { code, reason }: Pick<CloseEvent, 'code' | 'reason'>) {
    GLog.logE(`服务器连接关闭code:${code} reason:${reason}`)
    const { onFailure } = this
    this.onSuccess = this.onFailure = undefined
    onFailure?.run()
    onLineLost()
    GEvent.dispatch('EVENT_CONNECT_DISSCONNECT')
  }

  get needReconnecting() {
    return this.reconnects
  }

  set needReconnecting(reconnects: boolean) {
    this.reconnects = reconnects
    if (reconnects) return
    GTime.clear(this, this.startReconnect)
    GLoading.setOffline(false)
  }

  startReconnect() {
    if (this.socket.isConnect()) return
    GLoading.setOffline(true)
    const wait = this.lastAttempt + reconnectInterval - clock.now
    if (wait > 0) {
      GTime.once(wait, this, this.startReconnect, null, true)
      return
    }
    GLog.logE(`重连次数:${this.attempts++}`)
    this.lastAttempt = clock.now
    this.logInAgain()
  }

  // --- messages

  pause() {
    this.isPaused = true
  }

  resume() {
    this.isPaused = false
    while (!this.isPaused && !this.waiting.empty) this.handle(this.waiting.pop()!)
  }

  private onReceive(_: string, received: Received) {
    if (this.isPaused) this.waiting.push(received)
    else this.handle(received)
  }

  private handle([name, message, index]: Received) {
    const handler = this.handlers.get(name)
    if (handler) {
      try {
        handler.runWith(message)
      } catch (error) {
        // The message still counts as handled, as it would fail again.
        GLog.logSys(`处理协议出错:${name}`, error)
      }
      this.curProtoIdx = index
      if (index % acknowledgeEvery === 0) this.socket.forceHeartbeat(index)
    }
    hearAnswer(name, message)
    if (name === 'RespErr') this.onRespErr(message as Messages['RespErr'])
  }

  private onRespErr(refusal: Messages['RespErr']) {
    const { code, route, info } = refusal
    GLog.logE(`错误协议:${route}错误号:${code}服务器错误提示:${info}`)
    const text = E.detail(code)
    if (text) GFun.showMessage(text)
    GEvent.dispatch('EVENT_REFUSED', refusal)
  }
}
