/*
 * Keeps each player's wings and answers the requests that raise, enchant, buy and change them. A
 * request first looks up its price, then takes it, and only then changes the state and sends it,
 * so a refusal leaves everything as it was. The state exists from the start, even for players
 * whose wings are still locked; `hasWings` decides whether it counts for attributes, looks and the
 * profile page. Inhabitants never go through the requests here: `fitOut` derives their wings from
 * their level.
 */
import {
  configNumber,
  enchantRow,
  endsWingRank,
  FunctionUnLockType,
  ItemClazz,
  isWingRankDue,
  wingAttributes,
  wingStepCost,
} from '../../src/tables'
import { type Feature, part } from '../feature'
import { reached } from '../goals'
import { isInhabitant } from '../inhabitants'
import { onlyOnce, take } from '../items'
import type { Player } from '../player'
import { between, draw, random } from '../random'
import { refuse, within } from '../refusal'
import { tables } from '../tables'
import { progress } from './quest'
import { isOpen, whenOpen } from './unlock'

/**
 * Length of `inject`, and thus the limit for the index in requests. `fitOut` also divides the
 * enchantment table by it.
 */
const slots = 6

const wingOf = part('wing', () => ({
  /** Counted over all ranks. */
  level: 1,
  exp: 0,
  /** The skin that the player wears. */
  skin: 0,
  /** Enchant levels by slot. */
  inject: Array<number>(slots).fill(0),
  /** Skins that the player has bought or won. Everybody has skin 0. */
  skins: [] as number[],
}))

/** Level from which inhabitants have wings. Players usually get theirs from the main quests by then. */
const usualLevel = 11
/**
 * Inhabitants are judged by their level alone, with the same limit that `fitOut` uses, so nobody
 * shows wings that were not fitted out.
 */
const hasWings = (player: Player) =>
  isInhabitant(player.uid) ? player.role.level >= usualLevel : isOpen(player, FunctionUnLockType.WING)

/** Possible experience from one step, with weights. */
const gains: [exp: number, weight: number][] = [
  [1, 20],
  [2, 22],
  [3, 22],
  [4, 20],
  [5, 6],
  [6, 5],
  [10, 3],
  [11, 2],
]

reached.wingLevel = player => wingOf(player).level

function send(player: Player) {
  const { level, exp, skin, inject } = wingOf(player)
  player.send('RespWing', { level, exp, skin, inject })
}

const sendSkins = (player: Player) => player.send('RespWingSkins', { skin: wingOf(player).skins })

/**
 * One request serves both kinds of step. At the end of a rank with full experience, the step buys
 * the next rank and draws no experience; otherwise it adds a random gain.
 */
function step(player: Player) {
  const wing = wingOf(player)
  const cost = wingStepCost(wing) ?? refuse('The wings are fully grown')
  // Read before the level and experience change, as it depends on both.
  const isRankUp = isWingRankDue(wing)
  take(player, ...cost)
  if (isRankUp) {
    wing.level++
    wing.exp = 0
    send(player)
    player.send('RespWingUpgrade', { rank_new: tables.sWingsDataPool.getLine(wing.level)!.rank })
    return
  }
  // The weights add up to 100, so a gain of 10 comes in 3 of 100 steps, and the average is 3.22.
  const [gain] = draw(player, gains, ([, weight]) => weight)
  player.send('RespWingExpAdd', { exp_add: gain })
  addExp(player, gain)
  send(player)
}

/** Surplus experience counts for the next level, but not for the next rank. */
function addExp(player: Player, gain: number) {
  const wing = wingOf(player)
  // With 40 due, 39 and a gain of 6 make 45: level 2 with 5 left over. At the end of a rank the
  // same gain leaves exactly 40, and the next step is the one to the new rank. A call raises at
  // most one level.
  const due = configNumber('wingExpDue')
  wing.exp += gain
  if (wing.exp < due) return
  if (endsWingRank(wing.level)) wing.exp = due
  else {
    wing.level++
    wing.exp -= due
  }
}

function enchant(player: Player, slot: number) {
  const { inject } = wingOf(player)
  // Price and chance come from the row of the level to be reached, not the present one.
  const next = enchantRow(slot, inject[slot]! + 1) ?? refuse(`Slot ${slot} is at its highest level`)
  take(player, ...next.cost)
  // The rate counts in ten-thousandths: 2500 succeeds for random numbers below 0.25. The price is
  // already taken, so a failure costs as much as a success.
  const isDone = random(player) * 10_000 < next.rate
  if (isDone) inject[slot]!++
  player.send('RespWingInject', { index: slot, level: inject[slot]!, success: isDone ? 1 : 0 })
  send(player)
  progress(player, 'enchantWing')
}

