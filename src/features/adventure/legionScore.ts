import { GData } from '../../core/GData'

/** Score and rank after a fight for the legion, with their changes. A second call returns undefined. */
export function takeLegionScore() {
  const pool = GData.myMoLongDataPool
  const { lastFightScore: gained, molongBossPersonalRankLast: before } = pool
  const now = pool.molongBossPersonalRank?.my_rank
  if (!now || gained <= 0) return
  pool.lastFightScore = -1
  pool.molongBossPersonalRankLast = pool.molongBossPersonalRank
  /** Ranks gained; 0 for a player who had no rank before. */
  const risen = before?.my_rank ? before.my_rank.rank - now.rank : 0
  return { ...now, gained, risen }
}
