import { GLog } from '../core/GLog'
import { Handler } from '../core/Handler'
import type { QueryValues } from './HtmlTool'
import { HttpTool } from './HttpTool'

/** GET requests by name. The handler of a name receives the text, or the status of a failure. */
export class HttpClient {
  private readonly handlers = new Map<string, Handler>()

  on(name: string, context: unknown, method: (reply: string | number) => void) {
    if (this.handlers.has(name)) GLog.logE(`重复添加协议监听${name}`)
    this.handlers.set(name, Handler.create(context, method, null, false))
  }

  off(name: string) {
    this.handlers.get(name)?.recover()
    this.handlers.delete(name)
  }

  get(name: string, address: string, parameters?: QueryValues) {
    const handler = this.handlers.get(name)
    if (!handler) GLog.logE(`http协议未监听:${name}`)
    return HttpTool.GET(address, parameters, handler, handler)
  }
}
