import type { RespTreasureFind, TreasureArtifact, TreasureOrder, TreasureStaff } from '#gen/proto'
import { part } from '../../feature'
import type { Player } from '../../player'
import { tables } from '../../tables'

/** A find that waits for the player's decision. */
export interface Find {
  artifact: TreasureArtifact
  is_new: number
  is_flawless_up: number
}

/** Orders whose rewards introduce the player to the hunt. One of them is full after a few searches. */
const firstOrders = [1, 4, 10]

export const huntOf = part('treasure', () => ({
  house: { level: 1, exp: 0, until: 0 },
  /** The current map, and all open ones. */
  map: 1,
  maps: [1],
  /** When the next map piece has regrown; 0 while none is missing. */
  regrows: 0,
  /** When the auto-hunt from watching ads ends. */
  autoUntil: 0,
  tools: [1, 2, 3, 4].map(
    (staff_id): TreasureStaff => ({ staff_id, level: 1, rank: 1, attrs: [], attrs_pending: [] }),
  ),
  /** Number of detectors, by key of the `TreasureFinder` row. */
  detectors: {} as Record<number, number>,
  find: null as Find | null,
  /** Artifacts in the house. */
  kept: [] as TreasureArtifact[],
  /** The best flawlessness of each artifact ever found, by key of the `Treasure` row. */
  records: {} as Record<number, number>,
  /** Active sets of the handbook. */
  sets: [] as number[],
  orders: firstOrders.map((order_id, slot): TreasureOrder => ({ order_id, slot, count: 0, rewarded: 0 })),
}))

export const treasureRow = (id: number) => tables.sTreasureDataPool.getLine(id)!
export const mapRow = (id: number) => tables.sTreasureMapDataPool.getLine(id)

export function sendHouse(player: Player) {
  const { house, map, maps, regrows, autoUntil } = huntOf(player)
  player.send('RespTreasureLib', {
    level: house.level,
    exp: house.exp,
    next_exp_time: house.until,
    cur_map: map,
    unlocked_map: maps,
    next_regen_time: regrows,
    ad_auto_time: autoUntil,
  })
}

/** Without a find, the message says that none waits any more. */
export const sendFind = (player: Player, find: Partial<RespTreasureFind> = {}) =>
  player.send('RespTreasureFind', find)

export const sendOrders = (player: Player, orders = huntOf(player).orders) =>
  player.send('RespTreasureOrder', { orders })

export const sendRecords = (player: Player, records: Record<number, number>) =>
  player.send('RespTreasureArtifactRecord', {
    actived_book: Object.entries(records).map(([tid, flawless]) => ({ tid: Number(tid), flawless })),
  })

export const sendSets = (player: Player) =>
  player.send('RespTreasureBook', { actived_book: huntOf(player).sets })

export function sendDetectors(player: Player, ids = Object.keys(huntOf(player).detectors).map(Number)) {
  const { detectors } = huntOf(player)
  player.send('RespTreasureProbe', { probes: ids.map(id => ({ probe_id: id, num: detectors[id] ?? 0 })) })
}
