import type { Draft, MessageName, Messages } from '../src/proto'
import { Kept } from './changes'
import { dayEnd } from './clock'
import type { Feature } from './feature'
import type { Head } from './files'
import { inhabitantsOf } from './inhabitants'
import { Timekeeper } from './timekeeper'
import type { World } from './world'

/** A part of the state that the players of a server share. */
export class SharedPart extends Kept<Record<string, unknown>> {
  constructor(
    readonly realm: Realm,
    readonly name: string,
    text: string,
  ) {
    super(text)
  }
}

/** One server as its players know it: the state that they share, and a clock of its own. */
export class Realm extends Timekeeper {
  readonly parts = new Map<string, SharedPart>()
  private madeUp?: { today: number; heads: Head[] }

  constructor(
    world: World,
    readonly sid: number,
  ) {
    super(world)
  }

  /** Everybody who lives on this server: its players, as they were last saved, and its inhabitants. */
  get residents(): Head[] {
    const today = dayEnd(this)
    if (this.madeUp?.today !== today) this.madeUp = { today, heads: inhabitantsOf(this) }
    return [...this.world.playersOf(this.sid), ...this.madeUp.heads]
  }

  /** A part of the shared state; `shared` adds its type. With `isRead`, the part isn't saved with the rule. */
  part(name: string, isRead = false) {
    let part = this.parts.get(name)
    if (!part) {
      part = new SharedPart(this, name, this.world.files.readShared(this.sid, name))
      this.parts.set(name, part)
    }
    const { changes } = this.world
    if (isRead) changes.look(part)
    else changes.touch(part)
    return part.state
  }

  private get clock() {
    return this.part('clock') as { ahead?: number }
  }

  get ahead() {
    return this.clock.ahead ?? 0
  }

  /** Sends a message to everyone who is online on this server, once the running rule is saved. */
  announce<N extends MessageName>(name: N, message: Draft<Messages[N]>) {
    this.world.tell(player => player.sid === this.sid, name, message)
  }

  /** Runs a rule that belongs to no player. */
  run(rule: () => void) {
    this.world.changes.run(rule)
  }

  /** Sets the clock to a time in seconds; 0 resets it to the real time. */
  setClock(time: number) {
    this.clock.ahead = time && time - Date.now() / 1000
  }

  /** Called when shared state has changed, which may also change the next deadline. */
  changed() {
    this.waitUntil(this.next())
  }

  protected deadline(feature: Feature) {
    return feature.shared?.nextAt?.(this)
  }

  protected meet(feature: Feature) {
    this.run(() => feature.shared?.due?.(this))
  }

  report(error: unknown) {
    console.error(`Server ${this.sid}:`, error)
  }
}
