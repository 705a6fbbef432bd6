import type { FightRuneData, PlayerAvatar, RespQueryRole, RoleSkin } from '#gen/proto'
import type { Messages, RequestName } from '../src/proto'
import type { FunctionUnLockType, MyAttrData, MyItemData, Row } from '../src/tables'
import type { Player } from './player'
import type { Realm } from './realm'

/**
 * The rules of one feature. All hooks are optional and synchronous. What a hook changes and sends holds as a
 * whole or, when it throws or refuses, not at all: the player's state is then as it was before.
 */
export interface Feature {
  /**
   * Features that come before this one, by name: the client reads their state while it takes in this one's.
   * When it is left out, that is "unlock".
   */
  after?: readonly string[]
  /** Comes after all that don't say so: it sums up the others. */
  last?: true

  /** Sends the feature's state to a client that logs in. It changes nothing. */
  login?(player: Player, login: Messages['ReqLogin']): void

  /**
   * The player's connection is back after it was down. What was announced or told meanwhile has passed him by: sends it,
   * often just what `login` sends. It changes nothing.
   */
  reconnect?(player: Player): void

  requests?: { [Name in RequestName]?: (player: Player, message: Messages[Name]) => void }

  /** When something happens by itself next, in seconds of the player's clock; infinity or nothing for never. */
  nextAt?(player: Player): number | undefined
  /** Runs once that time has come, or at the next login. Afterwards `nextAt` has to name a later time. */
  due?(player: Player): void
  /** A new day has begun, maybe while the player was away. */
  newDay?(player: Player): void

  /** What happens by itself to all players of a server together, on the clock of that server. */
  shared?: {
    nextAt?(realm: Realm): number | undefined
    due?(realm: Realm): void
  }

  /** Runs after every change: brings up to date what follows from other features' state, and sends it. */
  settle?(player: Player): void
  /** Quests that the player has now, beside the main line: see `Quests`. */
  quests?(player: Player): readonly Quests[]
  /** What the feature sells. Goods that no feature names cannot be bought. */
  sales?: readonly Sale[]
  /** What the ads of the AD table bring, by row. */
  ads?: { [ad: number]: (player: Player) => void }
  /** The player has paid a cost, whatever for. */
  spent?(player: Player, cost: readonly MyItemData[]): void
  /** What the feature adds to the hero's attributes. */
  attributes?(player: Player): readonly MyAttrData[]
  /** By how many per cent the feature raises the experience that the hero gains, wherever it comes from. */
  experience?(player: Player): number
  /** Portraits of whom he has with him, by the rows of their table. Once he has one, he keeps it. */
  portraits?(player: Player): readonly number[]
  /** The runes that he wears, by slot: they work in fights. */
  runes?(player: Player): readonly FightRuneData[]

  /**
   * What others see of the player: in lists, on his figure, and when they look closer. Where two features name the
   * same field, the later one holds.
   */
  card?(player: Player): Partial<PlayerAvatar>
  look?(player: Player): Partial<RoleSkin>
  details?(player: Player): Partial<RespQueryRole>
  /** The feature's own page there; none while he has nothing to show. */
  page?(player: Player): Page | undefined
  /**
   * Gives an inhabitant whom the server makes up what heroes of his level have. All other hooks then answer for him
   * as they do for a player.
   */
  fitOut?(inhabitant: Player): void

  /** What an item becomes in the moment in which the player gets it: a bag its contents. */
  becomes?(player: Player, item: MyItemData): MyItemData[] | undefined
  /** By item class: adds items that the player gained and sends the feature's new state. */
  receive?: { [itemclazz: number]: (player: Player, items: MyItemData[]) => void }

  /**
   * Debug commands under the text that `help` shows, which starts with the command's name: `level n`. They get
   * the words that were typed behind it.
   */
  commands?: { [usage: string]: (player: Player, ...words: string[]) => void }
}

/** What another player reads of a feature. */
export interface Page {
  feature: FunctionUnLockType
  /** What the client shows it by: ids and levels. */
  params?: number[]
  /** What it gives him, and what its bonds, teams or sets add. */
  attributes: readonly MyAttrData[]
  added?: readonly MyAttrData[]
}

/** Goods of the Shop table. The store counts what is bought, takes the price and gives what the rows list. */
export interface Sale {
  /** Which rows these are. */
  goods(row: Row<'Shop'>): boolean
  /** Refuses before anything is taken: the bag is full, the event is over. */
  check?(player: Player, row: Row<'Shop'>, count: number): void
  /** What the player gets in place of what the row lists. */
  contents?(player: Player, row: Row<'Shop'>, count: number): MyItemData[]
  /** They are paid: adds to the feature's own state, and sends it. */
  paid?(player: Player, row: Row<'Shop'>, count: number): void
}

