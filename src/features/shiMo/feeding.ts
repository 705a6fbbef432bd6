import type { Servitor } from '#gen/proto'
import { GData } from '../../core/GData'

/** A kind of food. Kinds are eaten in the order of the list. */
export interface Food {
  itemid: number
  exp: number
  /** How many pieces the player has (`count`), and how many he has chosen (`useCount`). */
  count: number
  useCount: number
}

const neededOn = (level: number) => GData.aaa.sServitorLevelDataPool.getLine(level)!.exp

/** Experience from one piece, including fractions. */
const effectOf = ({ exp }: Food, { exp_item_addon }: Servitor) => (exp * (10000 + exp_item_addon)) / 10000

/** Adds one piece to a preview. Its level stops at the highest of the rank, where surplus experience is kept. */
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

/** Chooses enough food for the next level. Returns the total experience. */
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
