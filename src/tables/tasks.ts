import { type Row, StaticDataManager } from './StaticDataManager'

/** `typp` of a `Task` row: the group that a quest belongs to. */
export enum TaskType {
  GUANQIA_TASK = 1,
  MAIN = 2,
  RECHARGE_TASK = 3,
  TODAY_RECHARGE_TASK = 4,
  TARGET_REWARD_TASK = 5,
  LIMITED_TIME_TASK = 6,
  TREASURE_TASK = 7,
  CIRCLEACT_TASK = 8,
  FAIRY_TASK = 9,
  SHIMO_TASK = 10,
  FYYW_TASK = 11,
  KNIGHT_TASK = 12,
  DIG_TASK = 13,
  FACEBOOK_DAY = 14,
  FACEBOOK_ALL = 15,
  ACTPASS_TASK = 16,
  RECHARGE_DAYS_TASK = 17,
}

/** A task and all its successors, in order. */
export function taskChain(first: number): Row<'Task'>[] {
  const { sTaskDataPool } = StaticDataManager.instance
  const chain = [sTaskDataPool.getLine(first)!]
  for (const task of sTaskDataPool.getLines()) if (task.pre_task === chain.at(-1)!.id) chain.push(task)
  return chain
}
