import type { RespTreasureFind, TreasureArtifact, TreasureOrder, TreasureStaff } from '#gen/proto'
import { part } from '../../feature'
import type { Player } from '../../player'
import { tables } from '../../tables'

/** What was dug up and waits for the player's decision. */
export interface Find {
  artifact: TreasureArtifact
  is_new: number
  is_flawless_up: number
}

/** The rewards of these teach what the hunt is about: one is full after a few searches. */
const firstOrders = [1, 4, 10]

export const huntOf = part('treasure', () => ({
  house: { level: 1, exp: 0, until: 0 },
  /** The map that the hunter is on, and those that are open. */
  map: 1,
  maps: [1],
  /** When the next map piece is there; 0 while he has all that grow by themselves. */
  regrows: 0,
  /** Until when an ad allows the hunt to go on by itself. */
  autoUntil: 0,
  tools: [1, 2, 3, 4].map(
    (staff_id): TreasureStaff => ({ staff_id, level: 1, rank: 1, attrs: [], attrs_pending: [] }),
  ),
  /** Bought detectors, by row of TreasureFinder. */
  detectors: {} as Record<number, number>,
  find: null as Find | null,
  /** What lies in the house. */
  kept: [] as TreasureArtifact[],
  /** The best flawlessness of everything ever found, by row of Treasure. */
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

/** An answer without a find says that none waits any more. */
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
