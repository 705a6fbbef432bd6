import type { RespErr } from '#gen/proto'
import { GEvent } from '../core/GEvent'
import { GFun } from '../core/GFun'
import { GView } from '../core/GView'
import type { Messages, RequestName, ResponseName } from '../proto'
import { notices } from '../tables'

/**
 * A request without an answer counts as lost at this heartbeat. The server ends a connection after three heartbeats
 * without a sign of the client, and messages come in order. So by the fourth one, the server would have answered.
 */
const patience = 4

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
  readonly answer: Promise<Messages[ResponseName] | undefined>
  isSent = false
  /** How many heartbeats it still waits for. Endless while only a reconnection can tell whether it was lost. */
  beatsLeft = patience
  private tellAnswer!: (message?: Messages[ResponseName]) => void

  constructor(readonly wish: Wish) {
    this.answer = new Promise(resolve => {
      this.tellAnswer = resolve
    })
  }

  begin() {
    this.isSent = this.wish.send()
    if (!this.isSent) this.end()
  }

  /** If it is lost, those queued behind it are dropped as well, since the player is told that nothing was done. */
  hearHeartbeat() {
    if (--this.beatsLeft > 0) return
    forget(openFor(this.wish.request))
    this.lose()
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
  const answered = open.find(other => other.isAnsweredBy(name, message))
  answered?.end(name === 'RespErr' ? undefined : message)
}

/** Ends the requests that can't be answered any more, and tells the player once. */
export function hearHeartbeat() {
  for (const sent of open.filter(({ isSent }) => isSent)) sent.hearHeartbeat()
  if (isLossUntold) GFun.showMessageNotice(notices.lostWithLine)
  isLossUntold = false
}

/** Drops queued requests. Those that were sent stay open, as their answers may be among the missed messages. */
export function onLineLost() {
  forget(open)
  for (const sent of open) sent.beatsLeft = Number.POSITIVE_INFINITY
}

/** Drops those that were not sent yet. */
function forget(wishes: readonly OpenWish[]) {
  for (const waiting of wishes.filter(({ isSent }) => !isSent)) waiting.lose()
}

/** The server sends the missed messages now, and a heartbeat behind them. */
function onLineBack() {
  for (const old of open.filter(({ beatsLeft }) => beatsLeft === Number.POSITIVE_INFINITY)) old.beatsLeft = 1
}

GEvent.on('EVENT_RECONNECT_FINISH', open, onLineBack)
GEvent.on('EVENT_LOGIN_OUT', open, () => {
  forget(open)
  for (const wish of [...open]) wish.end()
  isLossUntold = false
})
