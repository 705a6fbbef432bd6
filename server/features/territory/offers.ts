/*
 * Sells two kinds of territory goods and keeps what follows from a purchase. Gift packs are
 * offered one at a time, the first unbought one in config order, and a new week puts them all on
 * sale again. Buying a cave's shop item opens that cave in the player's state; `dig` then fills
 * it, and `takeTreasure` pays once it is full. The `paid` hooks in `offers` connect the store with
 * both, and each change of the caves is followed by the whole list.
 */
import { configGroups } from '../../../src/tables'
import { thisWeek } from '../../clock'
import { part, type Sale } from '../../feature'
import { give } from '../../items'
import type { Player } from '../../player'
import { refuse } from '../../refusal'
import { tables } from '../../tables'
import { boughtCount, sellAnew } from '../store'

const state = part('territoryOffers', player => ({
  week: thisWeek(player),
  /** Open treasure caves, by key of the `Cave` row. */
  caves: {} as Record<number, { progress: number; rewarded: boolean }>,
}))

// --- gift packs: sold one after the other, and all again from Monday on

const packs = () => configGroups('territoryPacks')[0]!

/**
 * Sends -1 once every pack has been bought.
 */
export const sendGift = (player: Player) =>
  player.send('RespLandGift', { cur_gift: packs().find(id => !boughtCount(player, id)) ?? -1 })

export function renewGifts(player: Player) {
  const week = thisWeek(player)
  // Without this check, each call within a week would put the packs on sale again.
  if (state(player).week === week) return
  state(player).week = week
  sellAnew(player, packs())
}

// --- treasure caves

const caveRows = () => tables.sCaveDataPool.getLines()

export function sendCaves(player: Player) {
  const caves = Object.entries(state(player).caves).map(([id, { progress, rewarded }]) => ({
    cave_id: Number(id),
    progess: progress,
    rewarded: rewarded ? 1 : 0,
  }))
  player.send('RespLandCave', { caves })
}

/** Advances all open caves. */
export function dig(player: Player, steps = 1) {
  const { caves } = state(player)
  for (const { id, total } of caveRows()) {
    const cave = caves[id]
    // Capped at the row's total: with a total of 5, a cave at 4 that advances by 3 stops at 5.
    if (cave) cave.progress = Math.min(total, cave.progress + steps)
  }
  if (Object.keys(caves).length) sendCaves(player)
}

export function takeTreasure(player: Player, id: number) {
  const row = tables.sCaveDataPool.getLine(id)
  const cave = state(player).caves[id]
  if (!row || !cave || cave.progress < row.total) refuse(`Cave ${id} is not full yet`)
  // A repeated request pays nothing, but still gets the list.
  if (!cave.rewarded) {
    cave.rewarded = true
    give(player, row.reward)
  }
  sendCaves(player)
}

export const offers: Sale[] = [
  { goods: ({ id }) => packs().includes(id), paid: sendGift },
  {
    goods: ({ id }) => caveRows().some(({ shop_id }) => shop_id === id),
    paid(player, { id }) {
      const row = caveRows().find(({ shop_id }) => shop_id === id)!
      // Buying the same cave again replaces its entry, so it starts from 0 and can pay once more.
      state(player).caves[row.id] = { progress: 0, rewarded: false }
      sendCaves(player)
    },
  },
]
