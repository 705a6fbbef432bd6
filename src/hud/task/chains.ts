import type { Quest } from '#gen/proto'
import type { Row } from '../../tables'
import { type QuestMap, questOf } from './MyTaskDataPool'

type Task = Row<'Task'>

/** The task of a chain that the player is at. */
export interface CurrentTask {
  task: Task
  quest: Quest
  /** Its place in the chain, from 1. */
  place: number
  length: number
}

/** One task of each chain: those that are nearest to their end first, what was claimed last. */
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

/** Whether a chain has a reward to fetch, also behind the task that shows. */
export const hasReward = (chain: readonly Task[], quests: QuestMap) =>
  chain.some(task => {
    const { count, rewarded } = questOf(quests, task.id)
    return count >= task.count && !rewarded
  })
