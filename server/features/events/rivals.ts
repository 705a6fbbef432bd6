import type { FunctionUnLockType } from '../../../src/tables'
import { isInhabitant } from '../../inhabitants'
import { roll } from '../../random'
import type { Row } from '../../ranking'
import type { Realm } from '../../realm'
import { tables } from '../../tables'

/** The final scores of the best one and of the 20th. */
export type Best = [first: number, twentieth: number]

interface Contest {
  /** Another one each time. */
  seed: number
  /** How much of its time has passed, 0 to 1. */
  passed: number
  best: Best
}

/**
 * What those whom the server makes up have reached. It follows from the person, the contest and the time: the strong
 * are ahead more often, and some begin early, others late.
 */
export function rivals(realm: Realm, gate: FunctionUnLockType, { seed, passed, best }: Contest): Row[] {
  const [first, twentieth] = best
  const level = tables.sUnlockDataPool.getLine(gate)?.level ?? 0
  return realm.residents
    .filter(({ uid, role }) => isInhabitant(uid) && role.level >= level)
    .map(({ uid, role }) => {
      const dice = { seed: Math.imul(uid, 0x9e3779b1) + seed }
      return { uid, zeal: (0.3 + roll(dice)) * role.level, pace: 0.7 + 0.8 * roll(dice) }
    })
    .sort((a, b) => b.zeal - a.zeal)
    .map(({ uid, pace }, place) => ({
      uid,
      score: Math.floor(first * (twentieth / first) ** (place / 19) * passed ** pace),
    }))
}
