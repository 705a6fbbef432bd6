import { GData } from '../../core/GData'

/** What a fight for the legion has changed for the player. It can be taken once. */
export function takeLegionScore() {
  const pool = GData.myMoLongDataPool
  const now = pool?.molongBossPersonalRank?.my_rank
  if (!pool || !now || pool.lastFightScore <= 0) return
  const before = pool.molongBossPersonalRankLast?.my_rank
  pool.lastFightScore = -1
  pool.molongBossPersonalRankLast = pool.molongBossPersonalRank
  return {
    ...now,
    gained: now.score - (before?.score ?? 0),
    /** Places; nobody rises who had none. */
    risen: before?.rank ? before.rank - now.rank : 0,
  }
}
