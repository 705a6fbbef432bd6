import type { Quest } from '#gen/proto'
import { CommonFunction } from '../../common/CommonFunction'
import { JumpType } from '../../tables'
import { QuestState, questState, taskRow } from './MyTaskDataPool'

/** Opens the panel where a quest can be continued, if there is one. */
export function goToTask(quest: Quest) {
  const [way] = taskRow(quest)!.getway
  if (way) CommonFunction.gotoFunction(JumpType.OPEN_PANEL, way)
}

/** The page, after those of `QuestState`, for quests that are done on the home screen and need no button. */
const noWay = 3

/** The page of a row that has such a button. */
export const stateWithWay = (quest: Quest) =>
  questState(quest) || (taskRow(quest)!.getway.length ? QuestState.RUNNING : noWay)
