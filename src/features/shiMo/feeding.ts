import type { Servitor } from '#gen/proto'
import { GData } from '../../core/GData'

/** A kind of food, in the order in which it is eaten. */
export interface Food {
  itemid: number
  exp: number
  /** Owned, and picked. */
  count: number
  useCount: number
}

const neededOn = (level: number) => GData.aaa.sServitorLevelDataPool.getLine(level)!.exp

/** What one piece gives, fractions included. */
const effectOf = ({ exp }: Food, { exp_item_addon }: Servitor) => (exp * (10000 + exp_item_addon)) / 10000

/** Adds a piece to a preview, which stops at the highest level of the rank and keeps the rest. */
export function eat(
  preview: { level: number; exp: number },
  food: Food,
  servitor: Servitor,
  highest: number,
) {
  const gained = effectOf(food, servitor)
  preview.exp += gained
  while (preview.level < highest && preview.exp >= neededOn(preview.level)) {
    preview.exp -= neededOn(preview.level)
    preview.level++
  }
  return gained
}

/** Picks as much food as the next level takes, and says what it gives. */
export function chooseFood(foods: readonly Food[], servitor: Servitor) {
  let needed = neededOn(servitor.level) - servitor.exp
  let sum = 0
  for (const food of foods) {
    if (needed <= 0) break
    const effect = effectOf(food, servitor)
    food.useCount = Math.min(food.count, Math.ceil(needed / effect))
    needed -= food.useCount * effect
    sum += food.useCount * effect
  }
  return sum
}
