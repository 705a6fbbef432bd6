import type { RespErr } from '#gen/proto'
import { GEvent } from '../core/GEvent'
import { GTime } from '../core/GTime'
import type { Messages, RequestName, ResponseName } from '../proto'

/** Longer than any answer takes on a line that still stands. */
const patience = 10 * GTime.SECOND
/** When the line is there again, the server first sends what was missed: an answer may be among it. */
const catchUp = GTime.SECOND

interface Wait {
  answers: readonly ResponseName[]
  promise: Promise<object | undefined>
  end(message?: object): void
}

/** Requests that somebody waits for. */
const underWay = new Map<string, Wait>()

/**
 * Sends a request, and gives the message that answers it when the hub has taken it in; nothing when the request was
 * refused, lost or is late. While it is under way another one is not sent, and ends with nothing.
 * Where one of several messages may answer, the first counts.
 */
export function answerTo<Answer extends ResponseName>(
  request: RequestName,
  answer: Answer | readonly Answer[],
  send: () => void,
): Promise<Messages[Answer] | undefined> {
  const earlier = underWay.get(request)
  if (earlier) return earlier.promise.then(() => undefined)
  let end!: Wait['end']
  const promise = new Promise<object | undefined>(resolve => {
    end = message => {
      if (underWay.get(request)?.end !== end) return
      timer.recover()
      underWay.delete(request)
      resolve(message)
    }
  })
  const timer = GTime.once(patience, null, () => end())
  underWay.set(request, { answers: [answer].flat() as Answer[], promise, end })
  send()
  return promise as Promise<Messages[Answer] | undefined>
}

/** Whether somebody waits for an answer. */
export const isWaiting = () => underWay.size > 0

/** A message has been handled. */
export function hearAnswer(name: string, message: object) {
  if (name === 'RespErr') underWay.get((message as RespErr).route)?.end()
  for (const wait of [...underWay.values()])
    if (wait.answers.includes(name as ResponseName)) wait.end(message)
}

const endAll = (waits = [...underWay.values()]) => {
  for (const wait of waits) wait.end()
}

GEvent.on('EVENT_RECONNECT_FINISH', underWay, () => {
  GTime.once(catchUp, null, endAll, [[...underWay.values()]])
})
GEvent.on('EVENT_LOGIN_OUT', underWay, () => endAll())
