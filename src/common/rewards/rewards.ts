import type { ItemGain, RespItemGain } from '#gen/proto'
import { GData } from '../../core/GData'
import { GLog } from '../../core/GLog'
import { GStage } from '../../core/GStage'
import { GView } from '../../core/GView'
import type { LayerName } from '../../core/SFLayer'
import { MsgStructAdapter } from '../../net/MsgStructAdapter'
import { ItemClazz, ResType } from '../CommonConst'
import { type FlightPlace, flightPoint } from './flightPlaces'
import { ItemDropFlyEffect } from './ItemDropFlyEffect'
import type { RewardParam } from './RewardPanel'

interface Flight {
  from: FlightPlace
  layer: LayerName
  /** Where an item is counted; nothing for those that this way does not know. */
  to(item: ItemGain): FlightPlace | undefined
}

const counters = (places: { [id in ResType]?: FlightPlace }) => (item: ItemGain) =>
  item.clazz === ItemClazz.PROB ? places[item.id as ResType] : undefined

/** The message's code says how its items are shown. These fly to their counters. */
const flights: { [op: number]: Flight } = {
  1: { from: 'questReward', layer: 'scene', to: () => 'diamond' },
  45: {
    from: 'summonReward',
    layer: 'scene',
    to: counters({ [ResType.GOLD]: 'gold', [ResType.EXP_ROLE]: 'roleExp' }),
  },
  59: { from: 'summonReward', layer: 'scene', to: counters({ [ResType.EXP_ROLE]: 'roleExp' }) },
  71: { from: 'soldTreasure', layer: 'pop', to: counters({ [ResType.SILVERCOIN]: 'silver' }) },
}

/** These wait for the end of a wheel, or of an event of the seal trial. */
const wheels = [81, 87, 90, 92, 113]
const trialEvent = 84
/** Raw stones bring their own ground. */
const rawStones = 32

export function showReward(message: RespItemGain) {
  const { op } = message
  const flight = flights[op]
  if (flight) fly(message, flight)
  else if (wheels.includes(op)) GData.myCommonInfoPool.lotteryReward = message
  else if (op === trialEvent) GData.myCommonInfoPool.trialReward = message
  else openReward(message)
}

/** Shows a reward that was held back until now. */
export function releaseReward(kind: 'lotteryReward' | 'trialReward') {
  const message = GData.myCommonInfoPool[kind]
  if (!message) {
    GLog.logD('空奖励列表，不打开面板')
    return
  }
  GData.myCommonInfoPool[kind] = undefined
  openReward(message)
}

function openReward(msg: RespItemGain) {
  if (!msg.items.length && !msg.sp.length) return
  const param: RewardParam = { msg, yuanshinobg: msg.op === rawStones }
  GView.showUI('RewardPanel', { param })
}

/** What has no place on the screen to fly from or to is shown in the pop-up. */
function fly(message: RespItemGain, { from, layer, to }: Flight) {
  const start = flightPoint(from)
  const groups = new Map<FlightPlace, ItemGain[]>()
  for (const item of message.items) {
    const place = to(item)
    if (place) groups.set(place, [...(groups.get(place) ?? []), item])
    else GLog.logE('服务器发了客户端无法处理的物品', item)
  }
  const grounded: ItemGain[] = []
  for (const [place, items] of groups) {
    const end = flightPoint(place)
    if (start && end)
      ItemDropFlyEffect.flyItem(MsgStructAdapter.getMyItemDatas(items), start, end, GStage.getLayer(layer))
    else grounded.push(...items)
  }
  openReward({ ...message, items: grounded })
}
