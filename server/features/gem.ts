/*
 * Keeps each player's gems, drawings and five board schemes, and turns the active scheme into
 * attributes. Bags and drawings first pass through `becomes`, which swaps them for gems or records
 * them, and `receive` then stores gems and informs the client. Schemes refer to gems by id, so a
 * gem must be free of every scheme before composing may remove it. Changes to a board are answered
 * with the stored scheme, whether or not they were accepted. Composing collects groups of three,
 * and `composeAll` applies all results in one step.
 */
import type { Gem, GemScheme, GemSlot } from '#gen/proto'
import {
  configGroups,
  configNumber,
  countSet,
  coveredCells,
  drawingAttributes,
  FunctionUnLockType,
  ItemClazz,
  type MyItemData,
  notices,
  StoreType,
} from '../../src/tables'
import { type Feature, part } from '../feature'
import { reached } from '../goals'
import { eachOf, onlyOnce } from '../items'
import type { Player } from '../player'
import { between, draw, pick, random } from '../random'
import { refuse, within } from '../refusal'
import { tables } from '../tables'
import { progress } from './quest'
import { needOpen, whenOpen } from './unlock'

const schemes = 5
const longestName = 8
const colours = 4
const highestLevel = 6
/** Composing all gems at once uses those up to this level, and spares the better ones. */
const highestOfAll = 3

/** `reason` in messages: whether they contain everything, or only changes. */
const [all, changed] = [0, 1] as const

/**
 * Scheme ids run from 1 to 5, one above their index. `info` holds slots and gem ids, while the
 * gems themselves stay in `gems`, so several schemes can use the same gem.
 */
const state = part('gems', () => ({
  gems: [] as Gem[],
  /** Every player has the first drawing. */
  drawings: [1],
  schemes: Array.from(
    { length: schemes },
    (_, index): GemScheme => ({ id: index + 1, drawing: 1, nickname: '', info: [] }),
  ),
  /** Id of the active scheme. */
  chosen: 1,
}))

/**
 * A kind without a row in the table counts as level 0 instead of failing.
 */
const levelOf = ({ conf_id }: Gem) => tables.sGemDataPool.getLine(conf_id)?.level ?? 0

// --- gems

/** Creates a gem. Its kind decides which cells it covers, their colours are random. */
function makeGem(player: Player, conf_id: number): Gem {
  // A 0 in the table's shape stays 0, an uncovered cell, and other cells get a colour from 1 to 4.
  // The kind must exist in the table, or this line throws.
  const { shape } = tables.sGemDataPool.getLine(conf_id)!
  return {
    id: player.newId(),
    conf_id,
    shape: shape.map(cell => cell && between(player, 1, colours)),
  }
}

function kindOfLevel(player: Player, level: number): number {
  const kinds = tables.sGemDataPool.getLines().filter(row => row.level === level)
  return pick(player, kinds).id
}

const gemOfLevel = (player: Player, level: number) => makeGem(player, kindOfLevel(player, level))

/**
 * Doesn't check for room; that is up to the shop's `check`. An empty list, as after composing
 * without success, sends nothing.
 */
function addGems(player: Player, gems: Gem[]) {
  state(player).gems.push(...gems)
  if (gems.length) player.send('RespGem', { reason: changed, gems })
}

/** The entries of `gemBags` for a bag from the shop. Each names a gem level that the bag can contain. */
const levelsIn = (bag: number) => configGroups('gemBags').filter(([item]) => item === bag)

/** Bags are opened at once: each one becomes a gem. */
function openBags(player: Player, { itemid, count }: MyItemData): MyItemData[] {
  // Each bag gets a draw of its own, weighted by the third value of its entries. The results are
  // still items; `receive` makes the gems, with their ids and colours.
  return Array.from({ length: count }, () => {
    const [, level] = draw(player, levelsIn(itemid), ([, , chance]) => chance!)
    return { itemclazz: ItemClazz.GEM, itemid: kindOfLevel(player, level!), count: 1 }
  })
}

// --- the board

const schemeOf = (player: Player, id: number) =>
  state(player).schemes.find(scheme => scheme.id === id) ?? refuse(`No scheme ${id}`)

/**
 * `chosen` starts at 1 and changes only after `schemeOf` has found the new id, so this finds a
 * scheme.
 */
const chosenScheme = (player: Player) => schemeOf(player, state(player).chosen)

const gemsIn = (player: Player, { info }: GemScheme) =>
  info.flatMap(({ gem }) => state(player).gems.filter(({ id }) => id === gem))

/** Sends the board as it is stored. The client also needs this when its change was not allowed. */
function sendScheme(player: Player, ...changedSchemes: GemScheme[]) {
  const def_scheme = state(player).chosen
  player.send('RespGemScheme', { reason: changed, def_scheme, schemes: changedSchemes })
}

