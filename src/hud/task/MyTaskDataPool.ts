/*
 * Holds the player's quests in one map for each kind, together with the ids of learned abilities.
 * A quest message is merged in: each quest finds its kind through its table row, lands in the map
 * of that kind, and the maps that were touched are sorted again by id. The helpers below work out
 * from a quest and its row whether it is reached, claimable or claimed. Since the maps stay in
 * ascending order, the current main quest is simply the first one.
 */
import type { Quest, RespBuyStageActivation, RespQuest, RespStageActivation } from '#gen/proto'
import { GData, type PlayerPool } from '../../core/GData'
import { GLog } from '../../core/GLog'
import { type Row, TaskType } from '../../tables'

/** Quests by id, ascending. */
export type QuestMap = ReadonlyMap<number, Quest>

const questMap = () => new Map<number, Quest>()

/** All quests of the player by kind, and the learned stage abilities. */
export class MyTaskDataPool implements PlayerPool {
  readonly stageTaskMap: QuestMap = questMap()
  /** The main line. A quest is removed when its reward is claimed. */
  readonly taskMap: QuestMap = questMap()
  readonly rechargeTask: QuestMap = questMap()
  readonly rechargeTodayTask: QuestMap = questMap()
  readonly targetRewardTaskMap: QuestMap = questMap()
  readonly limitedTimeTaskMap: QuestMap = questMap()
  readonly treasureTaskMap: QuestMap = questMap()
  readonly circleTaskMap: QuestMap = questMap()
  readonly fairyTaskMap: QuestMap = questMap()
  readonly shimoTaskMap: QuestMap = questMap()
  readonly fyywTaskMap: QuestMap = questMap()
  readonly knightTaskMap: QuestMap = questMap()
  readonly digTaskMap: QuestMap = questMap()
  /**
   * Shared by two kinds, `FACEBOOK_DAY` and `FACEBOOK_ALL`.
   */
  readonly facebookTaskMap: QuestMap = questMap()
  readonly actPassTaskMap: QuestMap = questMap()
  readonly daysRechargeTaskMap: QuestMap = questMap()
  /** Ids of `StageActivation` rows. */
  stageActivation: readonly number[] = []

  /**
   * The same map objects as the public fields, here with write access. A new `TaskType` needs an
   * entry, or `satisfies` fails to compile.
   */
  private readonly maps = {
    [TaskType.GUANQIA_TASK]: this.stageTaskMap,
    [TaskType.MAIN]: this.taskMap,
    [TaskType.RECHARGE_TASK]: this.rechargeTask,
    [TaskType.TODAY_RECHARGE_TASK]: this.rechargeTodayTask,
    [TaskType.TARGET_REWARD_TASK]: this.targetRewardTaskMap,
    [TaskType.LIMITED_TIME_TASK]: this.limitedTimeTaskMap,
    [TaskType.TREASURE_TASK]: this.treasureTaskMap,
    [TaskType.CIRCLEACT_TASK]: this.circleTaskMap,
    [TaskType.FAIRY_TASK]: this.fairyTaskMap,
    [TaskType.SHIMO_TASK]: this.shimoTaskMap,
    [TaskType.FYYW_TASK]: this.fyywTaskMap,
    [TaskType.KNIGHT_TASK]: this.knightTaskMap,
    [TaskType.DIG_TASK]: this.digTaskMap,
    [TaskType.FACEBOOK_DAY]: this.facebookTaskMap,
    [TaskType.FACEBOOK_ALL]: this.facebookTaskMap,
    [TaskType.ACTPASS_TASK]: this.actPassTaskMap,
    [TaskType.RECHARGE_DAYS_TASK]: this.daysRechargeTaskMap,
  } satisfies Record<TaskType, QuestMap> as Record<TaskType, Map<number, Quest>>

  init() {
    // Emptied in place, because the fields are readonly and `maps` refers to the same objects.
    for (const map of Object.values(this.maps)) map.clear()
    this.stageActivation = []
  }

  /** The message contains only the quests that have changed. */
  onRespQuest({ quests }: RespQuest) {
    // Collects the touched maps, so that each is sorted once, however many of its quests the
    // message has.
    const changed = new Set<Map<number, Quest>>()
    for (const quest of quests) {
      const row = taskRow(quest)
      // A quest without a row has no known kind; it is logged and skipped, and the rest of the
      // message still counts.
      if (!row) {
        GLog.logE(`任务配置表不存在任务id:${quest.id}`)
        continue
      }
      const map = this.maps[row.typp as TaskType]
      if (!map) GLog.logD(`存在未被处理的任务数据:${quest.id}`)
      else if (row.typp === TaskType.MAIN && quest.rewarded === 1) map.delete(quest.id)
      else changed.add(map.set(quest.id, quest))
    }
    // A map that has only lost quests isn't in the set and needs no sorting, since deleting keeps
    // the order.
    for (const map of changed) sort(map)
  }

  onRespStageActivation({ bought_id }: RespStageActivation) {
    // This message replaces the whole list, while the answer to a purchase adds a single id. Both
    // make a new array instead of changing the old one.
    this.stageActivation = [...bought_id]
  }

  onRespBuyStageActivation({ id }: RespBuyStageActivation) {
    this.stageActivation = [...this.stageActivation, id]
  }

  /** The current main quest. */
  getMainTaskInfo(): Quest | null {
    // The lowest id comes first. Once its reward is claimed it leaves the map and the next quest
    // moves up.
    const [quest] = this.taskMap.values()
    return quest ?? null
  }
}

/**
 * A Map keeps the order of insertion, and setting a known key doesn't move it. If 7 arrives after
 * 5 and 9, the order is 5, 9, 7 until the map is emptied and filled again as 5, 7, 9.
 */
function sort(map: Map<number, Quest>) {
  const quests = [...map.values()].sort((a, b) => a.id - b.id)
  map.clear()
  for (const quest of quests) map.set(quest.id, quest)
}

/**
 * Has no result for an id that the table lacks; callers with a quest from the pool may rely on a
 * row.
 */
export const taskRow = (quest: Quest) => GData.aaa.sTaskDataPool.getLine(quest.id)

/**
 * With a goal of 3, a count of 3 or more is enough. A quest without a row is never reached.
 */
export function isReached(quest: Quest) {
  const row = taskRow(quest)
  return !!row && quest.count >= row.count
}

export const isClaimable = (quest: Quest) => isReached(quest) && quest.rewarded !== 1

/** The state of a quest, which is also the page of rows that show it. */
export enum QuestState {
  RUNNING,
  CLAIMABLE,
  CLAIMED,
}

/**
 * The reward is looked at first, so a claimed quest stays claimed whatever its count is.
 */
export function questState(quest: Quest): QuestState {
  if (quest.rewarded) return QuestState.CLAIMED
  return isReached(quest) ? QuestState.CLAIMABLE : QuestState.RUNNING
}

/** A quest that the server has not mentioned has not begun. */
export const questOf = (known: QuestMap, id: number): Quest => known.get(id) ?? { id, count: 0, rewarded: 0 }

/** Whether the ability's stage is passed and the hero hasn't learned it yet. */
export const canLearn = ({ id, stage }: Row<'StageActivation'>) =>
  !!stage && stage < GData.myUserInfoPool.stageId && !GData.myTaskDataPool.stageActivation.includes(id)
