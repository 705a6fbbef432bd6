import type { RespErr } from '#gen/proto'
import { GEvent } from '../core/GEvent'
import { GTime } from '../core/GTime'
import { GView } from '../core/GView'
import { clock } from '../engine/clock'
import type { Messages, RequestName, ResponseName } from '../proto'

/** Longer than any answer takes on a line that still stands. */
const patience = 10 * GTime.SECOND
/** When the line is there again, the server first sends what was missed: an answer may be among it. */
const catchUp = GTime.SECOND

/** What the player wants of the server. */
export interface Wish<Answer extends ResponseName = ResponseName> {
  request: RequestName
  /** Two that read alike are one wish. */
  contents: string
  /** Where one of several messages may answer, the first counts. */
  answer: Answer | readonly Answer[]
  /** For answers that also come unasked, or to other requests: whether this one is meant. */
  isAnswer?(message: Messages[Answer]): boolean
  /** Whether it goes out beside others of its kind. */
  isFree?: boolean
  /** Tells whether the request went out. */
  send(): boolean
}

/**
 * The message that answers a wish, when the hub has taken it in; nothing when the wish was not sent or was refused, or
 * when its answer is lost or late.
 */
export interface Outcome<Answer extends ResponseName> extends Promise<Messages[Answer] | undefined> {
  /** Whether it went out, maybe after waiting for its turn. */
  readonly sent: Promise<boolean>
}

/** From the tap to the answer. */
class OpenWish {
  readonly askedAt = clock.now
  readonly outcome: Outcome<ResponseName>
  isSent = false
  private tellSent!: (isSent: boolean) => void
  private tellAnswer!: (message?: Messages[ResponseName]) => void

  constructor(readonly wish: Wish) {
    const sent = new Promise<boolean>(resolve => {
      this.tellSent = resolve
    })
    const answer = new Promise<Messages[ResponseName] | undefined>(resolve => {
      this.tellAnswer = resolve
    })
    this.outcome = Object.assign(answer, { sent })
  }

  begin() {
    this.isSent = this.wish.send()
    this.tellSent(this.isSent)
    if (!this.isSent) this.end()
    else GTime.once(patience, this, this.giveUp)
  }

  /** What would follow now would come when nobody thinks of it any more. */
  private giveUp() {
    forgetWaiting(this.wish.request)
    this.end()
  }

  end(message?: object) {
    const at = open.indexOf(this)
    if (at < 0) return
    open.splice(at, 1)
    GTime.clearAll(this)
    this.tellSent(false)
    this.tellAnswer(message as Messages[ResponseName])
    const next = openFor(this.wish.request)
    if (!next.some(({ isSent }) => isSent)) next[0]?.begin()
  }

  isAnsweredBy(name: string, message: object) {
    const { request, answer, isAnswer } = this.wish
    if (!this.isSent) return false
    if (name === 'RespErr') return (message as RespErr).route === request
    return [answer].flat().includes(name as ResponseName) && isAnswer?.(message as never) !== false
  }
}

/** In the order in which they came. */
const open: OpenWish[] = []

/** Whether somebody waits for an answer. */
export const isWaiting = () => open.length > 0

const openFor = (request: RequestName) => open.filter(({ wish }) => wish.request === request)

/**
 * Sends a wish once until it is answered. Another one of its kind waits for its turn: what has changed by then the
 * server says. Who only taps on at one place has not wished for what has come up there meanwhile.
 */
export function wishFor<Answer extends ResponseName>(wish: Wish<Answer>): Outcome<Answer> {
  const others = openFor(wish.request)
  const earlier =
    others.find(other => other.wish.contents === wish.contents) ??
    others.find(({ askedAt }) => !wish.isFree && GView.hasTappedOnSince(askedAt))
  if (earlier) {
    const nothing = earlier.outcome.then(() => undefined)
    return Object.assign(nothing, { sent: Promise.resolve(false) })
  }
  const next = new OpenWish(wish as unknown as Wish)
  open.push(next)
  if (wish.isFree || !others.length) next.begin()
  return next.outcome as Outcome<Answer>
}

/** A message has been handled. The server answers in the order in which it was asked. */
export function hearAnswer(name: string, message: object) {
  const answered = open.find(other => other.isAnsweredBy(name, message))
  answered?.end(name === 'RespErr' ? undefined : message)
}

/** What still waits for its turn is never sent. */
export function forgetWaiting(request?: RequestName) {
  for (const other of [...open])
    if (!other.isSent && (!request || other.wish.request === request)) other.end()
}

const endAll = (wishes = [...open]) => {
  for (const wish of wishes) wish.end()
}

GEvent.on('EVENT_RECONNECT_FINISH', open, () => {
  GTime.once(catchUp, null, endAll, [open.filter(({ isSent }) => isSent)])
})
GEvent.on('EVENT_LOGIN_OUT', open, () => {
  forgetWaiting()
  endAll()
})
