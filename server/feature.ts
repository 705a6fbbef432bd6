import type { FightRuneData, PlayerAvatar, RespQueryRole, RoleSkin } from '#gen/proto'
import type { Messages, RequestName } from '../src/proto'
import type { FunctionUnLockType, MyAttrData, MyItemData, Row } from '../src/tables'
import type { Player } from './player'
import type { Realm } from './realm'

/**
 * The rules of one feature. All hooks are optional and synchronous. If a hook throws or refuses, everything that it has
 * changed or sent is undone.
 */
export interface Feature {
  /** Names of features whose state the client needs before it receives this one's. Defaults to "unlock". */
  after?: readonly string[]
  /** Comes after all features without `last`, as it sums them up. */
  last?: true

  /** Sends the feature's state to a client that logs in. Must not change anything. */
  login?(player: Player, login: Messages['ReqLogin']): void

  /**
   * Runs after a reconnection. Sends what the player may have missed, such as announcements; often the same as `login`.
   * Must not change anything.
   */
  reconnect?(player: Player): void

  requests?: { [Name in RequestName]?: (player: Player, message: Messages[Name]) => void }

  /** When `due` has to run next, in seconds of the player's clock. Infinity or undefined means never. */
  nextAt?(player: Player): number | undefined
  /** Runs at the time of `nextAt`, or at the next login. Afterwards, `nextAt` must return a later time. */
  due?(player: Player): void
  /** Runs when a new day has begun, maybe while the player was away. */
  newDay?(player: Player): void

  /** Deadlines that concern all players of a server together, by the clock of that server. */
  shared?: {
    nextAt?(realm: Realm): number | undefined
    due?(realm: Realm): void
  }

  /** Runs after every change. Updates what depends on the state of other features, and sends it. */
  settle?(player: Player): void
  /** The player's current quests of this feature, besides the main quests: see `Quests`. */
  quests?(player: Player): readonly Quests[]
  /** Goods that the feature sells. Goods that no feature lists can't be bought. */
  sales?: readonly Sale[]
  /** Gives the rewards of ads, by row of the `AD` table. */
  ads?: { [ad: number]: (player: Player) => void }
  /** Runs after the player has paid a cost of any kind. */
  spent?(player: Player, cost: readonly MyItemData[]): void
  /** Attributes that the feature adds to the hero. */
  attributes?(player: Player): readonly MyAttrData[]
  /** By how many per cent the feature raises all experience that the hero gains. */
  experience?(player: Player): number
  /** Portraits that the player's companions unlock, as rows of their table. Once unlocked, a portrait stays. */
  portraits?(player: Player): readonly number[]
  /** The runes that the player wears, by slot. They act in fights. */
  runes?(player: Player): readonly FightRuneData[]

  /**
   * The player as others see him: `card` in lists, `look` on his figure, `details` when they open his page. If two
   * features set the same field, the later one wins.
   */
  card?(player: Player): Partial<PlayerAvatar>
  look?(player: Player): Partial<RoleSkin>
  details?(player: Player): Partial<RespQueryRole>
  /** The feature's part of the player's page. Undefined while there is nothing to show. */
  page?(player: Player): Page | undefined
  /** Equips a made-up hero with what players of his level have. All other hooks then work for him as for a player. */
  fitOut?(inhabitant: Player): void

  /** Replaces an item at the moment in which the player gets it, such as a bag by its contents. */
  becomes?(player: Player, item: MyItemData): MyItemData[] | undefined
  /** By item class: adds items that the player gained and sends the feature's new state. */
  receive?: { [itemclazz: number]: (player: Player, items: MyItemData[]) => void }

  /**
   * Debug commands by their usage, which `help` shows and which starts with the command's name: `level n`. The
   * functions get the words that were typed after the name.
   */
  commands?: { [usage: string]: (player: Player, ...words: string[]) => void }
}

/** A feature's part of a player's page, as others see it. */
export interface Page {
  feature: FunctionUnLockType
  /** Ids and levels that the client displays. */
  params?: number[]
  /** Attributes from the feature itself; `added` comes from its bonds, teams or sets. */
  attributes: readonly MyAttrData[]
  added?: readonly MyAttrData[]
}

