import type { Quest } from '#gen/proto'
import { CommonFunction } from '../../common/CommonFunction'
import { JumpType } from '../../tables'
import { taskRow } from './MyTaskDataPool'

/** Opens the panel where a quest gets on, if there is one. */
export function goToTask(quest: Quest) {
  const [way] = taskRow(quest)!.getway
  if (way) CommonFunction.gotoFunction(JumpType.OPEN_PANEL, way)
}