/** Whether these are the player's own gems, each used once, all within the board and without overlap. */
function fits(player: Player, slots: readonly GemSlot[]): boolean {
  // Fills up gem by gem, so each one is compared with those before it in the list. An empty list
  // passes, which lets a player clear a board.
  const taken = new Set<number>()
  return (
    new Set(slots.map(({ gem }) => gem)).size === slots.length &&
    slots.every(({ slot, gem }) => {
      // An unknown gem has no shape and so no cells, which makes the whole board fail.
      const { shape } = state(player).gems.find(({ id }) => id === gem) ?? {}
      const cells = shape && coveredCells(shape, slot)
      if (!cells || [...cells.keys()].some(cell => taken.has(cell))) return false
      for (const cell of cells.keys()) taken.add(cell)
      return true
    })
  )
}

function boardAttributes(player: Player) {
  const scheme = chosenScheme(player)
  const drawing = tables.sGemDrawingDataPool.getLine(scheme.drawing)!
  // Gems below the drawing's `usable` level may lie on the board but add nothing: with `usable` 3,
  // a gem of level 2 is left out.
  const useful = gemsIn(player, scheme).filter(gem => levelOf(gem) >= drawing.usable)
  return drawingAttributes(drawing, countSet(useful.map(({ shape }) => shape)))
}

reached.gemsSet = (player, level) =>
  gemsIn(player, chosenScheme(player)).filter(gem => levelOf(gem) >= level).length

// --- composing

const isFree = (player: Player, { id }: Gem) =>
  !state(player).schemes.some(({ info }) => info.some(({ gem }) => gem === id))

/** Three gems of a level become one of the next level. If that fails, only the last of the three is lost. */
function compose(player: Player, three: Gem[]): { won?: Gem; used: Gem[] } {
  // The first gem stands for all three, so callers must pass gems of one level.
  const level = levelOf(three[0]!)
  // Chances are in ten-thousandths. With 2,500, a random value of 0.2 succeeds (2,000 < 2,500),
  // and 0.25 doesn't. A level without an entry has no chance.
  const chance = configGroups('gemChances').find(([of]) => of === level)?.[1] ?? 0
  const won = random(player) * 10_000 < chance ? gemOfLevel(player, level + 1) : undefined
  return { won, used: won ? three : three.slice(-1) }
}

function composeAll(player: Player, threes: Gem[][]) {
  // The groups are fixed beforehand, so a gem won here isn't used again in the same run.
  const results = threes.map(three => compose(player, three))
  const won = results.flatMap(({ won }) => won ?? [])
  const used = results.flatMap(({ used }) => used)
  const own = state(player)
  // Compares objects, not ids, so the groups must hold the very gems from the player's state.
  own.gems = own.gems.filter(gem => !used.includes(gem))
  // The new gems are sent first, so the client has them when the next message names their ids.
  addGems(player, won)
  const ids = (gems: Gem[]) => gems.map(({ id }) => id)
  player.send('RespGemCompose', { result: won.length ? 1 : 0, id: ids(won), dels: ids(used) })
  // Counts tries, including failed ones.
  progress(player, 'composeGem', threes.length)
}

