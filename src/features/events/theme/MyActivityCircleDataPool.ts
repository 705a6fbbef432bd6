import type { ActivityLoop, RespActivityLoop, RespActivityLoopData } from '#gen/proto'
import { GData, type PlayerPool } from '../../../core/GData'
import { GEvent } from '../../../core/GEvent'
import type { Row } from '../../../tables'

/** The current theme with its tasks and packs. */
export class MyActivityCircleDataPool implements PlayerPool {
  current?: ActivityLoop
  /** Number of finished rounds; 0 before the server has sent it. */
  round = 0

  init() {
    this.current = undefined
    this.round = 0
  }

  /** An empty list ends the theme. */
  onRespActivityLoop({ data }: RespActivityLoop) {
    this.current = data[0]
    GEvent.dispatch('EVENT_MAINHUD_ICON_FLUSH')
  }

  onRespActivityLoopData({ quest_round }: RespActivityLoopData) {
    this.round = quest_round
  }

  get isOpen() {
    return !!this.row
  }

  get row(): Row<'ActivityLoop'> | null {
    return GData.aaa.sActivityLoopDataPool.getLine(this.current?.activity_id ?? 0)
  }

  get circleTaskData(): Row<'Task'>[] {
    return (this.row?.task_id ?? []).flatMap(id => GData.aaa.sTaskDataPool.getLine(id) ?? [])
  }

  get circleGiftShopData(): Row<'Shop'>[] {
    return (this.row?.loop_gift ?? []).flatMap(id => GData.aaa.sShopDataPool.getLine(id) ?? [])
  }
}
