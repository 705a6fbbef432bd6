import { createHash, randomBytes, timingSafeEqual } from 'node:crypto'
import type { MessageName } from '../src/proto'

/**
 * What it takes to go on over a new connection: the numbered messages that the client has not acknowledged.
 * It is saved with the player's state, so a restart of the server is a dropped connection like any other.
 */
export interface Session {
  /** SHA-256 of the token that the client has to show. */
  readonly token: string
  /** Number of the last message. */
  readonly index: number
  /** Up to this number nothing can be sent again. */
  readonly dropped: number
  readonly kept: readonly KeptMessage[]
  /** Whether the client was still there when the session was saved. */
  readonly connected: boolean
}

/** Index, name, body in base64. */
type KeptMessage = readonly [index: number, name: MessageName, body: string]

/** In characters. This much a busy world says before it is known that a line is cut. */
const mostKept = 2 ** 18
/**
 * The same of what came before a request. Who asks has a line, and acknowledges every tenth message; but on a bad one he
 * may have missed what he was told after some reconnections in a row, each time 30,000 in a world that talks much.
 */
const mostOnTheWay = 2 ** 16

const hash = (token: string) => createHash('sha256').update(token).digest('base64url')

export function newSession() {
  const token = randomBytes(24).toString('base64url')
  const session: Session = { token: hash(token), index: 0, dropped: 0, kept: [], connected: true }
  return { session, token }
}

export function opens(session: Session, token: string) {
  return timingSafeEqual(Buffer.from(hash(token)), Buffer.from(session.token))
}

export function withMessages(session: Session, messages: { name: MessageName; body: Uint8Array }[]): Session {
  const kept = [...session.kept]
  let { index } = session
  for (const { name, body } of messages) {
    index++
    // A client that never got its token cannot ask for a replay.
    if (name !== 'RespReToken') kept.push([index, name, Buffer.from(body).toString('base64')])
  }
  return withAtMost(mostKept, { ...session, index, kept })
}

/** The client asks for something: with the answer all that is kept will be saved. */
export const beforeAnswer = (session: Session) => withAtMost(mostOnTheWay, session)

function withAtMost(most: number, session: Session): Session {
  let size = 0
  const last = session.kept.findLast(([, name, body]) => {
    size += name.length + body.length
    return size > most
  })
  return last ? acknowledged(session, last[0]) : session
}

export function acknowledged(session: Session, index: number): Session {
  if (index <= session.dropped || index > session.index) return session
  return { ...session, dropped: index, kept: session.kept.filter(([other]) => other > index) }
}

/** Its time is over: the token is known still, but there is nothing to go on with. */
export const ended = (session: Session): Session => ({ ...session, dropped: session.index, kept: [] })

/** More than a client can get between two savings. */
const leap = 2 ** 16

/**
 * A session as it was saved. When the process ended without a word, the client may have got messages with numbers
 * that were not saved any more: it would take new ones with the same numbers for those.
 */
export function restored(session: Session): Session {
  return session.connected ? { ...session, index: session.index + leap } : session
}

/** What the client missed after a message; nothing when that can no longer be told. */
export function missedAfter(session: Session, index: number): readonly KeptMessage[] | undefined {
  if (index < Math.max(1, session.dropped)) return undefined
  return session.kept.filter(([other]) => other > index)
}
