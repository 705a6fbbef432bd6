import type { MyItemData } from '../src/tables'

/** A step that gives something to everybody, and more to who has paid. */
interface Step {
  free_reward: readonly MyItemData[]
  pay_reward: readonly MyItemData[]
}

/** Whether the player has paid, and the steps of which he has taken either reward. */
interface Taken {
  bought: number
  free: number[]
  paid: number[]
}

/** Marks what is the player's of a step as taken, and returns it. */
export function takeStep(
  { bought, free, paid }: Taken,
  id: number,
  step: Step,
  isReached = true,
): MyItemData[] {
  const isFree = isReached && !free.includes(id)
  const isPaid = !!bought && !paid.includes(id)
  if (isFree) free.push(id)
  if (isPaid) paid.push(id)
  return [...(isFree ? step.free_reward : []), ...(isPaid ? step.pay_reward : [])]
}
