import type { ArenaReward, PlayerAvatar, RespArenaRecord, RespArenaRival } from '#gen/proto'
import type { CommonTip } from '../../common/dialogs/CommonTip'
import { noticeText } from '../../common/notice'
import { GData } from '../../core/GData'
import type { EventName } from '../../core/GEvent'
import { ComfirmType, GFun } from '../../core/GFun'
import type { PanelName } from '../../core/GView'
import { RedPoint } from '../../hud/RedPoint'
import {
  configGroups,
  configItem,
  configItems,
  configNumber,
  type MyItemData,
  notices,
  type Row,
} from '../../tables'
import { JJCProxy } from './JJCProxy'
import { LegendaryJJCProxy } from './LegendaryJJCProxy'

/** Differences between the two arenas, for the screens that they share. */
export interface Arena {
  readonly pool: {
    arenaInfo?: { next_refresh: number }
    arenaRecord?: RespArenaRecord
    arenaRival?: RespArenaRival
    getArenaRewardInofByType(type: number): ArenaReward | undefined
  }
  events: Record<'info' | 'ranks' | 'records' | 'rivals', EventName>
  redPoints: Record<'fight' | 'reward' | 'day' | 'week', RedPoint>
  panels: Record<'rivals' | 'records' | 'rewards', PanelName>

  /** The reward for a win, and the price of new rivals. */
  prize(): MyItemData[]
  refreshCost(): MyItemData
  bands(): readonly Row<'ArenaReward'>[]
  /** Shown if the player had no rank at the last settlement. */
  unranked: string

  nameOf(player: PlayerAvatar): string
  /** Name of the player's server; "" if all players are from the same one. */
  serverOf(player: PlayerAvatar): string

  /** The player's remaining fights. */
  left(): number
  most(): number
  /** Shows how to get more fights. */
  getMore(): void
  /** Called when the player wants to fight but has no fights left. */
  refuse(): void

  askRanks(): void
  askRecords(): void
  askRivals(isNew: boolean): Promise<unknown> | undefined
  fight(uid: number): void
  revenge(record: number): void
  claim(type: number): void
}

const findTickets = () => GFun.showGetWay(configItem('arenaTicket'))

export const jjc: Arena = {
  get pool() {
    return GData.myJJCDataPool
  },
  events: {
    info: 'EVENT_JJC_INFO',
    ranks: 'EVENT_JJC_RANKLIST',
    records: 'EVENT_JJC_RECORDLIST',
    rivals: 'EVENT_JJC_RIVALLIST',
  },
  redPoints: {
    fight: RedPoint.MODULE_JJC_MENPIAO,
    reward: RedPoint.MODULE_JJC_REWARD,
    day: RedPoint.MODULE_JJC_MEIRI,
    week: RedPoint.MODULE_JJC_MEIZHOU,
  },
  panels: { rivals: 'JJCBattlePanel', records: 'JJCRecordPanel', rewards: 'JJCRewardPanel' },

  prize: () => configItems('arenaReward'),
  refreshCost: () => configItem('arenaRefresh'),
  bands: () => GData.aaa.sArenaRewardDataPool.getLines(),
  unranked: '未上榜',

  nameOf: player => GData.myCrossDataPool.getMergedPlayerName(player),
  serverOf: () => '',

  left: () => GData.myJJCDataPool.getChallengeTicketNum(),
  most: () => GData.myJJCDataPool.getChallengeTicketMaxNum(),
  getMore: findTickets,
  refuse: findTickets,

  askRanks: () => JJCProxy.reqArenaRankList(),
  askRecords: () => JJCProxy.reqArenaRecord(),
  askRivals: isNew => JJCProxy.reqArenaRival(isNew ? 1 : 0),
  fight: uid => JJCProxy.reqArenaFight(uid),
  revenge: record => JJCProxy.reqArenaRevenge(record),
  claim: type => JJCProxy.reqArenaReward(type),
}

/** Asks whether the player wants to buy another fight. The price rises with the number of purchases. */
function buyFight(type = ComfirmType.LEGENDARYJJC_BUYFIGHT) {
  const prices = configGroups('crossArenaPrices')
  const bought = () => GData.myLegendaryJJCDataPool.arenaInfo?.buy_num ?? 0
  const price = prices[bought()]
  if (!price) return GFun.showMessageNotice(notices.timesUsedUp)
  const [itemclazz, itemid, count] = price as [number, number, number]
  const buy = () => {
    const cost = { itemclazz, itemid, count }
    // If an earlier purchase has raised the price while the dialog was open, asks again, even after the tick "don't ask
    // again".
    if (prices[bought()]?.[2] !== count) buyFight(ComfirmType.NONE)
    else if (!GData.myBagInfoPool.checkItemEnough(cost)) GFun.showGetWay(cost)
    else if (!LegendaryJJCProxy.reqCrossArenaBuyFight().isTaken) GFun.tellOnItsWay()
  }
  const dialog = GFun.ask(noticeText(notices.buyChallenge, { value: count }), buy, type)
  ;(dialog as CommonTip | undefined)?.setCount(`${prices.length - bought()}/${prices.length}`)
}

export const legendary: Arena = {
  get pool() {
    return GData.myLegendaryJJCDataPool
  },
  events: {
    info: 'EVENT_LEGENDARYJJC_UPDATEINFO',
    ranks: 'EVENT_LEGENDARYJJC_RANKLIST',
    records: 'EVENT_LEGENDARYJJC_RECORDLIST',
    rivals: 'EVENT_LEGENDARYJJC_RIVALLIST',
  },
  redPoints: {
    fight: RedPoint.MODULE_LEGENDARYJJC_NUM,
    reward: RedPoint.MODULE_LEGENDARYJJC_REWARD,
    day: RedPoint.MODULE_LEGENDARYJJC_REWARD_MEIRI,
    week: RedPoint.MODULE_LEGENDARYJJC_REWARD_MEIZHOU,
  },
  panels: {
    rivals: 'LegendaryJJCBattlePanel',
    records: 'LegendaryJJCRecordPanel',
    rewards: 'LegendaryJJCRewardPanel',
  },

  prize: () => configItems('crossArenaReward'),
  refreshCost: () => configItem('crossArenaRefresh'),
  bands: () => GData.aaa.sCrossArenaRewardDataPool.getLines(),
  unranked: '999+',

  nameOf: ({ name }) => name,
  serverOf: ({ uid }) => GData.myCrossDataPool.getPlaerServerNameByUid(uid)?.name ?? '',

  left: () => GData.myLegendaryJJCDataPool.getFightNum(),
  most: () => configNumber('crossArenaFights'),
  getMore: () => buyFight(),
  refuse: () => GFun.showMessageNotice(notices.usedUp),

  askRanks: () => LegendaryJJCProxy.reqCrossArenaRankList(),
  askRecords: () => LegendaryJJCProxy.reqCrossArenaRecord(),
  askRivals: isNew => LegendaryJJCProxy.reqCrossArenaRival(isNew ? 1 : 0),
  fight: uid => LegendaryJJCProxy.reqCrossArenaFight(uid),
  revenge: record => LegendaryJJCProxy.reqCrossArenaRevenge(record),
  claim: type => LegendaryJJCProxy.reqCrossArenaReward(type),
}

/** Begins a fight or a revenge if the player has fights left. */
export function spendFight(arena: Arena, begin: () => void) {
  if (arena.left() > 0) begin()
  else arena.refuse()
}
