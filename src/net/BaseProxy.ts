import type { Draft, Messages, RequestName, ResponseName } from '../proto'
import { type Outcome, wishFor } from './answers'
import { GNet } from './GNet'

const requests: { [Name in RequestName]?: Draft<Messages[Name]> } = {}

/**
 * What a feature asks of the server, a function a request. What is looked at or set may come twice, and the last one
 * counts:
 * `static reqMailRead(id: number) { this.send('ReqMailRead', { id }) }`
 * What can be had only once names its answer: until that comes, a second tap sends nothing.
 * `static reqMailAttachment(id: number) { this.once('ReqMailAttachment', 'RespMails', { id }) }`
 * So does what costs something, and the next one waits for its turn:
 * `static reqGemCompose(ids: number[]) { return this.ask('ReqGemCompose', 'RespGemCompose', { ids }) }`
 * Where that is dear, and another tap on the button would pay again, he who only taps on buys nothing more:
 * `static reqBuyVip() { this.buy('ReqBuyVip', 'RespVipData') }`
 * What the next one would undo, as a new name does, goes alone: until the answer comes no other is taken.
 * `static reqRename(new_name: string) { return this.alone('ReqRename', 'RespRename', { new_name }) }`
 *
 * A field that is left out keeps its value from the last request of that name; `undefined` clears it.
 */
export class BaseProxy {
  protected static send<N extends RequestName>(name: N, fields?: Draft<Messages[N]>) {
    fill(name, fields).send()
  }

  /** `isAnswer` tells the answer from messages of its name that come unasked, or to other requests. */
  protected static once<N extends RequestName, Answer extends ResponseName>(
    name: N,
    answer: Answer | readonly Answer[],
    fields?: Draft<Messages[N]>,
    isAnswer?: (message: Messages[Answer]) => boolean,
  ): Outcome<Answer> {
    return wishFor({ ...fill(name, fields), answer, isAnswer, isFree: true })
  }

  protected static ask<N extends RequestName, Answer extends ResponseName>(
    name: N,
    answer: Answer | readonly Answer[],
    fields?: Draft<Messages[N]>,
    isAnswer?: (message: Messages[Answer]) => boolean,
  ): Outcome<Answer> {
    return wishFor({ ...fill(name, fields), answer, isAnswer })
  }

  protected static buy<N extends RequestName, Answer extends ResponseName>(
    name: N,
    answer: Answer | readonly Answer[],
    fields?: Draft<Messages[N]>,
    isAnswer?: (message: Messages[Answer]) => boolean,
  ): Outcome<Answer> {
    return wishFor({ ...fill(name, fields), answer, isAnswer, isPurchase: true })
  }

  protected static alone<N extends RequestName, Answer extends ResponseName>(
    name: N,
    answer: Answer,
    fields: Draft<Messages[N]>,
  ): Outcome<Answer> {
    return wishFor({ ...fill(name, fields), contents: '', answer })
  }
}

function fill<N extends RequestName>(name: N, fields?: Draft<Messages[N]>) {
  const message = { ...requests[name], ...fields } as Draft<Messages[N]>
  requests[name] = message as (typeof requests)[N]
  return { request: name, contents: JSON.stringify(message), send: () => GNet.sendMsg(name, message) }
}
