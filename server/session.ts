import { createHash, randomBytes, timingSafeEqual } from 'node:crypto'
import type { MessageName } from '../src/proto'

/**
 * State for resuming a session over a new connection: the numbered messages that the client hasn't acknowledged. It is
 * saved with the player's state, so that clients survive a restart of the server like any lost connection.
 */
export interface Session {
  /** SHA-256 of the token that the client has to send. */
  readonly token: string
  /** Number of the last message. */
  readonly index: number
  /** Messages up to this number are no longer kept. */
  readonly dropped: number
  readonly kept: readonly KeptMessage[]
  /** Whether the client was still connected when the session was saved. */
  readonly connected: boolean
}

/** Index, name, body in base64. */
type KeptMessage = readonly [index: number, name: MessageName, body: string]

/**
 * Maximum size of the kept messages, in characters. A busy server sends this much before it notices a lost connection.
 */
const mostKept = 2 ** 18
/**
 * The same limit when a request arrives. Such a client is connected, and acknowledges every tenth message. On a bad
 * line, however, it may have missed the messages after several reconnections in a row, which can be 30,000 characters
 * each time on a busy server.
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
    // Without this message, a client has no token and can't resume the session, so it is never sent again.
    if (name !== 'RespReToken') kept.push([index, name, Buffer.from(body).toString('base64')])
  }
  return withAtMost(mostKept, { ...session, index, kept })
}

/** Called when a request arrives. Keeps fewer messages, as all of them are saved with the answer. */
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

/** An expired session: its token is still recognized, but no messages are kept. */
export const ended = (session: Session): Session => ({ ...session, dropped: session.index, kept: [] })

/** More messages than a client can get between two saves. */
const leap = 2 ** 16

/**
 * A saved session after loading. If the process was killed, the client may have received messages whose numbers weren't
 * saved. New messages skip those numbers, as the client would take them for the old ones.
 */
export function restored(session: Session): Session {
  return session.connected ? { ...session, index: session.index + leap } : session
}

/** The messages after this number, which the client has missed. Undefined if some of them are no longer kept. */
export function missedAfter(session: Session, index: number): readonly KeptMessage[] | undefined {
  if (index < Math.max(1, session.dropped)) return undefined
  return session.kept.filter(([other]) => other > index)
}
