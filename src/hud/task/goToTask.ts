import type { Quest } from '#gen/proto'
import { CommonFunction } from '../../common/CommonFunction'
import { JumpType } from '../../tables'
import { QuestState, questState, taskRow } from './MyTaskDataPool'

/** Opens the panel where a quest gets on, if there is one. */
export function goToTask(quest: Quest) {
  const [way] = taskRow(quest)!.getway
  if (way) CommonFunction.gotoFunction(JumpType.OPEN_PANEL, way)
}

/** What is done on the home screen has no button that leads there: the page behind those of `QuestState`. */
const noWay = 3

/** The page of a row with such a button. */
export const stateWithWay = (quest: Quest) =>
  questState(quest) || (taskRow(quest)!.getway.length ? QuestState.RUNNING : noWay)
