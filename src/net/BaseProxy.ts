import type { Draft, Messages, RequestName, ResponseName } from '../proto'
import { answerTo } from './answers'
import { GNet } from './GNet'

const requests: { [Name in RequestName]?: Draft<Messages[Name]> } = {}

/**
 * What a feature asks of the server, a function a request:
 * `static reqMailRead(id: number) { this.send('ReqMailRead', { id }) }`
 * Where a screen goes on with the answer, the function gives it:
 * `static reqGemCompose(ids: number[]) { return this.ask('ReqGemCompose', 'RespGemCompose', { ids }) }`
 */
export class BaseProxy {
  /** A field that is left out keeps its value from the last request of that name; `undefined` clears it. */
  protected static send<N extends RequestName>(name: N, fields?: Draft<Messages[N]>) {
    const request = Object.assign(requests[name] ?? {}, fields) as Draft<Messages[N]>
    requests[name] = request as (typeof requests)[N]
    GNet.sendMsg(name, request)
  }

  /** Resolves to nothing when the request was refused, lost or is late, or when the same one was under way. */
  protected static ask<N extends RequestName, Answer extends ResponseName>(
    name: N,
    answer: Answer | readonly Answer[],
    fields?: Draft<Messages[N]>,
  ) {
    return answerTo(name, answer, () => this.send(name, fields))
  }
}
