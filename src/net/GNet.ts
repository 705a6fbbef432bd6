import { GFun } from '../core/GFun'
import { GLog } from '../core/GLog'
import { Handler } from '../core/Handler'
import type { Draft, Messages, RequestName, ResponseName } from '../proto'
import { DataCenter } from './DataCenter'
import { GameNetManager } from './GameNetManager'
import type { QueryValues } from './HtmlTool'
import { HttpClient } from './HttpClient'

/** The connection to the game server. */
export class GNet {
  /** Connects to the same server with the same role. Set by the login. */
  static reqReconnect = () => {}
  private static manager: GameNetManager
  private static readonly http = new HttpClient()

  static init() {
    GNet.manager = new GameNetManager(() => GNet.reqReconnect())
    for (const slice of DataCenter.slices) {
      for (const [name, handler] of Object.entries(slice)) {
        GNet.on(name as ResponseName, slice, handler as (message: object) => void)
      }
    }
    GFun.clearNet = () => {
      GNet.setNeedReconnect(false)
      GNet.clearNet()
    }
  }

  // --- connection

  static connect(host: string, port: number, query: string, success?: Handler, failure?: Handler) {
    GNet.manager.curProtoIdx = 0
    GNet.manager.connect(host, port, query, success, failure)
  }

  /** Like `connect`, but the server continues after the last handled message. */
  static reconnect(host: string, port: number, query: string, success?: Handler, failure?: Handler) {
    GNet.manager.connect(host, port, query, success, failure)
  }

  static startReconnect() {
    GNet.manager.startReconnect()
  }

  /** Whether to reconnect after the connection is lost. */
  static setNeedReconnect(need: boolean) {
    GNet.manager.needReconnecting = need
  }

  static needReconnecting() {
    return GNet.manager.needReconnecting
  }

  static isConnect() {
    return GNet.manager.socket.isConnect()
  }

  static clearNet() {
    GNet.manager.socket.close()
  }

  // --- messages

  /** Returns whether the message was sent. It is dropped without a connection. */
  static sendMsg<N extends RequestName>(name: N, message: Draft<Messages[N]>): boolean {
    return GNet.manager.socket.sendProtoMsg(name, message)
  }

  /** Sets the handler of a message, and replaces the previous one. */
  static on<N extends ResponseName>(name: N, context: unknown, method: (message: Messages[N]) => void) {
    const { handlers } = GNet.manager
    if (handlers.has(name)) GLog.logE(`重复添加协议监听${name}`)
    handlers.set(name, Handler.create(context, method, null, false))
  }

  static off(name: ResponseName) {
    const { handlers } = GNet.manager
    handlers.get(name)?.recover()
    handlers.delete(name)
  }

  static getCurProtoIdx() {
    return GNet.manager.curProtoIdx
  }

  /** Acknowledges the last handled message now. */
  static forceHeartbeat() {
    GNet.manager.socket.forceHeartbeat(GNet.manager.curProtoIdx)
  }

  /** Queues messages until `resume`. */
  static pause() {
    GNet.manager.pause()
  }

  static resume() {
    GNet.manager.resume()
  }

  // --- HTTP requests by name

  static onHttp(name: string, context: unknown, method: (reply: string | number) => void) {
    GNet.http.on(name, context, method)
  }

  static offHttp(name: string) {
    GNet.http.off(name)
  }

  static sendHttpMsg(name: string, address: string, parameters?: QueryValues) {
    GNet.http.get(name, address, parameters)
  }
}
