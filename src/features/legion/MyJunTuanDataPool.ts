import type {
  LegionAssist,
  RespLegionAssist,
  RespLegionAssistInfo,
  RespLegionAssistRemoved,
  RespLegionAssistUpdate,
  RespLegionInfo,
  RespLegionJoin,
  RespLegionJoinList,
  RespLegionJoinOrMergeChanged,
  RespLegionList,
  RespLegionMembers,
  RespLegionMergeList,
  RespLegionReward,
  RespMyLegion,
} from '#gen/proto'
import { GData, type PlayerPool } from '../../core/GData'
import { GLog } from '../../core/GLog'

export enum JunTuanPos {
  MEMBER,
  ELDER,
  OWNER,
}

export const JunTuanPosName = ['成员', '副团长', '团长'] as const

/** The state of a daily chest. */
export enum ChestState {
  CLOSED,
  READY,
  OPENED,
}

/** The latest data about the player's legion, and about the others that he has viewed. */
export class MyJunTuanDataPool implements PlayerPool {
  myJunTuanInfo?: RespMyLegion
  junTuanReward?: RespLegionReward
  juntuanList?: RespLegionList
  curJunTuanInfo?: RespLegionInfo
  junTuanMembers?: RespLegionMembers
  junTuanJoinList?: RespLegionJoinList
  junTuanMergeList?: RespLegionMergeList
  /** No new requests since the player last opened the list. */
  isJoinListEmpty = true
  isMergeListEmpty = true
  /** Requests for help, in order of arrival. */
  private readonly assists = new Map<number, LegionAssist>()
  private readonly assistInfo = new Map<number, number>()
  /** The player's own requests that have been posted to the chat. */
  private readonly posted = new Set<number>()

  init() {
    this.myJunTuanInfo = undefined
    this.junTuanReward = undefined
    this.juntuanList = undefined
    this.curJunTuanInfo = undefined
    this.junTuanMembers = undefined
    this.junTuanJoinList = undefined
    this.junTuanMergeList = undefined
    this.resetReqRedPoint()
    for (const known of [this.assists, this.assistInfo, this.posted]) known.clear()
  }

  // --- the player's legion

  onRespMyLegion(message: RespMyLegion) {
    this.myJunTuanInfo = message
    // Ordinary members can't answer requests, so they see no red dots for them.
    if (this.myPosition === JunTuanPos.MEMBER) this.resetReqRedPoint()
  }

  get myLegionId() {
    return this.myJunTuanInfo?.my_legion?.legion_id ?? 0
  }

  get isJoinJunTuan() {
    return this.myLegionId > 0
  }

  get myPosition(): JunTuanPos {
    return this.myJunTuanInfo?.my_position ?? JunTuanPos.MEMBER
  }

  onRespLegionReward(message: RespLegionReward) {
    this.junTuanReward = message
  }

  /** The score that opens the last daily chest. */
  getJunTuanMaxExp() {
    return Math.max(0, ...GData.aaa.sLegionRewardDataPool.getLines().map(({ reward_exp }) => reward_exp))
  }

  /** The states of the daily chests, in the order of their rows. */
  get junTuanRewardStatus(): ChestState[] {
    const score = this.myJunTuanInfo?.my_legion?.daily_score ?? 0
    const opened = this.junTuanReward?.reward_dealed ?? []
    return GData.aaa.sLegionRewardDataPool
      .getLines()
      .map(({ id, reward_exp }) =>
        opened.includes(id) ? ChestState.OPENED : score >= reward_exp ? ChestState.READY : ChestState.CLOSED,
      )
  }

  // --- lists

  onRespLegionList(message: RespLegionList) {
    this.juntuanList = message
  }

  /** With result 1, the leaders of the legion have yet to decide. */
  onRespLegionJoin({ result, target_legion_id }: RespLegionJoin) {
    const legion = this.juntuanList?.legions.find(({ legion_id }) => legion_id === target_legion_id)
    if (result === 1 && legion) legion.join_reqing = 1
  }

  onRespLegionInfo(message: RespLegionInfo) {
    this.curJunTuanInfo = message
  }

  onRespLegionMembers(message: RespLegionMembers) {
    this.junTuanMembers = message
  }

  onRespLegionJoinList(message: RespLegionJoinList) {
    this.junTuanJoinList = message
    // Another leader may have answered the last one.
    this.isJoinListEmpty ||= !message.reqs.length
  }

  onRespLegionMergeList(message: RespLegionMergeList) {
    this.junTuanMergeList = message
    this.isMergeListEmpty ||= !message.reqs.length
  }

  onRespLegionJoinOrMergeChanged({ is_merge }: RespLegionJoinOrMergeChanged) {
    if (is_merge === 0) this.isJoinListEmpty = false
    else if (is_merge === 1) this.isMergeListEmpty = false
    else GLog.logD('wrong msg in onRespLegionJoinOrMergeChanged')
  }

  resetReqRedPoint() {
    this.isJoinListEmpty = true
    this.isMergeListEmpty = true
  }

  // --- requests for help

  get junTuanAssistList(): LegionAssist[] {
    return [...this.assists.values()]
  }

  onRespLegionAssist({ assists }: RespLegionAssist) {
    this.assists.clear()
    for (const assist of assists) this.assists.set(assist.assist_id, assist)
  }

  onRespLegionAssistInfo({ num }: RespLegionAssistInfo) {
    this.assistInfo.clear()
    for (const { assist_type, assist_num } of num) this.assistInfo.set(assist_type, assist_num)
  }

  getAssistInfoByType(kind: number) {
    return this.assistInfo.get(kind)
  }

  onRespLegionAssistUpdate({ assists }: RespLegionAssistUpdate) {
    this.assists.set(assists!.assist_id, assists!)
  }

  onRespLegionAssistRemoved({ assist_id }: RespLegionAssistRemoved) {
    for (const id of assist_id) this.assists.delete(id)
  }

  onDailyReset() {
    this.assists.clear()
  }

  /** Whether the player can't help any more: he already has, or the request is over. */
  isAssist(id: number) {
    return this.assists.get(id)?.assister.includes(GData.myUserInfoPool.uid) ?? true
  }

  /** Whether another member is waiting for the player's help. */
  get canHelp() {
    const { uid } = GData.myUserInfoPool
    return this.junTuanAssistList.some(
      ({ assist_id, assist_role }) => assist_role?.uid !== uid && !this.isAssist(assist_id),
    )
  }

  /** Returns true once for each new request of the player, which is then posted to the chat. */
  takeNewRequest({ assist_id, assist_role, assister }: LegionAssist) {
    const isNew =
      assist_role?.uid === GData.myUserInfoPool.uid && !assister.length && !this.posted.has(assist_id)
    if (isNew) this.posted.add(assist_id)
    return isNew
  }
}
