import { GData } from '../../core/GData'

/** What a fight for the legion has changed for the player. It can be taken once. */
export function takeLegionScore() {
  const pool = GData.myMoLongDataPool
  const { lastFightScore: gained, molongBossPersonalRankLast: before } = pool
  const now = pool.molongBossPersonalRank?.my_rank
  if (!now || gained <= 0) return
  pool.lastFightScore = -1
  pool.molongBossPersonalRankLast = pool.molongBossPersonalRank
  /** Places; nobody rises who had none. */
  const risen = before?.my_rank ? before.my_rank.rank - now.rank : 0
  return { ...now, gained, risen }
}
