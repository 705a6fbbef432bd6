/*
 * Describes the garden to the shared event template: its pool, quests, red points, texts and
 * requests.
 */
import { GData } from '../../../core/GData'
import { RedPoint } from '../../../hud/RedPoint'
import { ResType } from '../../../tables'
import { type EventProfile, Missing } from '../template/EventProfile'
import { FairyActProxy } from './FairyActProxy'

export const garden: EventProfile = {
  name: 'garden',
  // A getter, because feature.ts creates the pool only after it has imported this module through
  // the hub.
  get pool() {
    return GData.myFairyActDataPool
  },
  get quests() {
    return GData.myTaskDataPool.fairyTaskMap
  },
  redPoints: {
    all: RedPoint.MODULE_ACTFAIRY,
    main: RedPoint.MODULE_ACTFAIRY_GARDEN,
    tasks: RedPoint.MODULE_ACTFAIRY_TASK,
    packs: RedPoint.MODULE_ACTFAIRY_GIFT,
    draws: RedPoint.MODULE_ACTFAIRY_LOTTERY,
  },
  taskPages: [
    { name: '活跃任务', redPoint: RedPoint.MODULE_ACTFAIRY_TASK_HUOYUE },
    { name: '采集任务', redPoint: RedPoint.MODULE_ACTFAIRY_TASK_CAIJI },
  ],
  help: 10011,
  counted: 'grand',
  laps: 2,
  preview: 'FairyActRewardPanel',
  paysWith: Missing.GARDEN_COINS,
  scoreName: '当前森林精华',
  scoreItem: ResType.GARDENPRIME,
  draw: num => FairyActProxy.reqGardenLottory(num),
  // Only sends the request; the ranks arrive later as RespGardenRank, which gardenHub handles.
  askRanks: () => FairyActProxy.reqGardenRank(),
}
