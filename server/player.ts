import { type Draft, encode, type MessageName, type Messages } from '../src/proto'
import { homeOf } from '../src/tables'
import { Kept } from './changes'
import type { Feature } from './feature'
import { ErrorCode, Refusal } from './refusal'
import { beforeAnswer, type Session, withMessages } from './session'
import { isSystemFailure } from './systemFailure'
import { Timekeeper } from './timekeeper'
import type { World } from './world'

/** A player's basic data, for himself and for lists that others see. */
export interface Role {
  name: string
  /** Id of the portrait, as text. */
  avatar: string
  job: number
  level: number
  vip: number
  knight: number
  /** Recalculated after each rule. */
  power: number
  /** In seconds. */
  created: number
}

/** Completes a role. A new one lacks most of these fields, an older one may lack some. */
export function roleFrom(known: Partial<Role>): Role {
  const start = { name: '', avatar: '1', job: 1, level: 1, vip: 0, knight: 0, power: 0, created: 0 }
  return { ...start, ...known }
}

/** The saved state, which must be plain data. Each feature has a part of its own. */
interface State {
  role: Role
  /** How many seconds the player's clock is ahead of the real time. */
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
 * Escapes all characters above 255. A single one of them doubles the memory that the whole string takes for as long as
 * the player is loaded.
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

/** The connection to a player's client. */
export interface Line {
  /** The platform on which he plays: a row of the `Platform` table. */
  readonly platform?: string
  send(name: MessageName, index: number, body: Uint8Array): void
  close(): void
}

export class Player extends Timekeeper {
  line?: Line
  readonly kept: Kept<State>
  /** Messages that are sent once the running rule is saved. */
  outgoing: { name: MessageName; body: Uint8Array }[] = []
  session?: Session
  private nextDeadline = Number.POSITIVE_INFINITY
  /** Features that are skipped, as their `settle` has failed for the saved state. */
  private readonly unsettled = new Set<Feature>()
  private settling?: Feature
  /** Whether his state has been settled since he was loaded or went away. */
  isSettled = false

  constructor(
    world: World,
    readonly uid: number,
    readonly account: string,
    /** The last saved state, as JSON. */
    text: string,
  ) {
    super(world)
    this.kept = new Kept(text, stateFrom, narrow)
  }

  get state() {
    this.world.changes.see(this)
    return this.kept.state
  }

  /** Number of the player's home server. */
  get sid() {
    return homeOf(this.uid)
  }

  /** The player's home server, with the state that its players share. */
  get realm() {
    return this.world.realm(this.sid)
  }

  get role() {
    return this.state.role
  }

  /** Debug commands move the clock of this player only. */
  get ahead() {
    return this.state.ahead
  }

  /**
   * Whether a time has come. Accepts requests up to a second early, as the client's clock may be ahead by that much.
   */
  isDue(time: number) {
    return time <= this.exactNow + 1
  }

  /** Converts a time of the server's clock to the player's clock. */
  fromRealm(time: number) {
    return Math.floor(time - this.realm.ahead + this.ahead)
  }

  /** A new id for something that the player owns, such as equipment, a servitor or a mail. */
  newId() {
    return ++this.state.lastId
  }

  /** Sends a message once the running rule is saved. Without a session that can be resumed, the message is dropped. */
  send<N extends MessageName>(name: N, message: Draft<Messages[N]>) {
    if (this.world.changes.acting !== this)
      throw new Error('The running rule belongs to another player: use `afterwards`')
    if (this.session && this.world.expects(this)) this.outgoing.push({ name, body: encode(name, message) })
  }

  /**
   * Runs a rule on this player. If it throws, its changes and messages are undone. Otherwise it is saved, and the
   * client gets the messages after that.
   */
  run(rule: () => void) {
    this.world.changes.run(rule, this)
  }

  /**
   * Runs the rule of a request. A moment later, it is saved and answered together with other requests. Deadlines that
   * are due run first, so that nothing counts for a day that is over.
   */
  answer(route: string, rule: () => void) {
    if (this.next() <= this.now) this.proceed()
    if (this.session) this.session = beforeAnswer(this.session)
    this.world.changes.runSoon(rule, this, error => this.answerError(route, error))
  }

  /** Updates what depends on the state of other features. */
  settle() {
    for (const feature of this.world.features) {
      if (this.unsettled.has(feature)) continue
      this.settling = feature
      feature.settle?.(this)
    }
    this.settling = undefined
    this.nextDeadline = this.next()
  }

  /** Excludes a feature whose `settle` has failed for the saved state, so that the player can go on without it. */
  leaveOut(error: unknown) {
    if (!this.settling || isSystemFailure(error)) throw error
    this.unsettled.add(this.settling)
    this.settling = undefined
    this.report(error)
  }

  /** Runs a step that only sends messages. If a feature fails there, they are dropped, and the rule goes on. */
  attempt(step: () => void) {
    const sent = this.outgoing.length
    try {
      step()
    } catch (error) {
      if (isSystemFailure(error)) throw error
      this.outgoing.length = sent
      this.report(error)
    }
  }

  /** The session as it will be once the waiting messages are sent. */
  get nextSession() {
    return this.session && withMessages(this.session, this.outgoing)
  }

  /** Sends the waiting messages, as the rule has been saved. */
  deliver() {
    const { outgoing } = this
    this.session = this.nextSession
    this.outgoing = []
    let index = (this.session?.index ?? 0) - outgoing.length
    for (const { name, body } of outgoing) this.line?.send(name, ++index, body)
    this.waitUntil(this.nextDeadline)
  }

  /** Sends a message at once. The player isn't saved for it, as it has no lasting importance. */
  pass(name: MessageName, body: Uint8Array) {
    if (!this.session) return
    this.session = withMessages(this.session, [{ name, body }])
    this.line?.send(name, this.session.index, body)
  }

  /** A player who is away has no timer. */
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

  /** The client has disconnected. Saves the session, so that it can be resumed. */
  leave() {
    this.stopWaiting()
    this.unsettled.clear()
    this.isSettled = false
    if (this.session) this.session = { ...this.session, connected: false }
    try {
      this.world.save([this])
    } finally {
      this.line = undefined
    }
  }

  /** Tells the client that its request has failed. */
  answerError(route: string, error: unknown) {
    const refusal = error instanceof Refusal ? error : undefined
    if (!refusal) this.report(error, route)
    const message = {
      code: refusal?.code ?? ErrorCode.fault,
      route,
      info: refusal?.message ?? 'Server error',
    }
    // Errors have no index of their own, so that they aren't repeated after a reconnection.
    this.line?.send('RespErr', this.session?.index ?? 1, encode('RespErr', message))
  }

  report(error: unknown, route = '') {
    console.error(`Player ${this.uid} ${route}:`, error)
  }
}
