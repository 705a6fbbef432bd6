import { StaticDataManager } from './StaticDataManager'

/** The row of `Auto` that says how many pieces may be summoned at once. */
const counts = () => StaticDataManager.instance.sAutoDataPool.getLine(4)!

/** The circle's level that each of these choices needs. */
export const circleForCount = (choice: number) =>
  choice ? (counts().param2[choice - 1]?.[0] ?? Number.POSITIVE_INFINITY) : 0

/** The most pieces at once that a level of the circle allows. */
export function mostAtOnce(level: number) {
  const allowed = counts().param1.filter((_, choice) => level >= circleForCount(choice))
  return Math.max(...allowed.map(([count]) => count!))
}
