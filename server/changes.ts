import type { Player } from './player'
import { isSystemFailure } from './systemFailure'

/** A state that rules change, in three versions: the current one, the one after the last step, and the saved one. */
export class Kept<State extends object = object> {
  state: State
  private held: string

  constructor(
    /** JSON. */
    private saved: string,
    private readonly read: (text: string) => State = JSON.parse,
    private readonly spell = (json: string) => json,
  ) {
    this.held = saved
    this.state = read(saved)
  }

  /** Serializes the current state. */
  write() {
    return this.spell(JSON.stringify(this.state))
  }

  /** The serialized state after the last step. */
  get text() {
    return this.held
  }

  get isChanged() {
    return this.held !== this.saved
  }

  hold(text: string) {
    this.held = text
  }

  undoStep() {
    this.state = this.read(this.held)
  }

  /** Restores the state after an earlier step. */
  goBack(text: string) {
    this.held = text
    this.undoStep()
  }

  undoAll() {
    this.goBack(this.saved)
  }

  settleSaved() {
    this.saved = this.held
  }
}

interface Keeper {
  /** Saves everything or, if it throws, nothing. */
  save(players: readonly Player[], changed: readonly Kept[]): void
  /** Updates what others can read about these players. */
  note(players: Iterable<Player>): void
  find(uid: number): Player | undefined
  readonly debug: boolean
}

/** Successful rules that will be saved together. */
const newGroup = () => ({
  changed: new Set<Kept>(),
  players: new Set<Player>(),
  told: [] as (() => void)[],
  /** Called if the group can't be saved. */
  failed: [] as ((error: unknown) => void)[],
})

/** Milliseconds between two saves while many requests arrive. */
const pause = 20

/**
 * Runs rules, one at a time. Each rule is a transaction: its changes are saved as a whole or undone as a whole. Its
 * effects on other players run as further steps once it has succeeded, and belong to the same save; a step that fails
 * is undone alone, unless the system has failed. Requests that arrive at the same moment are saved together, and all
 * answers wait for that.
 */
export class Changes {
  /** The player whose step is running. */
  acting?: Player
  private isRunning = false
  /** States that the running step may have changed. */
  private readonly touched = new Set<Kept>()
  /** Shared states that the running step only reads. */
  private readonly read = new Set<Kept>()
  /** Other players whom the running step reads. */
  private readonly seen = new Set<Player>()
  private following: { uid: number; rule: (player: Player) => void }[] = []
  private told: (() => void)[] = []
  private group = newGroup()
  private saving?: NodeJS.Timeout
  /** When the next save is due, and when the last one was, as times of `performance.now()`. */
  private savesAt = 0
  private savedAt = 0

  constructor(private readonly world: Keeper) {}

  touch(kept: Kept) {
    if (this.isRunning) this.touched.add(kept)
  }

  look(kept: Kept) {
    if (this.isRunning && this.world.debug) this.read.add(kept)
  }

  see(player: Player) {
    if (this.isRunning && player !== this.acting) this.seen.add(player)
  }

  /** Runs a rule on a player once the running one has succeeded. */
  follow(uid: number, rule: (player: Player) => void) {
    this.expectRunning()
    this.following.push({ uid, rule })
  }

  /** Calls `message` once everything is saved. */
  tell(message: () => void) {
    this.expectRunning()
    this.told.push(message)
  }

  private expectRunning() {
    if (!this.isRunning) throw new Error('No rule is running')
  }

  /** Runs a rule, and saves it at once. */
  run(rule: () => void, player?: Player) {
    this.execute(rule, player)
    this.save()
  }

  /**
   * Runs a rule and saves it shortly afterwards, together with others. If that fails, the rule is undone and `failed`
   * gets the error.
   */
  runSoon(rule: () => void, player: Player, failed: (error: unknown) => void) {
    this.execute(rule, player)
    this.group.failed.push(failed)
    const now = performance.now()
    if (!this.saving) {
      this.savesAt = Math.max(now, this.savedAt + pause)
      this.saving = setTimeout(this.saveNow, this.savesAt - now)
    }
    // Saves at once after a broadcast, so that no answer to a later request overtakes it. Also if the timer is late, as
    // a busy server may never run it.
    if (this.group.told.length || now > this.savesAt + pause) this.saveNow()
  }

  /** Saves all waiting rules now. Errors are ignored here, as the `failed` callbacks have reported them. */
  saveNow = () => {
    try {
      this.save()
    } catch {}
  }

