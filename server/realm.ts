import type { Draft, MessageName, Messages } from '../src/proto'
import { Kept } from './changes'
import { dayEnd } from './clock'
import type { Feature } from './feature'
import type { Head } from './files'
import { inhabitantsOf } from './inhabitants'
import { Timekeeper } from './timekeeper'
import type { World } from './world'

/** A part of what the players of a server share. */
export class SharedPart extends Kept<Record<string, unknown>> {
  constructor(
    readonly realm: Realm,
    readonly name: string,
    text: string,
  ) {
    super(text)
  }
}

/** One server of the list as its players know it: what they share, on a clock of its own. */
export class Realm extends Timekeeper {
  readonly parts = new Map<string, SharedPart>()
  private madeUp?: { today: number; heads: Head[] }

  constructor(
    world: World,
    readonly sid: number,
  ) {
    super(world)
  }

  /** Everybody who lives here: the players, as they were saved last, and whom the server makes up. */
  get residents(): Head[] {
    const today = dayEnd(this)
    if (this.madeUp?.today !== today) this.madeUp = { today, heads: inhabitantsOf(this) }
    return [...this.world.playersOf(this.sid), ...this.madeUp.heads]
  }

  /** What a feature keeps here; `shared` gives it its type. What is only read is not saved with the rule. */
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

  /** Sends a message to everyone online here, when the running rule has succeeded. */
  announce<N extends MessageName>(name: N, message: Draft<Messages[N]>) {
    this.world.tell(player => player.sid === this.sid, name, message)
  }

  /** Runs a rule that is no player's. */
  run(rule: () => void) {
    this.world.changes.run(rule)
  }

  /** Moves the clock to a time; 0 gives back the real one. */
  setClock(time: number) {
    this.clock.ahead = time && time - Date.now() / 1000
  }

  /** Something that is shared has changed, so maybe what comes next. */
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
