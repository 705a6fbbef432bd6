import { type Draft, encode, type MessageName, type Messages } from '../src/proto'
import { homeOf } from '../src/tables'
import { Kept } from './changes'
import type { Feature } from './feature'
import { ErrorCode, Refusal } from './refusal'
import { beforeAnswer, type Session, withMessages } from './session'
import { Timekeeper } from './timekeeper'
import type { World } from './world'

/** Who the player is, for himself and in the lists of others. */
export interface Role {
  name: string
  /** Id of the portrait, as text. */
  avatar: string
  job: number
  level: number
  vip: number
  knight: number
  /** As of the last rule. */
  power: number
  /** In seconds. */
  created: number
}

/** A role as it begins; an older one may lack some of these fields. */
export function roleFrom(known: Partial<Role>): Role {
  const start = { name: '', avatar: '1', job: 1, level: 1, vip: 0, knight: 0, power: 0, created: 0 }
  return { ...start, ...known }
}

/** What JSON can hold; each feature keeps a part of its own. */
interface State {
  role: Role
  /** Seconds that the player's clock is ahead of the real one. */
  ahead: number
  lastId: number
  [part: string]: unknown
}

function stateFrom(text: string): State {
  const state = JSON.parse(text) as State
  return { ...state, role: roleFrom(state.role) }
}

const isWide = /[\u0100-\uffff]/
const [backslash, u] = [0x5c, 0x75]
const digits = Buffer.from('0123456789abcdef')

/**
 * The same JSON without wide letters: with one of them in it, a text takes twice the memory as long as the player is here.
 */
function narrow(text: string) {
  if (!isWide.test(text)) return text
  const bytes = Buffer.allocUnsafe(text.length * 6)
  let length = 0
  for (let at = 0; at < text.length; at++) {
    const letter = text.charCodeAt(at)
    if (letter < 256) bytes[length++] = letter
    else {
      bytes[length++] = backslash
      bytes[length++] = u
      for (let shift = 12; shift >= 0; shift -= 4) bytes[length++] = digits[(letter >> shift) & 15]!
    }
  }
  return bytes.toString('latin1', 0, length)
}

/** Where a player's messages go. */
export interface Line {
  /** Where he plays from, a row of Platform. */
  readonly platform?: string
  send(name: MessageName, index: number, body: Uint8Array): void
  close(): void
}

export class Player extends Timekeeper {
  line?: Line
  readonly kept: Kept<State>
  /** Messages that wait for the running rule to succeed. */
  outgoing: { name: MessageName; body: Uint8Array }[] = []
  session?: Session
  private nextDeadline = Number.POSITIVE_INFINITY
  /** Features that fail to settle the state as it was saved. */
  private readonly unsettled = new Set<Feature>()
  private settling?: Feature
  /** Whether a rule has run on him since he was loaded or went away. */
  isSettled = false

  constructor(
    world: World,
    readonly uid: number,
    readonly account: string,
    /** The state as it was saved last. */
    text: string,
  ) {
    super(world)
    this.kept = new Kept(text, stateFrom, narrow)
  }

  get state() {
    this.world.changes.see(this)
    return this.kept.state
  }

  /** Number of the server that the player is at home on. */
  get sid() {
    return homeOf(this.uid)
  }

  /** That server: what its players share. */
  get realm() {
    return this.world.realm(this.sid)
  }

  get role() {
    return this.state.role
  }

  /** Debug commands move the player's clock, for him alone. */
  get ahead() {
    return this.state.ahead
  }

  /** Whether a time has come. The client's clock runs up to a second ahead, and it asks at once. */
  isDue(time: number) {
    return time <= this.exactNow + 1
  }

  /** A time on the clock of the server, as the player's own clock shows it. */
  fromRealm(time: number) {
    return Math.floor(time - this.realm.ahead + this.ahead)
  }

  /** For a new piece of the player's, such as equipment, a servitor, a mail. */
  newId() {
    return ++this.state.lastId
  }

