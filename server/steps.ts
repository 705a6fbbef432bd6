import type { MyItemData } from '../src/tables'

/** A step with a reward for everybody, and one for players who have paid. */
interface Step {
  free_reward: readonly MyItemData[]
  pay_reward: readonly MyItemData[]
}

/** Whether the player has paid, and the steps whose free or paid rewards he has claimed. */
interface Taken {
  bought: number
  free: number[]
  paid: number[]
}

/** Claims the rewards of a step that are due to the player, and returns them. */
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
