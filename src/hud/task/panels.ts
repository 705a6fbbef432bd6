/*
 * Exports the task panel and runs its UI binder on import.
 */
import { TaskBinder } from '#gen/ui/TaskBinder'

export { TaskPanel } from './TaskPanel'

TaskBinder.bindAll()
