import type { Player } from './player'

/** A state that rules change: as it is now, as the steps so far have left it, and as it was saved. */
export class Kept<State extends object = object> {
  state: State
  private held: string

  constructor(
    /** JSON. */
    private saved: string,
    private readonly read: (text: string) => State = JSON.parse,
  ) {
    this.held = saved
    this.state = read(saved)
  }

  /** What the last step has left. */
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

  undoAll() {
    this.held = this.saved
    this.undoStep()
  }

  settleSaved() {
    this.saved = this.held
  }
}

interface Keeper {
  /** Saves all of these or, when it throws, none. */
  save(players: readonly Player[], changed: readonly Kept[]): void
  find(uid: number): Player | undefined
  readonly debug: boolean
}

/**
 * Runs rules, one at a time. What a rule changes is saved as a whole or undone as a whole. What it wants done to
 * other players follows once it has succeeded, in the same save: a step that fails is undone alone.
 */
export class Changes {
  /** Whom the running step is about. */
  acting?: Player
  private isRunning = false
  /** What the running step may have changed. */
  private readonly touched = new Set<Kept>()
  /** Whom it looks at besides. */
  private readonly seen = new Set<Player>()
  private following: { uid: number; rule: (player: Player) => void }[] = []
  private told: (() => void)[] = []

  constructor(private readonly world: Keeper) {}

  touch(kept: Kept) {
    if (this.isRunning) this.touched.add(kept)
  }

  see(player: Player) {
    if (this.isRunning && player !== this.acting) this.seen.add(player)
  }

  /** Runs a rule on a player when the running one has succeeded. */
  follow(uid: number, rule: (player: Player) => void) {
    this.expectRunning()
    this.following.push({ uid, rule })
  }

  /** Runs once everything is saved. */
  tell(message: () => void) {
    this.expectRunning()
    this.told.push(message)
  }

  private expectRunning() {
    if (!this.isRunning) throw new Error('No rule is running')
  }

  run(rule: () => void, player?: Player) {
    if (this.isRunning)
      throw new Error('A rule is running: `afterwards` runs another one once it has succeeded')
    this.isRunning = true
    const players = new Set<Player>()
    const changed = new Set<Kept>()
    const take = (rule: () => void, player?: Player) => {
      for (const kept of this.step(rule, player)) changed.add(kept)
      if (player) players.add(player)
    }
    // Other features and new tables may have changed since: that is settled by itself first.
    const begin = (player: Player) => {
      while (!player.isSettled) {
        try {
          take(() => {}, player)
          player.isSettled = true
        } catch (error) {
          player.leaveOut(error)
        }
      }
    }
    let told: typeof this.told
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
          console.error(`Player ${uid}:`, error)
        }
      }
      const fresh = [...changed].filter(kept => kept.isChanged)
      this.world.save(
        [...players].filter(({ kept, outgoing }) => kept.isChanged || outgoing.length),
        fresh,
      )
      for (const kept of fresh) kept.settleSaved()
    } catch (error) {
      for (const kept of changed) kept.undoAll()
      for (const player of players) player.outgoing = []
      throw error
    } finally {
      told = this.told
      this.told = []
      this.following = []
      this.isRunning = false
    }
    for (const player of players) player.deliver()
    for (const message of told) message()
  }

  private step(rule: () => void, player?: Player): readonly Kept[] {
    const [sent, following, told] = [player?.outgoing.length ?? 0, this.following.length, this.told.length]
    this.touched.clear()
    this.seen.clear()
    if (player) this.touched.add(player.kept)
    this.acting = player
    try {
      rule()
      player?.settle()
      if (this.world.debug) for (const { uid, kept } of this.seen) expectSame(kept, uid)
      const texts = [...this.touched].map(kept => [kept, this.write(kept)] as const)
      for (const [kept, text] of texts) kept.hold(text)
      return [...this.touched]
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
    const text = JSON.stringify(kept.state)
    if (this.world.debug && text !== kept.text) expectPlain(kept.state, 'state')
    return text
  }
}

/** Throws when a rule has changed a player whom it is not about. Looking at him may fill in what is new. */
function expectSame({ text, state }: Kept, uid: number) {
  const now = state as Record<string, Record<string, unknown>>
  for (const [name, part] of Object.entries(JSON.parse(text) as typeof now)) {
    if (typeof part !== 'object') continue
    for (const [field, value] of Object.entries(part)) {
      if (JSON.stringify(value) !== JSON.stringify(now[name]![field]))
        throw new Error(`The rule has changed ${name}.${field} of player ${uid}: see \`afterwards\``)
    }
  }
}

/** Throws for what would come back from JSON as something else. */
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
  throw new Error(`${path} cannot be saved: ${value}`)
}
