/*
 * Describes the mine to the shared event code, which reads from here its pool, quests, red points,
 * draw request and texts, and so needs no code of its own for this event.
 */
import { GData } from '../../../core/GData'
import { RedPoint } from '../../../hud/RedPoint'
import { ResType } from '../../../tables'
import { type EventProfile, Missing } from '../template/EventProfile'
import { ActShimoProxy } from './ActShimoProxy'

export const mine: EventProfile = {
  name: 'mine',
  // A getter, because this module is evaluated before `feature.ts` has created the pool.
  get pool() {
    return GData.myActShimoDataPool
  },
  get quests() {
    return GData.myTaskDataPool.shimoTaskMap
  },
  redPoints: {
    all: RedPoint.MODULE_ACTSHIMO,
    main: RedPoint.MODULE_ACTSHIMO_MINE,
    tasks: RedPoint.MODULE_ACTSHIMO_TASK,
    packs: RedPoint.MODULE_ACTSHIMO_GIFT,
    draws: RedPoint.MODULE_ACTSHIMO_LOTTERY,
  },
  taskPages: [],
  help: 10012,
  counted: 'none',
  laps: 2,
  preview: 'ActShimoRewardPanel',
  paysWith: Missing.ORE,
  scoreName: '累计消耗星矿',
  scoreItem: ResType.MAX,
  // Returns the request's promise, as the wheel keeps its button disabled until it settles.
  draw: num => ActShimoProxy.reqMineLottery(num),
  askRanks: () => ActShimoProxy.reqMineRank(),
}
