import { GData } from '../core/GData'
import { GLog } from '../core/GLog'
import { FunctionUnLockType, notices } from '../tables'
import { noticeText } from './notice'

function unlockRow(id: FunctionUnLockType) {
  const row = GData.aaa.sUnlockDataPool.getLine(id)
  if (!row) GLog.logE(`功能解锁配置错误:配置表没有定义${id}`)
  return row
}

/** The requirement of a function: a main quest, else a stage, else a level. */
export function unlockTip(id: FunctionUnLockType, stageId: number): string {
  const row = unlockRow(id)
  if (!row) return ''
  const quests = questsUntil(row.task)
  if (quests > 0)
    return noticeText(
      id === FunctionUnLockType.AUTOZHAOHUAN ? notices.autoSummonOpens : notices.opensAfterQuests,
      { value: quests },
    )
  if (stageId < row.stage) return noticeText(notices.opensAfterStage, { value1: row.stage, value2: row.name })
  return noticeText(notices.opensAtLevel, { value1: row.level, value2: row.name })
}

/** Number of quests until a function is unlocked; undefined if it waits for none. */
export function unlockQuestTip(id: FunctionUnLockType): string | undefined {
  const row = unlockRow(id)
  const quests = row ? questsUntil(row.task) : 0
  return quests > 0 ? noticeText(notices.opensAfterQuests, { value: quests }) : undefined
}

/** Number of main quests left, including the one that unlocks the function. */
function questsUntil(task: number): number {
  const { sTaskDataPool } = GData.aaa
  const current = GData.myTaskDataPool?.getMainTaskInfo()
  const now = current && sTaskDataPool.getLine(current.id)
  const then = sTaskDataPool.getLine(task)
  return now && then ? then.order - now.order + 1 : 0
}
