import { GData } from '../core/GData'
import { GLog } from '../core/GLog'
import { FunctionUnLockType, notices } from '../tables'
import { noticeText } from './notice'

function unlockRow(id: FunctionUnLockType) {
  const row = GData.aaa.sUnlockDataPool.getLine(id)
  if (!row) GLog.logE(`功能解锁配置错误:配置表没有定义${id}`)
  return row
}

/** How a function is opened: by a quest of the main line, else by a stage, else by the hero's level. */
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

/** How many quests are left until a function opens; nothing when it waits for none. */
export function unlockQuestTip(id: FunctionUnLockType): string | undefined {
  const row = unlockRow(id)
  const quests = row ? questsUntil(row.task) : 0
  return quests > 0 ? noticeText(notices.opensAfterQuests, { value: quests }) : undefined
}

/** How many quests of the main line are left, the one that opens the function among them. */
function questsUntil(task: number): number {
  const { sTaskDataPool } = GData.aaa
  const current = GData.myTaskDataPool?.getMainTaskInfo()
  const now = current && sTaskDataPool.getLine(current.id)
  const then = sTaskDataPool.getLine(task)
  return now && then ? then.order - now.order + 1 : 0
}