/** Goods of the `Shop` table. The store counts purchases, takes the price, and gives the items of the row. */
export interface Sale {
  /** Whether the feature sells this row. */
  goods(row: Row<'Shop'>): boolean
  /** Refuses a purchase before anything is taken, for example if the bag is full or the event is over. */
  check?(player: Player, row: Row<'Shop'>, count: number): void
  /** Items that the player gets instead of those in the row. */
  contents?(player: Player, row: Row<'Shop'>, count: number): MyItemData[]
  /** Runs after the payment. Changes the feature's own state, and sends it. */
  paid?(player: Player, row: Row<'Shop'>, count: number): void
}

/**
 * Quests that the player has for as long as a feature lists them. `ids` are those open from the start. The next quest
 * of a chain is added by itself, and counts from then on; to let a whole chain count from the start, list all of it.
 * When the quests end, unclaimed rewards are sent by mail; see `unfetchedOf` for those that must not be.
 */
export interface Quests {
  ids: readonly number[]
  /**
   * When this number changes, the quests start again. Use `today(player)` or `thisWeek(player)`, which change with
   * `newDay`, never the clock: otherwise, quests end too early at a login, and the new day counts for the old ones. A
   * feature that has to settle something before the quests end stores the number itself, and changes it in its
   * `newDay`.
   */
  round?: number
}

/** Makes a type read-only at all depths. */
export type Known<T> = T extends object ? { readonly [Key in keyof T]: Known<T[Key]> } : T

const parts = new Set<string>()
const sharedParts = new Set<string>()

/**
 * A feature's part of a player's state, created at the first access. It is saved as JSON, so it must be plain data.
 * `create` provides fields that a saved part doesn't have yet.
 *
 * A rule that searches many players should use `read`, as in `mailbox.read(player)`. That is faster: if a rule is
 * refused, every player whose part it has accessed without `read` is restored from his saved state.
 */
export function part<T extends object>(
  name: string,
  create: (player: Player) => T,
  entries?: Entries<NoInfer<T>>,
) {
  if (parts.has(name)) throw new Error(`Two features use the name "${name}" for their state`)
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
 * Like `part`, but for state that the players of a server share: `legions(player.realm)`. A rule's changes to it are
 * saved and undone together with the player's own state. Each change saves the whole part, however small the change is.
 * To read only, use `legions.read(player.realm)`, and change nothing there.
 */
export function shared<T extends object>(
  name: string,
  create: (realm: Realm) => T,
  entries?: Entries<NoInfer<T>>,
) {
  if (sharedParts.has(name)) throw new Error(`Two features use the name "${name}" for shared state`)
  sharedParts.add(name)
  if (!/^\w+$/.test(name))
    throw new Error(`"${name}" is used as a file name and may only contain letters, digits and "_"`)
  const complete = completer(create, entries)
  const change = (realm: Realm): T => complete(realm, realm.part(name))
  const read = (realm: Realm): Known<T> => complete(realm, realm.part(name, true)) as Known<T>
  return Object.assign(change, { read })
}

/**
 * Shared parts of which there are many, such as a land or a channel of the chat: `landOf(realm, uid)`. Each has a file
 * of its own, so that a change saves only this one. To read only, use `landOf.read(realm, uid)`: it is faster, and
 * nothing may be changed there.
 */
export function sharedEach<T extends object, Id extends number | string = number>(
  name: string,
  create: (realm: Realm, id: Id) => T,
  entries?: Entries<NoInfer<T>>,
) {
  const complete = completer(create, entries)
  const get = (realm: Realm, id: Id, isRead: boolean) => {
    const file = `${name}_${id}`
    if (!/^\w+$/.test(file))
      throw new Error(`"${file}" is used as a file name and may only contain letters, digits and "_"`)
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

/** Defaults for new fields in the entries of saved lists: `{ gems: { isLocked: 0 } }`. */
export type Entries<T> = { readonly [Field in keyof T]?: Readonly<Partial<Entry<T[Field]>>> }

/** Fills in missing fields of a saved part, and of the entries in its lists. */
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
