import type { Draft, Messages, RequestName, ResponseName } from '../proto'
import { type Outcome, wishFor } from './answers'
import { GNet } from './GNet'

const requests: { [Name in RequestName]?: Draft<Messages[Name]> } = {}

/**
 * The requests of a feature, one function for each. Choose the kind by what happens when the player taps twice:
 * - `send`: to look at something or to set it. Repeats are harmless, and the last one counts.
 * - `once`: for what can be had only once. The same request is not sent again before its answer.
 * - `ask`: for what costs something. In addition, other requests of that name are queued.
 * - `buy`: for what is expensive. In addition, the next tap counts only once the player could see the result.
 * - `alone`: for what a second request would undo, such as a new name. Until the answer, no other one is taken.
 *
 * `ask`, `buy` and `alone` ignore taps until the player has read the button (`GView.isRead`).
 *
 * All kinds except `send` name their answer:
 * `static reqMailAttachment(id: number) { this.once('ReqMailAttachment', 'RespMails', { id }) }`
 *
 * A field that is left out keeps its value from the last request of that name; `undefined` clears it.
 */
export class BaseProxy {
  protected static send<N extends RequestName>(name: N, fields?: Draft<Messages[N]>) {
    fill(name, fields).send()
  }

  /** `isAnswer` tells the answer from messages of the same name that come unasked or belong to other requests. */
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