  /** Goes out when the running rule has succeeded and is saved. Nothing is sent to a player who is away. */
  send<N extends MessageName>(name: N, message: Draft<Messages[N]>) {
    if (this.world.changes.acting !== this)
      throw new Error('The rule is about another player: see `afterwards`')
    if (this.session && this.world.expects(this)) this.outgoing.push({ name, body: encode(name, message) })
  }

  /**
   * Runs a rule on this player. When it throws, the state is as before and nothing was sent; else it is saved,
   * and only then does the client hear of it.
   */
  run(rule: () => void) {
    this.world.changes.run(rule, this)
  }

  /**
   * The same for a request. It is saved and answered in a moment, together with those of others. What has come due comes
   * before it, so that nothing counts for a day that is over.
   */
  answer(route: string, rule: () => void) {
    if (this.next() <= this.now) this.proceed()
    if (this.session) this.session = beforeAnswer(this.session)
    this.world.changes.runSoon(rule, this, error => this.answerError(route, error))
  }

  /** Brings up to date what follows from other features' state. */
  settle() {
    for (const feature of this.world.features) {
      if (this.unsettled.has(feature)) continue
      this.settling = feature
      feature.settle?.(this)
    }
    this.settling = undefined
    this.nextDeadline = this.next()
  }

  /** A feature that fails to settle what was saved settles no more, and keeps the player from nothing else. */
  leaveOut(error: unknown) {
    if (!this.settling) throw error
    this.unsettled.add(this.settling)
    this.settling = undefined
    this.report(error)
  }

  /** Runs a step that only sends. When it fails, the rule goes on without its messages. */
  attempt(step: () => void) {
    const sent = this.outgoing.length
    try {
      step()
    } catch (error) {
      this.outgoing.length = sent
      this.report(error)
    }
  }

  /** The session as it is once the waiting messages are out. */
  get nextSession() {
    return this.session && withMessages(this.session, this.outgoing)
  }

  /** The rule is saved: the client may hear of it. */
  deliver() {
    const { outgoing } = this
    this.session = this.nextSession
    this.outgoing = []
    let index = (this.session?.index ?? 0) - outgoing.length
    for (const { name, body } of outgoing) this.line?.send(name, ++index, body)
    this.waitUntil(this.nextDeadline)
  }

  /** A message of no lasting worth: it is not saved by itself. */
  pass(name: MessageName, body: Uint8Array) {
    if (!this.session) return
    this.session = withMessages(this.session, [{ name, body }])
    this.line?.send(name, this.session.index, body)
  }

  /** Nobody waits with a player who is away. */
  protected override waitUntil(time: number) {
    super.waitUntil(this.line ? time : Number.POSITIVE_INFINITY)
  }

  protected override wake() {
    this.world.turns.add(this)
  }

  override stopWaiting() {
    super.stopWaiting()
    this.world.turns.drop(this)
  }

  protected deadline(feature: Feature) {
    return feature.nextAt?.(this)
  }

  protected meet(feature: Feature) {
    this.world.changes.runSoon(
      () => feature.due?.(this),
      this,
      error => this.retry(error),
    )
  }

  /** The client is gone: its session waits for it on disk. */
  leave() {
    this.stopWaiting()
    this.unsettled.clear()
    this.isSettled = false
    if (this.session) this.session = { ...this.session, connected: false }
    this.world.save([this])
    this.line = undefined
  }

  /** Answers a request that failed. */
  answerError(route: string, error: unknown) {
    const refusal = error instanceof Refusal ? error : undefined
    if (!refusal) this.report(error, route)
    const message = {
      code: refusal?.code ?? ErrorCode.fault,
      route,
      info: refusal?.message ?? 'Server error',
    }
    // It has no number of its own: after a reconnection it would come too late.
    this.line?.send('RespErr', this.session?.index ?? 1, encode('RespErr', message))
  }

  report(error: unknown, route = '') {
    console.error(`Player ${this.uid} ${route}:`, error)
  }
}
