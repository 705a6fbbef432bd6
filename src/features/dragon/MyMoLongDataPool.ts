import type {
  ArenaRole,
  LegionBossTrends,
  RespLegionBossData,
  RespLegionBossHuntList,
  RespLegionBossLegionRank,
  RespLegionBossRank,
  RespLegionBossRecord,
  RespLegionBossRevenge,
  RespLegionBossTrendNew,
  RespLegionBossTrends,
} from '#gen/proto'
import { GData, type PlayerPool } from '../../core/GData'
import { GServer } from '../../core/GServer'
import { bandOf, notices } from '../../tables'

const deedsKept = 100

/** The server's latest data about the legions' dragon and the players who fight it. */
export class MyMoLongDataPool implements PlayerPool {
  molongBossInfo?: RespLegionBossData
  molongBossHuntList: ArenaRole[] = []
  /** When the player can request new targets for snipes. */
  molongBossHuntReflashTime = 0
  molongBossPersonalRank?: RespLegionBossRank
  /** The ranking at the time when the player last saw the result of a fight. */
  molongBossPersonalRankLast?: RespLegionBossRank
  molongBossLegionRank?: RespLegionBossLegionRank
  molongBossHurtRecord?: RespLegionBossRecord
  molongLogServer: LegionBossTrends[] = []
  molongLogLegion: LegionBossTrends[] = []
  /** Score of the player's last fight; -1 once he has seen the result. */
  lastFightScore = -1

  init() {
    this.molongBossInfo = undefined
    this.molongBossHurtRecord = undefined
    this.molongLogServer = []
    this.molongLogLegion = []
    this.forgetHunt()
  }

  private forgetHunt() {
    this.molongBossHuntList = []
    this.molongBossHuntReflashTime = 0
    this.molongBossPersonalRank = undefined
    this.molongBossPersonalRankLast = undefined
    this.molongBossLegionRank = undefined
    this.lastFightScore = -1
  }

  // --- server messages

  /** A new dragon resets the targets, ranks and scores. */
  onRespLegionBossData(message: RespLegionBossData) {
    const before = this.molongBossInfo?.boss_info?.close_time
    if (before !== message.boss_info?.close_time) this.forgetHunt()
    this.molongBossInfo = message
  }

  onRespLegionBossHuntList({ list, next_refresh_time }: RespLegionBossHuntList) {
    this.molongBossHuntList = list
    this.molongBossHuntReflashTime = next_refresh_time
  }

  onRespLegionBossRank(message: RespLegionBossRank) {
    this.molongBossPersonalRankLast ??= message
    this.molongBossPersonalRank = message
  }

  onRespLegionBossLegionRank(message: RespLegionBossLegionRank) {
    this.molongBossLegionRank = message
  }

  onRespLegionBossRecord(message: RespLegionBossRecord) {
    this.molongBossHurtRecord = message
  }

  onRespLegionBossRevenge({ record_id }: RespLegionBossRevenge) {
    const record = this.molongBossHurtRecord?.records.find(record => record.record_id === record_id)
    if (record) record.revenged = 1
  }

  onRespLegionBossTrends({ server, legion }: RespLegionBossTrends) {
    this.molongLogServer = server
    this.molongLogLegion = legion
  }

  /** The news about the player himself contains the score of his last fight. */
  onRespLegionBossTrendNew({ trend }: RespLegionBossTrendNew) {
    const deed = trend!
    const isOwn = deed.legion_id === GData.myJunTuanDataPool.myLegionId
    if (isOwn) this.molongLogLegion = [...this.molongLogLegion, deed].slice(-deedsKept)
    this.molongLogServer = [...this.molongLogServer, deed].slice(-deedsKept)
    if (isOwn && deed.attacker === GData.myUserInfoPool.name) this.lastFightScore = deed.score
  }

  // --- the dragon

  get isOpen() {
    return this.molongBossInfo?.boss_info?.open === 1
  }

  /** The `Notice` row that says why the player can't fight now, whatever he would pay. Undefined if he can. */
  get obstacle() {
    if (!GData.myJunTuanDataPool.isJoinJunTuan) return notices.joinLegionFirst
    return this.isOpen ? undefined : notices.dragonAway
  }

  getMoLongCfg() {
    return GData.aaa.sBossDataPool.getLine(this.molongBossInfo?.boss_info?.boss_id ?? 1)!
  }

  getMoLongBattleCfg() {
    return GData.aaa.sBattleIdDataPool.getLine(this.getMoLongCfg().battle_id)!
  }

  getMoLongMonsterCfg() {
    return GData.aaa.sMonsterDataPool.getLine(this.getMoLongBattleCfg().monsterid)!
  }

  /** Seconds until the next challenge, or the next snipe. */
  restOf(kind: 'fight' | 'hunt') {
    return GServer.getCountDown(this.molongBossInfo?.[kind]?.cooldown ?? 0)
  }

  triesOf(kind: 'fight' | 'hunt') {
    return this.molongBossInfo?.[kind]?.num ?? 0
  }

  // --- prizes

  getRankRewardList() {
    return GData.aaa.sBossRewardDataPool.getLines()
  }

  getRankRewardInfo(rank: number) {
    return bandOf(this.getRankRewardList(), rank)
  }

  getMyRankRewardInfoPersonal() {
    return this.getRankRewardInfo(this.molongBossPersonalRank?.my_rank?.rank ?? 0)
  }

  getMyRankRewardInfoLegion() {
    return this.getRankRewardInfo(this.molongBossLegionRank?.my_rank?.rank ?? 0)
  }
}
