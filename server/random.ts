import { randomInt } from 'node:crypto'
import { part } from './feature'
import type { Player } from './player'

/** Nobody can foretell what a player gets, but after the debug command `seed` it falls out the same each time. */
export const dice = part('fixedDice', (): Dice => ({}))

export interface Dice {
  /** Where a row of numbers stands that is the same each time. Without one, they follow from nothing. */
  seed?: number
}

/** From 0 up to, but not including, 1. */
export function roll(dice: Dice) {
  if (dice.seed === undefined) return randomInt(2 ** 32) / 2 ** 32
  dice.seed = (dice.seed + 0x6d2b79f5) | 0
  let mix = Math.imul(dice.seed ^ (dice.seed >>> 15), dice.seed | 1)
  mix ^= mix + Math.imul(mix ^ (mix >>> 7), mix | 61)
  return ((mix ^ (mix >>> 14)) >>> 0) / 2 ** 32
}

export const random = (player: Player) => roll(dice(player))

/** A whole number, both ends included. */
export function between(player: Player, least: number, most: number) {
  return least + Math.floor(random(player) * (most - least + 1))
}

export function pick<T>(player: Player, list: readonly T[]): T {
  if (!list.length) throw new Error('Nothing to pick from')
  return list[between(player, 0, list.length - 1)]!
}

/** Picks by weight; entries without one are never picked. */
export const draw = <T>(player: Player, list: readonly T[], weight: (item: T) => number): T =>
  drawBy(dice(player), list, weight)

export function drawBy<T>(dice: Dice, list: readonly T[], weight: (item: T) => number): T {
  const total = list.reduce((sum, item) => sum + weight(item), 0)
  let left = roll(dice) * total
  const drawn = list.find(item => {
    left -= weight(item)
    return left < 0
  })
  if (!drawn) throw new Error('Nothing to draw from')
  return drawn
}