/** Gems, and the drawings in which they are set. */
export const gem: Feature = {
  login(player) {
    const { gems, drawings, schemes, chosen } = state(player)
    player.send('RespGem', { reason: all, gems })
    player.send('RespGemDrawing', { reason: all, drawing: drawings })
    player.send('RespGemScheme', { reason: all, def_scheme: chosen, schemes })
  },

  attributes: boardAttributes,

  page(player) {
    if (!state(player).gems.length) return
    const params = [chosenScheme(player).drawing]
    return { feature: FunctionUnLockType.BAOSHI, params, attributes: boardAttributes(player) }
  },

  becomes(player, item) {
    // Other items of this class have no entries in `gemBags` and go on unchanged.
    if (item.itemclazz === ItemClazz.PROB && levelsIn(item.itemid).length) return openBags(player, item)
    if (item.itemclazz !== ItemClazz.GEM_TUZHI) return
    // The shop's price serves as compensation for a drawing the player already has. Without an
    // offer there is none.
    const offer = tables.sShopDataPool
      .getLines()
      .find(({ shop_type, goods }) => shop_type === StoreType.BAOSHITUZHI && goods[0]?.itemid === item.itemid)
    const { drawings } = state(player)
    return onlyOnce(item, drawings.includes(item.itemid), offer?.price ?? [], () =>
      drawings.push(item.itemid),
    )
  },

  receive: {
    [ItemClazz.GEM](player, items) {
      const gems = eachOf(items).map(id => makeGem(player, id))
      addGems(player, gems)
    },

    [ItemClazz.GEM_TUZHI](player, items) {
      // `becomes` has already recorded the drawing, so only the message remains to be sent.
      player.send('RespGemDrawing', { reason: changed, drawing: items.map(({ itemid }) => itemid) })
    },
  },

  sales: [
    {
      goods: ({ shop_type }) => shop_type === StoreType.BAOSHI,
      check(player, _, count) {
        needOpen(player, FunctionUnLockType.BAOSHI)
        // One bag gives one gem, so `count` is exactly the room needed. Reaching the limit is
        // allowed, passing it isn't.
        if (state(player).gems.length + count > configNumber('gemsKept')) refuse(notices.gemBagFull)
      },
    },
    {
      goods: ({ shop_type }) => shop_type === StoreType.BAOSHITUZHI,
      check(player, { goods }, count) {
        needOpen(player, FunctionUnLockType.BAOSHI)
        if (count > 1 || state(player).drawings.includes(goods[0]!.itemid)) refuse(notices.drawingKnown)
      },
    },
  ],

  requests: whenOpen(FunctionUnLockType.BAOSHI, {
    ReqGemSchemeModify(player, { id, info }) {
      const scheme = schemeOf(player, id)
      // Replaces the whole board or nothing. Only the two known fields are copied from the message
      // into the state.
      if (fits(player, info)) scheme.info = info.map(({ slot, gem }) => ({ slot, gem }))
      sendScheme(player, scheme)
    },

    ReqGemDrawingModify(player, { id, drawing }) {
      const scheme = schemeOf(player, id)
      if (state(player).drawings.includes(drawing)) scheme.drawing = drawing
      sendScheme(player, scheme)
    },

    ReqGemSchemeRename(player, { id, nickname }) {
      const scheme = schemeOf(player, id)
      // Spreading splits the name into code points, so the cut can't halve a surrogate pair. Outer
      // spaces are removed first and don't use up the eight places.
      scheme.nickname = [...nickname.trim()].slice(0, longestName).join('')
      sendScheme(player, scheme)
    },

    ReqGemSchemeDefault(player, { id }) {
      // Looks the scheme up before `chosen` changes, so an unknown id is refused and the old
      // choice stays.
      const scheme = schemeOf(player, id)
      state(player).chosen = id
      sendScheme(player, scheme)
    },

    ReqGemCompose(player, { ids }) {
      // Searching the player's own gems also catches repeated and foreign ids: both leave fewer
      // than three matches.
      const three = state(player).gems.filter(gem => ids.includes(gem.id))
      if (ids.length !== 3 || three.length !== 3) refuse(notices.threeGemsFirst)
      const [first] = three as [Gem]
      if (three.some(gem => !isFree(player, gem))) refuse(notices.gemIsSet)
      if (three.some(gem => levelOf(gem) !== levelOf(first))) refuse(notices.gemsOfOneLevel)
      if (levelOf(first) >= highestLevel) refuse('There is no higher level')
      // `three` is in stored order. This restores the order of the request, because the last gem
      // is the one lost on failure.
      composeAll(player, [ids.map(id => three.find(gem => gem.id === id)!)])
    },

    ReqGemComposeAuto(player, { level }) {
      within(level, 0, highestOfAll)
      // Level 0 stands for all levels up to `highestOfAll`.
      const levels = level ? [level] : [1, 2, 3]
      const free = state(player).gems.filter(gem => isFree(player, gem))
      const threes = levels.flatMap(level => inThrees(free.filter(gem => levelOf(gem) === level)))
      if (!threes.length) refuse(notices.threeGemsNeeded)
      composeAll(player, threes)
    },
  }),

  /** Gems of a level that is usual for the hero, one in each corner where it fits. */
  fitOut(inhabitant) {
    const { level } = inhabitant.role
    if (level < 20) return
    const own = state(inhabitant)
    const scheme = chosenScheme(inhabitant)
    // Level 20 gives ceil(5 / 15) = 1, level 31 gives ceil(16 / 15) = 2, and from level 61 on it
    // is 4.
    const gemLevel = Math.min(4, Math.ceil((level - 15) / 15))
    const fitting = tables.sGemDrawingDataPool.getLines().filter(({ usable }) => usable <= gemLevel)
    scheme.drawing = pick(inhabitant, fitting.slice(-3)).id
    for (const slot of [0, 2, 10, 12]) {
      const gem = gemOfLevel(inhabitant, gemLevel)
      // The gem must be among the inhabitant's own before `fits` can find it. One that doesn't fit
      // stays there unset.
      own.gems.push(gem)
      const info = [...scheme.info, { slot, gem: gem.id }]
      if (fits(inhabitant, info)) scheme.info = info
    }
  },

  commands: {
    'gem level n'(player, level, count) {
      const wanted = within(level!, 1, highestLevel)
      addGems(
        player,
        Array.from({ length: within(count ?? 1, 1, 200) }, () => gemOfLevel(player, wanted)),
      )
    },
  },
}

/**
 * Leaves out the remainder: seven gems give two groups, and one is untouched. As a `const` below
 * `gem`, it can be called only once the module has loaded, as the request handlers do.
 */
const inThrees = (gems: Gem[]) =>
  Array.from({ length: Math.floor(gems.length / 3) }, (_, index) => gems.slice(3 * index, 3 * index + 3))
