import { StaticDataManager } from './StaticDataManager'

/** The row of `Auto` with the numbers of pieces that can be summoned at once. */
const counts = () => StaticDataManager.instance.sAutoDataPool.getLine(4)!

/** Circle level that a choice requires. */
export const circleForCount = (choice: number) =>
  choice ? (counts().param2[choice - 1]?.[0] ?? Number.POSITIVE_INFINITY) : 0

/** Maximum number of pieces at once at a circle level. */
export function mostAtOnce(level: number) {
  const allowed = counts().param1.filter((_, choice) => level >= circleForCount(choice))
  return Math.max(...allowed.map(([count]) => count!))
}