/**
 * Quests that are given for as long as a feature names them. `ids` are those open from the start; what follows one
 * in a chain comes by itself, and counts from then on. Where all of a chain shall count from the start, all are named.
 * What a player has not fetched when they end comes by mail; see `unfetchedOf` for what must not.
 */
export interface Quests {
  ids: readonly number[]
  /**
   * When this number changes, they begin anew. It comes from `today(player)` or `thisWeek(player)`, which turn with
   * `newDay`, never from the clock: else quests end too early at a login, and the new day counts for the old ones. A
   * feature that has to settle something before they end keeps the number itself and changes it in its `newDay`.
   */
  round?: number
}

/** Something that is there to be looked at. */
export type Known<T> = T extends object ? { readonly [Key in keyof T]: Known<T[Key]> } : T

const parts = new Set<string>()
const sharedParts = new Set<string>()

/**
 * A feature's part of a player's state, created when it is first asked for. It is saved as JSON, so it holds
 * plain data only. A field that a saved part does not have yet comes from `create`.
 *
 * A rule that goes through many players to find a few looks at them with `read`, as in `mailbox.read(player)`. That is
 * fast: when a rule is refused, all whose parts it has asked for otherwise are put back to what was saved.
 */
export function part<T extends object>(
  name: string,
  create: (player: Player) => T,
  entries?: Entries<NoInfer<T>>,
) {
  if (parts.has(name)) throw new Error(`Two features keep their state as "${name}"`)
  parts.add(name)
  const complete = completer(create, entries)
  const change = (player: Player): T => {
    player.state[name] ??= {}
    return complete(player, player.state[name] as object)
  }
  const read = (player: Player): Readonly<T> =>
    complete(player, { ...(player.kept.state[name] as object | undefined) })
  return Object.assign(change, { read })
}

/**
 * The same for what the players of a server share: `legions(player.realm)`. What a rule changes there is saved
 * and undone together with the player's own state. What is written grows with the part, even when little changes:
 * `legions.read(player.realm)` is for who looks at it only, and nothing may be changed there.
 */
export function shared<T extends object>(
  name: string,
  create: (realm: Realm) => T,
  entries?: Entries<NoInfer<T>>,
) {
  if (sharedParts.has(name)) throw new Error(`Two features share what they call "${name}"`)
  sharedParts.add(name)
  if (!/^\w+$/.test(name)) throw new Error(`"${name}" becomes the name of a file`)
  const complete = completer(create, entries)
  const change = (realm: Realm): T => complete(realm, realm.part(name))
  const read = (realm: Realm): Known<T> => complete(realm, realm.part(name, true)) as Known<T>
  return Object.assign(change, { read })
}

/**
 * A shared part for each one of many, such as a land or a channel of the chat: `landOf(realm, uid)`. Each is saved in
 * a file of its own, so a change costs what this one weighs, not all of them. `landOf.read(realm, uid)` is for those
 * that a rule looks at only: it is faster, and nothing may be changed there.
 */
export function sharedEach<T extends object, Id extends number | string = number>(
  name: string,
  create: (realm: Realm, id: Id) => T,
  entries?: Entries<NoInfer<T>>,
) {
  const complete = completer(create, entries)
  const get = (realm: Realm, id: Id, isRead: boolean) => {
    const file = `${name}_${id}`
    if (!/^\w+$/.test(file)) throw new Error(`"${file}" becomes the name of a file`)
    return complete(realm, realm.part(file, isRead), id)
  }
  const change = (realm: Realm, id: Id): T => get(realm, id, false)
  const read = (realm: Realm, id: Id): Readonly<T> => get(realm, id, true)
  return Object.assign(change, { read })
}

type Entry<List> = List extends readonly (infer Item)[]
  ? Item
  : List extends Record<PropertyKey, infer Item>
    ? Item
    : never

/** By list, what new fields are in entries that were saved without them: `{ gems: { isLocked: 0 } }`. */
export type Entries<T> = { readonly [Field in keyof T]?: Readonly<Partial<Entry<T[Field]>>> }

/** Fills in the fields that a saved part lacks, and those that entries of its lists lack. */
function completer<Owner, T extends object, Rest extends unknown[]>(
  create: (owner: Owner, ...rest: Rest) => T,
  entries: Entries<T> = {},
) {
  let fields: string[] | undefined
  const whole = new WeakSet<object>()
  const lists = Object.entries<object | undefined>(entries)
  return (owner: Owner, saved: object, ...rest: Rest): T => {
    if (!fields?.every(field => field in saved)) {
      const fresh = create(owner, ...rest)
      fields ??= Object.entries(fresh).flatMap(([field, value]) => (value === undefined ? [] : [field]))
      Object.assign(saved, { ...fresh, ...saved })
    }
    if (lists.length && !whole.has(saved)) {
      for (const [field, blank] of lists)
        for (const entry of Object.values((saved as Record<string, object[]>)[field]!))
          Object.assign(entry, { ...structuredClone(blank), ...entry })
      whole.add(saved)
    }
    return saved as T
  }
}
