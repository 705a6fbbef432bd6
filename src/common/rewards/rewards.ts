import type { ItemGain, RespItemGain } from '#gen/proto'
import { GData } from '../../core/GData'
import { GFun } from '../../core/GFun'
import { GStage } from '../../core/GStage'
import { GView } from '../../core/GView'
import { Handler } from '../../core/Handler'
import type { LayerName } from '../../core/SFLayer'
import { MsgStructAdapter } from '../../net/MsgStructAdapter'
import { ItemClazz, notices } from '../../tables'
import { noticeText } from '../notice'
import { celebrations } from './celebrations'
import { type FlightPlace, flightPoint } from './flightPlaces'
import { ItemDropFlyEffect } from './ItemDropFlyEffect'
import type { RewardParam } from './RewardPanel'

interface Flight {
  from: FlightPlace
  layer: LayerName
  /** Items that find no place to fly to are not shown in a window: these rewards come too fast for that. */
  isQuiet?: boolean
  /** Whether a toast names them then. */
  isNamed?: () => boolean
}

/** The message's code says how its items are shown. These fly to their counters. */
const flights: { [op: number]: Flight } = {
  1: { from: 'questReward', layer: 'scene' },
  45: { from: 'summonReward', layer: 'scene', isQuiet: true },
  59: { from: 'summonReward', layer: 'scene', isQuiet: true },
  71: {
    from: 'soldTreasure',
    layer: 'pop',
    isQuiet: true,
    // Auto-hunt sells every few seconds.
    isNamed: () => !GData.myTreasureDataPool.isAuto,
  },
}

/** Raw stones bring their own ground. */
const rawStones = 32

export function showReward(message: RespItemGain) {
  const flight = flights[message.op]
  if (flight) fly(message, flight)
  else openReward(message)
}

function openReward(msg: RespItemGain) {
  if (!msg.items.length && !msg.sp.length) return
  const param: RewardParam = { msg, yuanshinobg: msg.op === rawStones }
  celebrations.add(onEnd => {
    const panel = GView.showUI('RewardPanel', { param })
    if (panel?.layer) panel.setPreCloseCallBack(Handler.create(null, onEnd))
    else onEnd()
  })
}

/** For a toast. */
export const gainText = ({ id, num }: Pick<ItemGain, 'id' | 'num'>) =>
  `${noticeText(notices.itemWon)}${GData.myBagInfoPool.getItemInfoById(id)?.name}x${num}`

/** Each item flies to where it is counted. What has no place on the screen to fly from or to is shown in the pop-up. */
function fly(message: RespItemGain, { from, layer, isQuiet, isNamed }: Flight) {
  const start = flightPoint(from)
  const grounded: ItemGain[] = []
  // Where no window is open, they fly above all that the home screen has, a lesson's shade too. What auto-summon brings
  // all the time stays below a window that opens meanwhile.
  const isFree = layer === 'scene' && !isQuiet && !GStage.getLayer('gui').panels.length
  const sky = GStage.getLayer(isFree ? 'topmax' : layer)
  for (const item of message.items) {
    const end = item.clazz === ItemClazz.PROB ? flightPoint(item.id) : undefined
    if (start && end) ItemDropFlyEffect.flyItem(MsgStructAdapter.getMyItemDatas([item]), start, end, sky)
    else grounded.push(item)
  }
  if (!isQuiet) openReward({ ...message, items: grounded })
  else if (isNamed?.()) for (const item of grounded) GFun.showMessage(gainText(item))
}
