/*
 * Binds the generated task components, then registers the task panel, before the common module
 * start.
 */
import { TaskBinder } from '#gen/ui/TaskBinder'
import { ModuleBase } from '../../core/ModuleBase'
import { TaskPanel } from './TaskPanel'

export class Task extends ModuleBase {
  override init() {
    TaskBinder.bindAll()
    this.regUI('TaskPanel', TaskPanel)
    super.init()
  }
}
