import type { Quest } from '#gen/proto'
import type { Row } from '../../../tables'

type Task = Row<'Task'>
type Quests = ReadonlyMap<number, Quest>

/** The task of a chain that the player is at. */
export interface CurrentTask {
  task: Task
  quest: Quest
  /** Its place in the chain, from 1. */
  place: number
  length: number
}

const questOf = (quests: Quests, { id }: Task): Quest => quests.get(id) ?? { id, count: 0, rewarded: 0 }

/** One task of each chain: those that are nearest to their end first, what was claimed last. */
export function currentTasks(chains: readonly Task[][], quests: Quests): CurrentTask[] {
  const current = chains.map(chain => {
    const open = chain.findIndex(task => !questOf(quests, task).rewarded)
    const at = open < 0 ? chain.length - 1 : open
    const task = chain[at]!
    return { task, quest: questOf(quests, task), place: at + 1, length: chain.length }
  })
  const share = ({ quest, task }: CurrentTask) => quest.count / task.count
  return current.sort((a, b) => a.quest.rewarded - b.quest.rewarded || share(b) - share(a))
}

/** In progress, reached, claimed: pages of a task's row. */
export function stateOf({ task, quest }: CurrentTask) {
  if (quest.rewarded) return 2
  return quest.count >= task.count ? 1 : 0
}

/** Whether a chain has a reward to fetch, also behind the task that shows. */
export const hasReward = (chain: readonly Task[], quests: Quests) =>
  chain.some(task => {
    const { count, rewarded } = questOf(quests, task)
    return count >= task.count && !rewarded
  })