  private execute(rule: () => void, player?: Player) {
    if (this.isRunning)
      throw new Error('A rule is running already: use `afterwards` to run another one once it has succeeded')
    this.isRunning = true
    /** Each state as it was before the rule. */
    const before = new Map<Kept, string>()
    const sent = new Map<Player, number>()
    const settled: Player[] = []
    const take = (rule: () => void, player?: Player) => {
      if (player && !sent.has(player)) sent.set(player, player.outgoing.length)
      this.step(rule, before, player)
    }
    // Features and tables may have changed since the player was saved. A step of its own settles his state first.
    const begin = (player: Player) => {
      while (!player.isSettled) {
        try {
          take(() => {}, player)
          player.isSettled = true
          settled.push(player)
        } catch (error) {
          player.leaveOut(error)
        }
      }
    }
    try {
      if (player) begin(player)
      take(rule, player)
      for (let next = this.following.shift(); next; next = this.following.shift()) {
        const { uid, rule } = next
        try {
          const other = this.world.find(uid)
          if (!other) continue
          begin(other)
          take(() => rule(other), other)
        } catch (error) {
          if (isSystemFailure(error)) throw error
          console.error(`Player ${uid}:`, error)
        }
      }
      const { changed, players, told } = this.group
      for (const kept of before.keys()) changed.add(kept)
      for (const player of sent.keys()) players.add(player)
      told.push(...this.told)
      this.world.note(sent.keys())
    } catch (error) {
      for (const [kept, text] of before) kept.goBack(text)
      for (const [player, length] of sent) player.outgoing.length = length
      for (const player of settled) player.isSettled = false
      throw error
    } finally {
      this.told = []
      this.following = []
      this.isRunning = false
    }
  }

  private save() {
    clearTimeout(this.saving)
    this.saving = undefined
    const { changed, players, told, failed } = this.group
    if (!players.size && !changed.size && !told.length) return
    this.group = newGroup()
    const fresh = [...changed].filter(kept => kept.isChanged)
    try {
      this.world.save(
        [...players].filter(({ kept, outgoing }) => kept.isChanged || outgoing.length),
        fresh,
      )
    } catch (error) {
      for (const kept of changed) kept.undoAll()
      for (const player of players) {
        player.outgoing = []
        player.isSettled = false
      }
      this.world.note(players)
      for (const tell of failed) tell(error)
      throw error
    }
    this.savedAt = performance.now()
    for (const kept of fresh) kept.settleSaved()
    for (const player of players) player.deliver()
    for (const message of told) {
      try {
        message()
      } catch (error) {
        // Everything is saved already, and all others get their messages.
        console.error(error)
      }
    }
  }

  private step(rule: () => void, before: Map<Kept, string>, player?: Player) {
    const [sent, following, told] = [player?.outgoing.length ?? 0, this.following.length, this.told.length]
    this.touched.clear()
    this.read.clear()
    this.seen.clear()
    if (player) this.touched.add(player.kept)
    this.acting = player
    try {
      rule()
      player?.settle()
      if (this.world.debug) {
        for (const { uid, kept } of this.seen) expectSame(kept, `player ${uid}: see \`afterwards\``)
        for (const kept of this.read) if (!this.touched.has(kept)) expectSame(kept, 'what it only reads')
      }
      const texts = [...this.touched].map(kept => [kept, this.write(kept)] as const)
      for (const [kept, text] of texts) {
        if (!before.has(kept)) before.set(kept, kept.text)
        kept.hold(text)
      }
    } catch (error) {
      for (const kept of this.touched) kept.undoStep()
      for (const { kept } of this.seen) kept.undoStep()
      if (player) player.outgoing.length = sent
      this.following.length = following
      this.told.length = told
      throw error
    } finally {
      this.acting = undefined
    }
  }

  private write(kept: Kept) {
    const text = kept.write()
    if (this.world.debug && text !== kept.text) expectPlain(kept.state, 'state')
    return text
  }
}

/** Whether `now` still contains `before`. Fields may have been added, but no entries, whose keys are numbers. */
function holds(now: unknown, before: unknown): boolean {
  if (typeof before !== 'object' || !before || typeof now !== 'object' || !now) return now === before
  return (
    Object.keys(now).every(key => key in before || Number.isNaN(Number(key))) &&
    Object.entries(before).every(([key, value]) => holds((now as typeof before)[key as never], value))
  )
}

/** Throws if a rule has changed a state that it may only read. Filling in new fields is allowed. */
function expectSame({ text, state }: Kept, owner: string) {
  const now = state as Record<string, Record<string, unknown>>
  for (const [name, part] of Object.entries(JSON.parse(text) as typeof now)) {
    if (typeof part !== 'object') continue
    for (const [field, value] of Object.entries(part)) {
      if (!holds(now[name]![field], value))
        throw new Error(`The rule has changed ${name}.${field} of ${owner}, which it may only read`)
    }
  }
}

/** Throws if a value would come back from JSON as something else. */
function expectPlain(value: unknown, path: string) {
  if (typeof value === 'object' && value !== null) {
    const kind = Object.getPrototypeOf(value)
    if (kind === Array.prototype || kind === Object.prototype || kind === null) {
      for (const [key, inner] of Object.entries(value)) {
        if (inner !== undefined || kind === Array.prototype) expectPlain(inner, `${path}.${key}`)
      }
      return
    }
  } else if (value === null || Number.isFinite(value) || ['string', 'boolean'].includes(typeof value)) return
  throw new Error(`${path} can't be saved: ${value}`)
}
