import type { Draft, Messages, RequestName } from '../proto'
import { GNet } from './GNet'

const requests: { [Name in RequestName]?: Draft<Messages[Name]> } = {}

/**
 * What a feature asks of the server, a function a request:
 * `static reqMailRead(id: number) { this.send('ReqMailRead', { id }) }`
 */
export class BaseProxy {
  /** A field that is left out keeps its value from the last request of that name; `undefined` clears it. */
  protected static send<N extends RequestName>(name: N, fields?: Draft<Messages[N]>) {
    const request = Object.assign(requests[name] ?? {}, fields) as Draft<Messages[N]>
    requests[name] = request as (typeof requests)[N]
    GNet.sendMsg(name, request)
  }
}
