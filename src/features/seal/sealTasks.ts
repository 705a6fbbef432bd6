import type { Quest } from '#gen/proto'
import { GData } from '../../core/GData'
import { type QuestMap, questOf } from '../../hud/task/MyTaskDataPool'
import { configGroups, type Row } from '../../tables'

/** A quest of the trial, with the player's progress. */
export interface SealTask {
  row: Row<'Task'>
  quest: Quest
}

const unpaidShown = 10

/** Sorted by progress. Claimed quests come last. */
export function sealTasks(
  list: 'sealLevels' | 'sealTargets',
  quests: QuestMap = GData.myTaskDataPool.fyywTaskMap,
) {
  const tasks = (configGroups(list)[0] ?? []).flatMap((id): SealTask[] => {
    const row = GData.aaa.sTaskDataPool.getLine(id)
    return row ? [{ row, quest: questOf(quests, id) }] : []
  })
  const share = ({ row, quest }: SealTask) => (quest.rewarded ? 0 : quest.count / row.count)
  return tasks.sort(
    (a, b) => a.quest.rewarded - b.quest.rewarded || share(b) - share(a) || a.row.id - b.row.id,
  )
}

/** Shortens a long list to the next open quests and all claimed ones. */
export function nextTasks(tasks: readonly SealTask[]) {
  const paid = tasks.filter(({ quest }) => quest.rewarded)
  return [...tasks.slice(0, Math.min(unpaidShown, tasks.length - paid.length)), ...paid]
}