function buySkin(player: Player, id: number) {
  const { skins } = wingOf(player)
  const row = tables.sWingsSkinDataPool.getLine(id)
  // A skin without a price must be refused here, as it would otherwise be free. Owned skins are
  // refused too, so `skins` gets no duplicates.
  if (!row?.show || !row.price.length || skins.includes(id)) return refuse(`Skin ${id} is not for sale`)
  take(player, ...row.price)
  skins.push(id)
  player.send('RespWingBuySkin', { skin: id })
}

/** Wings, with levels, ranks, enchantments and skins. */
export const wing: Feature = {
  login(player) {
    send(player)
    sendSkins(player)
  },

  requests: {
    ...whenOpen(FunctionUnLockType.WING, {
      ReqWingUpgrade: step,
      ReqWingBuySkin: (player, { skin }) => buySkin(player, skin),
      ReqWingChangeSkin(player, { skin }) {
        const own = wingOf(player)
        // Skin 0 is never stored in `skins`, so it needs an exception.
        if (skin !== 0 && !own.skins.includes(skin)) refuse(`No skin ${skin}`)
        own.skin = skin
        send(player)
      },
    }),
    ...whenOpen(
      FunctionUnLockType.WINGFULING,
      whenOpen(FunctionUnLockType.WING, {
        // Enchanting needs both functions to be open. The index is checked before `enchant`, which
        // reads the slot without a test of its own.
        ReqWingInject: (player, { index }) => enchant(player, within(index, 0, slots - 1)),
      }),
    ),
  },

  /** For a skin that he already has, the player gets its price instead. */
  becomes(player, item) {
    if (item.itemclazz !== ItemClazz.WING) return
    const { skins } = wingOf(player)
    const row = tables.sWingsSkinDataPool.getLine(item.itemid) ?? refuse(`No skin ${item.itemid}`)
    // Skin 0 counts as owned, so it is paid out instead of being added to the list.
    const isKnown = item.itemid === 0 || skins.includes(item.itemid)
    return onlyOnce(item, isKnown, row.price, () => skins.push(item.itemid))
  },
  receive: { [ItemClazz.WING]: sendSkins },

  attributes: player => (hasWings(player) ? wingAttributes(wingOf(player)) : []),
  look(player) {
    const { level, skin } = wingOf(player)
    return hasWings(player) ? { wing_level: level, wing_skin: skin } : {}
  },
  page(player) {
    if (!hasWings(player)) return
    const wing = wingOf(player)
    const params = [wing.level, wing.skin]
    return { feature: FunctionUnLockType.WING, params, attributes: wingAttributes(wing) }
  },
  fitOut(inhabitant) {
    const { level } = inhabitant.role
    if (level < usualLevel) return
    const own = wingOf(inhabitant)
    const enchantedAt = tables.sUnlockDataPool.getLine(FunctionUnLockType.WINGFULING)!.level
    // Level 11 would give 0, so it is raised to 1; level 31 gives 20.
    own.level = Math.max(1, level - usualLevel)
    // The table has a row for each slot and level. One row per slot is left out of the count: 66
    // rows would give 66 / 6 - 1 = 10.
    const highest = tables.sWingsFuLingDataPool.getLines().length / slots - 1
    // Each slot draws its own factor from 0.5 to just under 1.1. At 20 levels past the unlocking,
    // that makes 10 to 21, unless the table ends earlier.
    own.inject = own.inject.map(() =>
      Math.min(highest, Math.floor((0.5 + 0.6 * random(inhabitant)) * Math.max(0, level - enchantedAt))),
    )
    // One in three gets a skin. The level is at least 11 here, so the range of ids has at least
    // skin 1 in it; all eleven are possible from level 77.
    const isRich = random(inhabitant) < 1 / 3
    // The finest skins have the highest ids.
    if (isRich) own.skin = between(inhabitant, 1, Math.min(11, Math.floor(level / 7)))
  },

  commands: {
    'wing level exp'(player, level, exp = '0') {
      const own = wingOf(player)
      // The number of rows is the highest level, as levels count from 1 over all ranks.
      own.level = within(level!, 1, tables.sWingsDataPool.getLines().length)
      own.exp = within(exp, 0, configNumber('wingExpDue'))
      send(player)
    },
  },
}
