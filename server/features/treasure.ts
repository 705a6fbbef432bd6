/*
 * Connects the treasure hunt to the server: it maps client requests to the functions that carry
 * them out, and answers the hooks for login, timers, new days, attributes, sales, ads and received
 * items. The state of a player's hunt comes from `huntOf`, and changes are made on that object and
 * then sent to the client. Two timers run in it, one for the house level and one for map pieces;
 * `nextAt` announces the earlier one and `due` handles what has expired.
 */
import {
  AdType,
  artifactAttributes,
  configGroups,
  configNumber,
  FunctionUnLockType,
  handbookAttributes,
  ItemClazz,
  StoreType,
} from '../../src/tables'
import type { Feature } from '../feature'
import { reached } from '../goals'
import { random } from '../random'
import { refuse, within } from '../refusal'
import { tables } from '../tables'
import { dig, handIn, keep, search, sell } from './treasure/finds'
import { activateSet, houseLevel, openMap, placesFor, regrow, travel, watchPieces } from './treasure/house'
import { claimOrder, renewOrders, resetOrders } from './treasure/orders'
import {
  huntOf,
  sendDetectors,
  sendFind,
  sendHouse,
  sendOrders,
  sendRecords,
  sendSets,
  treasureRow,
} from './treasure/state'
import { applyReforge, levelUp, rankUp, reforge, toolLevel } from './treasure/tools'
import { isOpen, whenOpen } from './unlock'

/** Seconds of auto-hunt that an ad brings. */
const autoSeconds = 1800
/**
 * Goods of these stores belong to this feature, whatever their id.
 */
const stores: readonly number[] = [StoreType.DETECTOR, StoreType.SILVER]

// Registered when the module loads, so that goals can read these levels from the player's state.
reached.houseLevel = player => huntOf(player).house.level
reached.toolLevel = toolLevel

