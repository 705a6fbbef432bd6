/*
 * Lists the current task of each chain on the chosen page. The page of `c1` selects the group of
 * chains in the pool's `taskCfg`, and the quests come from the event's profile. A change of page
 * or of the tasks redraws the list.
 */
import { ActDigTaskCompUI } from '#gen/ui/ActDig'
import type { PanelBase } from '../../../core/PanelBase'
import { GRedPoint } from '../../../hud/GRedPoint'
import { currentTasks } from '../../../hud/task/chains'
import type { EventTab } from './EventPanel'
import type { EventProfile } from './EventProfile'

/** The tasks of an event: the current one of each chain. */
export class ActDigTaskComp extends ActDigTaskCompUI implements EventTab {
  private event?: EventProfile

  addListeners(window: PanelBase) {
    window.onChange(this.c1, () => this.refresh())
    window.onEvent('EVENT_TASK_UPDATE', () => this.refresh())
  }

  setInfo(event: EventProfile) {
    // Compared before `event` is overwritten, so titles and red points of the page buttons are set
    // only when the event differs.
    if (this.event !== event) this.showPages(event)
    this.event = event
    this.refresh()
    this.ls_task.scrollTo(0)
  }

  private showPages({ taskPages }: EventProfile) {
    this.nd_pages.visible = taskPages.length > 0
    for (const [at, button] of [this.btn_huoyue, this.btn_caiji].entries()) {
      const page = taskPages[at]
      // An event may have fewer pages than there are buttons; with none, `nd_pages` hides them.
      if (!page) continue
      button.title = page.name
      GRedPoint.show(page.redPoint, button.img_red)
    }
  }

  private refresh() {
    if (!this.event) return
    // A page without chains gives an empty list.
    const chains = this.event.pool.taskCfg[this.c1.page] ?? []
    this.ls_task.show(currentTasks(chains, this.event.quests), (row, task) => row.setInfo(task))
  }
}
