import { type Draft, encode, type MessageName, type Messages } from '../src/proto'
import type { Feature } from './feature'
import { ErrorCode, Refusal } from './refusal'
import { type Session, withMessages } from './session'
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

/** Where a player's messages go. */
export interface Line {
  send(name: MessageName, index: number, body: Uint8Array): void
  close(): void
}

const longestWait = 24 * 3600 * 1000
/** Seconds after which a feature whose rule failed at a deadline is tried again. */
const retryAfter = 60

export class Player {
  line?: Line
  private outgoing: { name: MessageName; body: Uint8Array }[] = []
  private announcements: (() => void)[] = []
  private timer?: NodeJS.Timeout
  private readonly failedUntil = new Map<Feature, number>()
  /** Features that fail to settle the state as it was saved. */
  private readonly unsettled = new Set<Feature>()
  private settling?: Feature

  constructor(
    readonly world: World,
    readonly uid: number,
    readonly account: string,
    /** The state as it was saved last. */
    private text: string,
    public session?: Session,
    public state = stateFrom(text),
  ) {}

  /** Server the player is at home on. */
  get sid() {
    return this.uid & 4095
  }

  get role() {
    return this.state.role
  }

  /** The player's clock in whole seconds. Debug commands move it, for this player alone. */
  get now() {
    return Math.floor(this.exactNow)
  }

  /** Whether a time has come. The client's clock runs up to a second ahead, and it asks at once. */
  isDue(time: number) {
    return time <= this.exactNow + 1
  }

  private get exactNow() {
    return Date.now() / 1000 + this.state.ahead
  }

  /** For a new piece of the player's, such as equipment, a servitor, a mail. */
  newId() {
    return ++this.state.lastId
  }

  /** Goes out when the running rule has succeeded and is saved. Nothing is sent to a player who is away. */
  send<N extends MessageName>(name: N, message: Draft<Messages[N]>) {
    if (this.session) this.outgoing.push({ name, body: encode(name, message) })
  }

  /** Sends a message to everyone online on this server, the player too, when the running rule has succeeded. */
  announce<N extends MessageName>(name: N, message: Draft<Messages[N]>) {
    const body = encode(name, message)
    this.announcements.push(() => this.world.sendToAll(this.sid, name, body))
  }

  /**
   * Runs a rule on this player. When it throws, the state is as before and nothing was sent; else it is saved,
   * and only then does the client hear of it.
   */
  run(rule: () => void) {
    let next = Number.POSITIVE_INFINITY
    this.settling = undefined
    try {
      rule()
      this.settle()
      next = Math.min(...this.world.features.map(feature => this.nextAt(feature)))
      const text = JSON.stringify(this.state)
      const session = this.session && withMessages(this.session, this.outgoing)
      if (text !== this.text || this.outgoing.length) this.world.save(this, text, session)
      this.text = text
      this.session = session
    } catch (error) {
      this.state = stateFrom(this.text)
      this.outgoing = []
      this.announcements = []
      throw error
    }
    this.deliver()
    this.wakeAt(next)
  }

  /** Brings up to date what follows from other features' state. */
  private settle() {
    for (const feature of this.world.features) {
      if (this.unsettled.has(feature)) continue
      this.settling = feature
      feature.settle?.(this)
    }
    this.settling = undefined
  }

  /**
   * Settles what new tables and new features have changed. A feature that fails at it settles no more, and keeps
   * the player from nothing else.
   */
  refresh() {
    try {
      this.run(() => {})
    } catch (error) {
      if (!this.settling) throw error
      this.unsettled.add(this.settling)
      this.world.report(this, error)
      this.refresh()
    }
  }

  /** Runs a step that only sends. When it fails, the rule goes on without its messages. */
  attempt(step: () => void) {
    const sent = this.outgoing.length
    try {
      step()
    } catch (error) {
      this.outgoing.length = sent
      this.world.report(this, error)
    }
  }

  private deliver() {
    const { outgoing, announcements } = this
    this.outgoing = []
    this.announcements = []
    let index = (this.session?.index ?? 0) - outgoing.length
    for (const { name, body } of outgoing) this.line?.send(name, ++index, body)
    for (const announce of announcements) announce()
  }

  /** A message of no lasting worth: it is not saved by itself. */
  pass(name: MessageName, body: Uint8Array) {
    if (!this.session) return
    this.session = withMessages(this.session, [{ name, body }])
    this.line?.send(name, this.session.index, body)
  }

  /** Runs everything whose time has come, and waits for what comes next. */
  catchUp() {
    for (const feature of this.world.features) {
      try {
        for (let at = this.nextAt(feature); at <= this.now; ) {
          this.run(() => feature.due?.(this))
          const next = this.nextAt(feature)
          if (next <= at) throw new Error('A deadline stays where it is')
          at = next
        }
      } catch (error) {
        this.rest(feature, error)
      }
    }
    this.wakeAt(Math.min(...this.world.features.map(feature => this.nextAt(feature))))
  }

  private rest(feature: Feature, error: unknown) {
    this.failedUntil.set(feature, this.now + retryAfter)
    this.world.report(this, error)
  }

  private nextAt(feature: Feature) {
    const retry = this.failedUntil.get(feature) ?? 0
    if (retry > this.now) return retry
    try {
      return feature.nextAt?.(this) ?? Number.POSITIVE_INFINITY
    } catch (error) {
      this.rest(feature, error)
      return this.now + retryAfter
    }
  }

  private wakeAt(time: number) {
    clearTimeout(this.timer)
    if (!this.line || time === Number.POSITIVE_INFINITY) return
    const wait = Math.max(0, (time - this.exactNow) * 1000)
    this.timer = setTimeout(() => this.catchUp(), Math.min(Math.ceil(wait), longestWait))
  }

  /** The client is gone: its session waits for it on disk. */
  leave() {
    clearTimeout(this.timer)
    if (this.session) this.session = { ...this.session, connected: false }
    this.world.save(this, this.text, this.session)
    this.line = undefined
  }

  /** Answers a request that failed. */
  answerError(route: string, error: unknown) {
    const refusal = error instanceof Refusal ? error : undefined
    if (!refusal) this.world.report(this, error, route)
    const message = {
      code: refusal?.code ?? ErrorCode.fault,
      route,
      info: refusal?.message ?? 'Server error',
    }
    this.pass('RespErr', encode('RespErr', message))
  }
}