/** The treasure hunt: searches, the house that keeps the finds, and the tools that improve the search. */
export const treasure: Feature = {
  login(player) {
    const { tools, kept, records, find } = huntOf(player)
    sendHouse(player)
    player.send('RespTreasureStaff', { staffs: tools })
    sendDetectors(player)
    player.send('RespTreasureArtifact', { artifacts: kept })
    sendRecords(player, records)
    sendSets(player)
    sendOrders(player)
    // Without a waiting find no message is sent at all.
    if (find) sendFind(player, find)
  },

  requests: whenOpen(FunctionUnLockType.TREASURE, {
    // A `probe_id` of 0 searches without a detector.
    ReqTreasureFind: (player, { probe_id }) => search(player, probe_id),
    ReqTreasureArtifactPutin: (player, { artifact_id, slot }) => keep(player, artifact_id, slot),
    ReqTreasureArtifactSell: (player, { artifact_id }) => sell(player, artifact_id),
    ReqTreasureOrderCommit: handIn,
    ReqTreasureOrderReward: (player, { slot }) => claimOrder(player, slot),
    ReqTreasureOrderReset: (player, { slot }) => resetOrders(player, slot),
    ReqTreasureLibLevelUp: player => houseLevel.raise(player),
    ReqTreasureLibSpeedUp: (player, { item, num }) => houseLevel.speedUp(player, item, num),
    ReqTreasureUnlockMap: (player, { map_id }) => openMap(player, map_id),
    ReqTreasureChangeMap: (player, { map_id }) => travel(player, map_id),
    ReqTreasureStaffUpgrade: (player, { staff_id }) => levelUp(player, staff_id),
    ReqTreasureStaffBreak: (player, { staff_id }) => rankUp(player, staff_id),
    ReqTreasureStaffReforge: (player, { staff_id, use_diamond }) => reforge(player, staff_id, !!use_diamond),
    ReqTreasureStaffReforgeApply: (player, { staff_id }) => applyReforge(player, staff_id),
    ReqTreasureBookActive: (player, { id }) => activateSet(player, id),
  }),

  nextAt(player) {
    const { house, regrows } = huntOf(player)
    // A time of 0 means that the timer is off, so it must not count as the earliest. With 0 and
    // 5000 the result is 5000; with both off it is Infinity.
    return Math.min(...[house.until, regrows].filter(time => time))
  },
  due(player) {
    const { house, regrows } = huntOf(player)
    // Each timer is checked by itself, as the call may be due to the other one.
    if (house.until && house.until <= player.now) houseLevel.due(player)
    if (regrows && regrows <= player.now) regrow(player)
  },
  settle(player) {
    // Compares the piece count with the limit and starts or stops the timer. Before the unlock, no
    // timer may start.
    if (isOpen(player, FunctionUnLockType.TREASURE)) watchPieces(player)
  },
  /** The first orders stay until the player can hunt, however many days that takes. */
  newDay(player) {
    if (isOpen(player, FunctionUnLockType.TREASURE)) renewOrders(player)
  },

  /** The quests that open maps and tool ranks. All of them count from the first search on. */
  quests: () => {
    const maps = tables.sTreasureMapDataPool.getLines().flatMap(({ unlock }) => unlock)
    const ranks = tables.sTreasureToolDataPool.getLines().flatMap(({ task }) => task)
    return [{ ids: [...maps, ...ranks] }]
  },

  attributes(player) {
    const { kept, sets } = huntOf(player)
    return [...artifactAttributes(kept), ...handbookAttributes(sets)]
  },
  page(player) {
    const { kept, sets } = huntOf(player)
    const [attributes, added] = [artifactAttributes(kept), handbookAttributes(sets)]
    // Without artifacts that give attributes and without active sets, there is no page to show.
    if (!attributes.length && !added.length) return
    return { feature: FunctionUnLockType.TREASURE, attributes, added }
  },
  /**
   * Three hero levels are worth one level of the house. All places hold finds of the current map, and the sets of
   * earlier maps are active.
   */
  fitOut(inhabitant) {
    const hunt = huntOf(inhabitant)
    const opensAt = 14
    // Level 17 gives house level 1, and level 40 gives floor(26 / 3) = 8. Below 17 the hunt stays
    // as it is.
    const level = Math.floor((inhabitant.role.level - opensAt) / 3)
    if (level < 1) return
    // Has to be set before the loop below, because `placesFor` reads the house level from the
    // hunt.
    hunt.house.level = Math.min(level, tables.sTreasureHouseDataPool.getLines().length)
    const maps = tables.sTreasureMapDataPool.getLines()
    // Three house levels per map: 1 to 3 use the first row, 4 to 6 the second, and high levels
    // stay at the last.
    const { id: map, treasures } = maps[Math.min(maps.length, Math.ceil(level / 3)) - 1]!
    const sets = tables.sTreasureHandbookDataPool.getLines().filter(({ map_id }) => map_id < map)
    hunt.sets = sets.map(({ id }) => id)
    for (const kind of [1, 2, 3, 4]) {
      // The map must offer a treasure of each kind that has open places, or there would be none to
      // draw from.
      const ids = treasures.map(({ id }) => id).filter(id => treasureRow(id).treasure_type === kind)
      // Places count from 0, as in `keep`. `flawless` falls between 1000 and 4999, like a find
      // without any bonus for care.
      for (let slot = 0; slot < placesFor(inhabitant, kind); slot++)
        hunt.kept.push({
          artifact_id: inhabitant.newId(),
          tid: ids[Math.floor(random(inhabitant) * ids.length)]!,
          slot,
          flawless: Math.floor(1000 + 4000 * random(inhabitant)),
        })
    }
  },

  sales: [
    {
      goods: ({ id, shop_type }) =>
        stores.includes(shop_type) || configGroups('treasurePacks')[0]!.includes(id),
    },
  ],
  ads: {
    [AdType.TREASURE_LIB_SPEED]: player => houseLevel.shorten(player, configNumber('levelUpAdSeconds')),
    [AdType.TREASURE_AUTO](player) {
      const hunt = huntOf(player)
      // Ads add up: with 600 seconds left, the hunt then runs for 2400. Time that ran out long ago
      // counts from now, so the full 1800 remain.
      hunt.autoUntil = Math.max(hunt.autoUntil, player.now) + autoSeconds
      sendHouse(player)
    },
  },
  receive: {
    [ItemClazz.DETECTOR](player, items) {
      const { detectors } = huntOf(player)
      // `search` deletes the entry of a used-up detector, so a missing one counts as 0.
      for (const { itemid, count } of items) detectors[itemid] = (detectors[itemid] ?? 0) + count
      sendDetectors(
        player,
        items.map(({ itemid }) => itemid),
      )
    },
  },

  commands: {
    'find treasure: it waits then'(player, id) {
      if (!treasureRow(Number(id))) refuse(`No treasure ${id}`)
      // Calls `dig` without a search, so it costs nothing, and a find that still waits is
      // replaced.
      dig(player, Number(id))
    },
    /** Records every treasure as found, and as flawless. */
    treasures(player) {
      const { records } = huntOf(player)
      // This is also the cap that `dig` applies, so no later find can beat these records.
      for (const { id } of tables.sTreasureDataPool.getLines()) records[id] = configNumber('flawless')
      sendRecords(player, records)
    },
    'house level'(player, level) {
      const highest = tables.sTreasureHouseDataPool.getLines().length
      // Clears `until` as well, so that a level-up in progress doesn't finish on top of the level
      // set here.
      Object.assign(huntOf(player).house, { level: within(level!, 1, highest), exp: 0, until: 0 })
      sendHouse(player)
    },
  },
}
