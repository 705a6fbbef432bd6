import type { RespErr } from '#gen/proto'
import { GEvent } from '../core/GEvent'
import { GFun } from '../core/GFun'
import { GTime } from '../core/GTime'
import { GView } from '../core/GView'
import { clock } from '../engine/clock'
import type { Messages, RequestName, ResponseName } from '../proto'
import { notices } from '../tables'

/**
 * Timeout of an answer, for all requests that cost something. It is longer than the time after which a silent line
 * counts as lost, since a request may arrive until then, and repeating it would pay twice.
 */
export const patience = 25 * GTime.SECOND
/** Milliseconds after a reconnection in which the server sends the missed messages, which may contain the answer. */
export const catchUp = GTime.SECOND

/** A request that waits for an answer. */
export interface Wish<Answer extends ResponseName = ResponseName> {
  request: RequestName
  /** Requests with equal contents count as one. */
  contents: string
  /** The possible answers. The first one to arrive counts. */
  answer: Answer | readonly Answer[]
  /** Tells the answer from messages of the same name that come unasked or belong to other requests. */
  isAnswer?(message: Messages[Answer]): boolean
  /** Whether it is sent at once, also while others of its name are open. */
  isFree?: boolean
  /** Whether the next tap counts only once the player could see the result. */
  isDear?: boolean
  /** Whether the current row of taps may buy nothing else. */
  isPurchase?: boolean
  /** Returns whether the request was sent. */
  send(): boolean
}

/**
 * Resolves to the answer after the hub has handled it. Resolves to undefined when the request was not taken or was
 * refused, or when its answer is lost or late.
 */
export interface Outcome<Answer extends ResponseName> extends Promise<Messages[Answer] | undefined> {
  /** Whether the request was sent or queued. */
  readonly isTaken: boolean
}

/** A request between the tap and its answer. */
class OpenWish {
  readonly askedAt = clock.now
  readonly answer: Promise<Messages[ResponseName] | undefined>
  isSent = false
  /** The connection that it was sent on. */
  private line = 0
  private tellAnswer!: (message?: Messages[ResponseName]) => void

  constructor(readonly wish: Wish) {
    this.answer = new Promise(resolve => {
      this.tellAnswer = resolve
    })
  }

  begin() {
    this.line = currentLine
    this.isSent = this.wish.send()
    if (this.isSent) GTime.timeout(patience, this, this.giveUp)
    else this.end()
  }

  /** The answer is too late. Those queued behind it are dropped as well, since the player no longer expects them. */
  private giveUp() {
    forget(openFor(this.wish.request))
    this.lose()
  }

  /** Whether it was sent on an earlier connection, so that it may be lost. */
  get isOld() {
    return this.isSent && this.line < currentLine
  }

  /** Ends without an answer, as none can come any more. */
  lose() {
    isLossUntold ||= !this.wish.isFree
    this.end()
  }

  end(message?: object) {
    const at = open.indexOf(this)
    if (at < 0) return
    open.splice(at, 1)
    GTime.clearAll(this)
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

/** Open requests in order. */
const open: OpenWish[] = []
/** Number of the current connection. Requests on an earlier one may be lost. */
let currentLine = 0
/** Whether requests were lost with the line and the player hasn't been told yet. */
let isLossUntold = false

/** Whether a request is open. */
export const isWaiting = () => open.length > 0

const openFor = (request: RequestName) => open.filter(({ wish }) => wish.request === request)

/** An open request with the same contents, sent or queued. */
export const findWish = (request: RequestName, contents: string) =>
  openFor(request).find(({ wish }) => wish.contents === contents)

/**
 * Sends a request, or queues it behind others of its name. Does nothing while the same request is open, or when a stray
 * tap would cost something.
 */
export function wishFor<Answer extends ResponseName>(wish: Wish<Answer>): Outcome<Answer> {
  const others = openFor(wish.request)
  const earlier = findWish(wish.request, wish.contents)
  if (earlier || !(wish.isFree || (wish.isPurchase ? GView.isMeant : GView.isRead)))
    return outcome(
      Promise.resolve(earlier?.answer).then(() => undefined),
      false,
    )
  if (wish.isPurchase) GView.endTurn()
  else if (wish.isDear) GView.renewTapped()
  const next = new OpenWish(wish as unknown as Wish)
  open.push(next)
  const isNext = wish.isFree || !others.length
  if (isNext) next.begin()
  return outcome(next.answer as Promise<Messages[Answer] | undefined>, !isNext || next.isSent)
}

const outcome = <Answer extends ResponseName>(
  answer: Promise<Messages[Answer] | undefined>,
  isTaken: boolean,
): Outcome<Answer> => Object.assign(answer, { isTaken })

/** Handles a message as a possible answer. The server answers in the order of the requests. */
export function hearAnswer(name: string, message: object) {
  // A message has arrived, so the line works.
  if (isLossUntold) endCatchUpLater()
  const answered = open.find(other => other.isAnsweredBy(name, message))
  answered?.end(name === 'RespErr' ? undefined : message)
}

/** A new connection takes requests from here on. */
export function onLineReady() {
  currentLine++
}

/** Drops queued requests. Those that were sent stay open, as their answers may be among the missed messages. */
export function onLineLost() {
  forget(open)
  for (const sent of [open, ...open]) GTime.clearAll(sent)
}

/** Drops those that were not sent yet. */
function forget(wishes: readonly OpenWish[]) {
  for (const waiting of wishes.filter(({ isSent }) => !isSent)) waiting.lose()
}

const endCatchUpLater = () => GTime.timeout(catchUp, open, endCatchUp)

/** The missed messages have arrived. Ends the requests that they don't answer, and tells the player once. */
function endCatchUp() {
  GTime.clearAll(open)
  for (const lost of open.filter(({ isOld }) => isOld)) lost.lose()
  if (isLossUntold) GFun.showMessageNotice(notices.lostWithLine)
  isLossUntold = false
}

GEvent.on('EVENT_RECONNECT_FINISH', open, endCatchUpLater)
GEvent.on('EVENT_LOGIN_OUT', open, () => {
  forget(open)
  for (const wish of [...open]) wish.end()
  isLossUntold = false
})
