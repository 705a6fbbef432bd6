import type { Draft, Messages, RequestName, ResponseName } from '../proto'
import { type Outcome, wishFor } from './answers'
import { GNet } from './GNet'

const requests: { [Name in RequestName]?: Draft<Messages[Name]> } = {}

/**
 * What a feature asks of the server, a function a request. Each kind goes its own way:
 * - `send` for what is looked at or set: it may come twice, and the last one counts.
 * - `once` for what can be had only once: until the answer comes, the same is not sent again.
 * - `ask` for what costs something: besides, another request of that name waits for its turn.
 * - `buy` for what is dear: besides, a double tap gets one.
 * - `alone` for what the next one would undo, as a new name does: until the answer comes, no other is taken.
 *
 * The last three come only from taps that mean them (`GView.isMeant`), or from no tap at all.
 *
 * All but the first name their answer:
 * `static reqMailAttachment(id: number) { this.once('ReqMailAttachment', 'RespMails', { id }) }`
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
    return wishFor({ ...fill(name, fields), answer, isAnswer, isDear: true })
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
