/*
 * Describes the dig to the code that events share: where its data and quests are, which red points
 * it has, and how to request draws and ranks. The hub derives message handlers from it, and the
 * panel takes it as its event.
 */
import { GData } from '../../../core/GData'
import { fillTemplate } from '../../../engine/ui/template'
import { RedPoint } from '../../../hud/RedPoint'
import { configItem, ResType } from '../../../tables'
import { type EventProfile, Missing } from '../template/EventProfile'
import { ActDigProxy } from './ActDigProxy'

export const dig: EventProfile = {
  name: 'dig',
  // Looked up on each access, not once when the module loads, so the profile follows the pool that
  // GData holds at that moment.
  get pool() {
    return GData.myActDigDataPool
  },
  get quests() {
    return GData.myTaskDataPool.digTaskMap
  },
  redPoints: {
    all: RedPoint.MODULE_ACTDIG,
    main: RedPoint.MODULE_ACTDIG_DIG,
    tasks: RedPoint.MODULE_ACTDIG_TASK,
    packs: RedPoint.MODULE_ACTDIG_GIFT,
    draws: RedPoint.MODULE_ACTDIG_LOTTERY,
  },
  taskPages: [],
  help: 10013,
  counted: 'all',
  laps: 3,
  preview: 'ActDigRewardPanel',
  paysWith: Missing.BONE_COINS,
  // Builds the text from the tables on each call; the configured item must have a row in the item
  // table.
  drawGives() {
    const { itemid, count } = configItem('digDrawGives')
    const { name } = GData.aaa.sItemDataPool.getLine(itemid)!
    return fillTemplate('每次抽奖\n另得{count}{name}', { count, name })
  },
  scoreName: '累计消耗勇气值',
  scoreItem: ResType.YONGQIZHI,
  draw: num => ActDigProxy.reqDigLottery(num),
  askRanks: () => ActDigProxy.reqDigRank(),
}
