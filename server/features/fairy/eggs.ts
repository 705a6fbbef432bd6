/*
 * Keeps a player's six nests: refreshing fills them with random eggs, and hatching turns an egg
 * into a fairy. Refreshes are free or paid, and each kind has its own daily counter and free flag.
 * Both kinds feed one luck value, which assures an egg of the highest level once it is full. A
 * paid or free refresh goes through `refreshEggs` to `layEggs`, while `bringFree` and
 * `beginEggDay` give free refreshes back as time passes.
 */
import {
  configNumber,
  type DrawItem,
  fairiesMost,
  notices,
  refreshCost,
  refreshesLeft,
} from '../../../src/tables'
import { today } from '../../clock'
import { part } from '../../feature'
import { take } from '../../items'
import type { Player } from '../../player'
import { between, draw } from '../../random'
import { refuse } from '../../refusal'
import { tables } from '../../tables'
import { progress } from '../quest'
import { addFairies, fairiesOf } from './state'

/** Rows of `FairyRefresh`. */
export const Refresh = { normal: 1, super: 2 } as const
/** How much luck a refresh of each kind adds. */
const luckOf: Record<number, number> = { [Refresh.normal]: 1, [Refresh.super]: 5 }
const freeAfter = 8 * 3600
const nests = 6

const eggsOf = part('fairyEggs', () => ({
  /** The level of each egg, negative once it has hatched. The first eggs are cheap. */
  eggs: [1, 2, 1, 1, 2, 1],
  luck: 0,
  /** For each kind: refreshes used today, and whether the next one is free. */
  used: { [Refresh.normal]: 0, [Refresh.super]: 0 } as Record<number, number>,
  free: { [Refresh.normal]: true, [Refresh.super]: true } as Record<number, boolean>,
  /** When the next free normal refresh comes; 0 if there is one now. */
  freeAt: 0,
}))

const drawOne = (player: Player, chances: readonly DrawItem[]) => draw(player, chances, ({ prob }) => prob).id

const rowOf = (kind: number) => tables.sFairyRefreshDataPool.getLine(kind) ?? refuse(`No refresh ${kind}`)

export function sendEggs(player: Player) {
  const { eggs, luck, used, free, freeAt } = eggsOf(player)
  const offer = (kind: number, next: number) => {
    // A free refresh isn't offered once the day's refreshes are used up, even if its flag is set.
    // The client then gets a time no earlier than `today(player)`.
    const isLeft = refreshesLeft(rowOf(kind), used[kind]!) > 0
    const free_num = isLeft && free[kind] ? 1 : 0
    return { free_num, next_regen: free_num ? 0 : isLeft ? next : Math.max(next, today(player)) }
  }
  player.send('RespFairyEgg', {
    lucky: luck,
    free_normal: offer(Refresh.normal, freeAt),
    free_super: offer(Refresh.super, today(player)),
    normal_num: used[Refresh.normal],
    super_num: used[Refresh.super],
    eggs,
  })
}

export function refreshEggs(player: Player, kind: number) {
  const state = eggsOf(player)
  const row = rowOf(kind)
  const used = state.used[kind]!
  // The limit comes before the payment and applies to free refreshes too.
  if (!refreshesLeft(row, used)) refuse(notices.refreshesUsedUp)
  if (!state.free[kind]) take(player, refreshCost(row, used))
  else if (kind === Refresh.normal) state.freeAt = player.now + freeAfter
  state.free[kind] = false
  state.used[kind] = used + 1
  layEggs(player, kind)
}

/** Fills all nests with new eggs. With full luck, one of them has the highest level. */
export function layEggs(player: Player, kind: number) {
  const state = eggsOf(player)
  const { refresh } = rowOf(kind)
  state.eggs = Array.from({ length: nests }, () => drawOne(player, refresh))
  const full = configNumber('eggLuckFull')
  // Luck is tested before it grows, so the refresh that fills it gains nothing yet. With a limit
  // of 100, a super refresh at 97 stores 100, and the next refresh gets the best egg and resets
  // luck to 0.
  if (state.luck >= full) {
    // The number of rows serves as the highest level, which requires levels numbered from 1
    // without gaps.
    state.eggs[between(player, 0, nests - 1)] = tables.sFairyIncubateDataPool.getLines().length
    state.luck = 0
  } else state.luck = Math.min(full, state.luck + luckOf[kind]!)
  sendEggs(player)
}

export function hatch(player: Player, nest: number) {
  const { eggs } = eggsOf(player)
  // A hatched egg is negative and a nest outside the list gives 0. Neither has a row, so both are
  // refused here.
  const egg = tables.sFairyIncubateDataPool.getLine(eggs[nest] ?? 0) ?? refuse(`Nest ${nest} has no egg`)
  // Room is checked before the payment and only here, as `addFairies` accepts any number.
  if (fairiesOf(player).owned.length >= fairiesMost) refuse(notices.fairyBagFull)
  take(player, ...egg.cost)
  const [fairy] = addFairies(player, [drawOne(player, egg.incubate)])
  // The negative level keeps which egg it was and prevents a second hatching.
  eggs[nest] = -egg.id
  sendEggs(player)
  player.send('RespFairyEggHatch', { fairy_id: fairy!.id })
  progress(player, 'hatch')
}

// --- free refreshes

export const nextFree = (player: Player) => eggsOf(player).freeAt || Number.POSITIVE_INFINITY

export function bringFree(player: Player) {
  const state = eggsOf(player)
  // Clearing `freeAt` also makes `nextFree` Infinity, so this event doesn't come due again until
  // another free refresh is used.
  state.free[Refresh.normal] = true
  state.freeAt = 0
  sendEggs(player)
}

export function beginEggDay(player: Player) {
  const state = eggsOf(player)
  // Luck, eggs and the countdown of the normal refresh aren't reset with the day.
  state.used = { [Refresh.normal]: 0, [Refresh.super]: 0 }
  state.free[Refresh.super] = true
  sendEggs(player)
}
