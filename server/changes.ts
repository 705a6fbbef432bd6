import type { Player } from './player'

/** A state that rules change: as it is now, as the steps so far have left it, and as it was saved. */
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

  /** The state as it is now. */
  write() {
    return this.spell(JSON.stringify(this.state))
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

  /** Goes back to what an earlier step has left. */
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
  /** Saves all of these or, when it throws, none. */
  save(players: readonly Player[], changed: readonly Kept[]): void
  /** What others read of these has changed. */
  note(players: Iterable<Player>): void
  find(uid: number): Player | undefined
  readonly debug: boolean
}

/** Rules that have succeeded, and are saved together. */
const newGroup = () => ({
  changed: new Set<Kept>(),
  players: new Set<Player>(),
  told: [] as (() => void)[],
  /** For those who wait, when it cannot be saved. */
  failed: [] as ((error: unknown) => void)[],
})

/** Milliseconds from one group to the next while many act. */
const pause = 20

/**
 * Runs rules, one at a time. What a rule changes is saved as a whole or undone as a whole. What it wants done to
 * other players follows once it has succeeded, in the same save: a step that fails is undone alone. Requests that come
 * in the same moment are saved together; nobody hears of any before.
 */
export class Changes {
  /** Whom the running step is about. */
  acting?: Player
  private isRunning = false
  /** What the running step may have changed. */
  private readonly touched = new Set<Kept>()
  /** What is shared and it only looks at. */
  private readonly read = new Set<Kept>()
  /** Whom it looks at besides. */
  private readonly seen = new Set<Player>()
  private following: { uid: number; rule: (player: Player) => void }[] = []
  private told: (() => void)[] = []
  private group = newGroup()
  private saving?: NodeJS.Timeout
  /** Times of `performance.now()`. */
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

  /** Runs a rule, and saves it at once. */
  run(rule: () => void, player?: Player) {
    this.execute(rule, player)
    this.save()
  }

  /** Runs a rule that is saved in a moment. When that cannot be, it is undone, and `failed` hears why. */
  runSoon(rule: () => void, player: Player, failed: (error: unknown) => void) {
    this.execute(rule, player)
    this.group.failed.push(failed)
    const now = performance.now()
    if (!this.saving) {
      this.savesAt = Math.max(now, this.savedAt + pause)
      this.saving = setTimeout(this.saveNow, this.savesAt - now)
    }
    // What all hear of is not overtaken by the answers of later rules. And there may be so much to do that no timer runs.
    if (this.group.told.length || now > this.savesAt + pause) this.saveNow()
  }

  /** Saves what waits for it. Those whom a failure concerns know of it afterwards. */
  saveNow = () => {
    try {
      this.save()
    } catch {}
  }

  private execute(rule: () => void, player?: Player) {
    if (this.isRunning)
      throw new Error('A rule is running: `afterwards` runs another one once it has succeeded')
    this.isRunning = true
    /** As it was before the rule. */
    const before = new Map<Kept, string>()
    const sent = new Map<Player, number>()
    const take = (rule: () => void, player?: Player) => {
      if (player && !sent.has(player)) sent.set(player, player.outgoing.length)
      this.step(rule, before, player)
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
      const { changed, players, told } = this.group
      for (const kept of before.keys()) changed.add(kept)
      for (const player of sent.keys()) players.add(player)
      told.push(...this.told)
      this.world.note(sent.keys())
    } catch (error) {
      for (const [kept, text] of before) kept.goBack(text)
      for (const [player, length] of sent) player.outgoing.length = length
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
      for (const player of players) player.outgoing = []
      this.world.note(players)
      for (const tell of failed) tell(error)
      throw error
    }
    this.savedAt = performance.now()
    for (const kept of fresh) kept.settleSaved()
    for (const player of players) player.deliver()
    for (const message of told) message()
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

/** Whether all of `before` is still the same. Fields may have been added to it, entries (their keys are numbers) may not. */
function holds(now: unknown, before: unknown): boolean {
  if (typeof before !== 'object' || !before || typeof now !== 'object' || !now) return now === before
  return (
    Object.keys(now).every(key => key in before || Number.isNaN(Number(key))) &&
    Object.entries(before).every(([key, value]) => holds((now as typeof before)[key as never], value))
  )
}

/** Throws when a rule has changed what it may only look at. Looking may fill in what is new. */
function expectSame({ text, state }: Kept, owner: string) {
  const now = state as Record<string, Record<string, unknown>>
  for (const [name, part] of Object.entries(JSON.parse(text) as typeof now)) {
    if (typeof part !== 'object') continue
    for (const [field, value] of Object.entries(part)) {
      if (!holds(now[name]![field], value))
        throw new Error(`The rule has changed ${name}.${field} of ${owner}`)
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
