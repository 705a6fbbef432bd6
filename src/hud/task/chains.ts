import type { Quest } from '#gen/proto'
import type { Row } from '../../tables'
import { type QuestMap, questOf } from './MyTaskDataPool'

type Task = Row<'Task'>

/** The current task of a chain. */
export interface CurrentTask {
  task: Task
  quest: Quest
  /** Position in the chain, from 1. */
  place: number
  length: number
}

/** The current task of each chain: those nearest to their end first, claimed ones last. */
export function currentTasks(chains: readonly Task[][], quests: QuestMap): CurrentTask[] {
  const current = chains.map(chain => {
    const open = chain.findIndex(task => !questOf(quests, task.id).rewarded)
    const at = open < 0 ? chain.length - 1 : open
    const task = chain[at]!
    return { task, quest: questOf(quests, task.id), place: at + 1, length: chain.length }
  })
  const share = ({ quest, task }: CurrentTask) => quest.count / task.count
  return current.sort((a, b) => a.quest.rewarded - b.quest.rewarded || share(b) - share(a))
}

/** Whether a chain has an unclaimed reward, also behind the visible task. */
export const hasReward = (chain: readonly Task[], quests: QuestMap) =>
  chain.some(task => {
    const { count, rewarded } = questOf(quests, task.id)
    return count >= task.count && !rewarded
  })
