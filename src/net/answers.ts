import type { RespErr } from '#gen/proto'
import { GEvent } from '../core/GEvent'
import { GFun } from '../core/GFun'
import { GTime } from '../core/GTime'
import { GView } from '../core/GView'
import { clock } from '../engine/clock'
import type { Messages, RequestName, ResponseName } from '../proto'
import { notices } from '../tables'

/**
 * Longer than a line can be silent before it counts as lost: until then a request may still arrive, and whoever asked
 * once more would pay twice.
 */
const patience = 25 * GTime.SECOND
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
  /** Whether a player who taps on gets the next one only once he could see what has come of this one. */
  isDear?: boolean
  /** Whether he gets none before he pauses. */
  isPurchase?: boolean
  /** Tells whether the request went out. */
  send(): boolean
}

/**
 * The message that answers a wish, when the hub has taken it in; nothing when the wish was not taken or was refused, or
 * when its answer is lost or late.
 */
export interface Outcome<Answer extends ResponseName> extends Promise<Messages[Answer] | undefined> {
  /** Whether it has gone out or waits for its turn: the player has done his part. */
  readonly isTaken: boolean
}

/** From the tap to the answer. */
class OpenWish {
  readonly askedAt = clock.now
  readonly answer: Promise<Messages[ResponseName] | undefined>
  isSent = false
  private tellAnswer!: (message?: Messages[ResponseName]) => void

  constructor(readonly wish: Wish) {
    this.answer = new Promise(resolve => {
      this.tellAnswer = resolve
    })
  }

  begin() {
    this.isSent = this.wish.send()
    if (this.isSent) GTime.once(patience, this, this.giveUp)
    else this.end()
  }

  /** The server does not answer. What would follow now would come when nobody thinks of it any more. */
  private giveUp() {
    if (this.wish.isFree) return this.end()
    forgetWaiting()
    lose([...open])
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

/** In the order in which they came. */
const open: OpenWish[] = []
/** Whether something was lost with the line that the player doesn't know of yet. */
let isLossUntold = false

/** Whether somebody waits for an answer. */
export const isWaiting = () => open.length > 0

const openFor = (request: RequestName) => open.filter(({ wish }) => wish.request === request)

/** The same wish, on its way or waiting for its turn. */
export const findWish = (request: RequestName, contents: string) =>
  openFor(request).find(({ wish }) => wish.contents === contents)

/**
 * Takes a wish once until it is answered. Another one of its kind waits for its turn: what has changed by then the
 * server says. What costs is taken only from a tap that means it.
 */
export function wishFor<Answer extends ResponseName>(wish: Wish<Answer>): Outcome<Answer> {
  const others = openFor(wish.request)
  const earlier = findWish(wish.request, wish.contents)
  if (earlier || !(wish.isFree || GView.isMeant))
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

/** A message has been handled. The server answers in the order in which it was asked. */
export function hearAnswer(name: string, message: object) {
  // The line is there after all.
  if (isLossUntold) GTime.once(catchUp, null, tellLoss)
  const answered = open.find(other => other.isAnsweredBy(name, message))
  answered?.end(name === 'RespErr' ? undefined : message)
}

/** The line is lost. However late it comes back, an answer to what was sent may be among what was missed. */
export function onLineLost() {
  forgetWaiting()
  for (const sent of open) GTime.clearAll(sent)
}

/** What still waits for its turn is never sent. */
function forgetWaiting() {
  for (const other of open.filter(({ isSent }) => !isSent)) {
    isLossUntold = true
    other.end()
  }
}

/** No answer will come to these. */
function lose(wishes: readonly OpenWish[]) {
  for (const lost of wishes.filter(wish => open.includes(wish))) {
    isLossUntold ||= !lost.wish.isFree
    lost.end()
  }
}

/** Once the line is there again, and once is enough, however much it was. */
function tellLoss() {
  if (isLossUntold) GFun.showMessageNotice(notices.lostWithLine)
  isLossUntold = false
}

GEvent.on('EVENT_RECONNECT_FINISH', open, () => {
  const sent = open.filter(({ isSent }) => isSent)
  GTime.once(catchUp, null, () => {
    lose(sent)
    tellLoss()
  })
})
GEvent.on('EVENT_LOGIN_OUT', open, () => {
  forgetWaiting()
  for (const wish of [...open]) wish.end()
  isLossUntold = false
})
