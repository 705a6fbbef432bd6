import { type Row, StaticDataManager } from './StaticDataManager'

/** A task with all that follow it, one after the other. */
export function taskChain(first: number): Row<'Task'>[] {
  const { sTaskDataPool } = StaticDataManager.instance
  const chain = [sTaskDataPool.getLine(first)!]
  for (const task of sTaskDataPool.getLines()) if (task.pre_task === chain.at(-1)!.id) chain.push(task)
  return chain
}
