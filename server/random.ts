import { randomInt } from 'node:crypto'
import { part } from './feature'
import type { Player } from './player'

/** A player's dice. They are unpredictable, unless the debug command `seed` makes them repeatable. */
export const dice = part('fixedDice', (): Dice => ({}))

export interface Dice {
  /** Current position in a repeatable sequence. Without it, the numbers are truly random. */
  seed?: number
}

/** A random number from 0 up to, but not including, 1. */
export function roll(dice: Dice) {
  if (dice.seed === undefined) return randomInt(2 ** 32) / 2 ** 32
  dice.seed = (dice.seed + 0x6d2b79f5) | 0
  let mix = Math.imul(dice.seed ^ (dice.seed >>> 15), dice.seed | 1)
  mix ^= mix + Math.imul(mix ^ (mix >>> 7), mix | 61)
  return ((mix ^ (mix >>> 14)) >>> 0) / 2 ** 32
}

export const random = (player: Player) => roll(dice(player))

/** A random whole number, both ends included. */
export function between(player: Player, least: number, most: number) {
  return least + Math.floor(random(player) * (most - least + 1))
}

export function pick<T>(player: Player, list: readonly T[]): T {
  if (!list.length) throw new Error('The list to pick from is empty')
  return list[between(player, 0, list.length - 1)]!
}

/** Picks an entry by weight. Entries with weight 0 are never picked. */
export const draw = <T>(player: Player, list: readonly T[], weight: (item: T) => number): T =>
  drawBy(dice(player), list, weight)

export function drawBy<T>(dice: Dice, list: readonly T[], weight: (item: T) => number): T {
  const total = list.reduce((sum, item) => sum + weight(item), 0)
  let left = roll(dice) * total
  const drawn = list.find(item => {
    left -= weight(item)
    return left < 0
  })
  if (!drawn) throw new Error('No entry has a weight above 0')
  return drawn
}
