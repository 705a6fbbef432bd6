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
  /** Whether items without a goal are skipped instead of shown in a window, for rewards that come every few seconds. */
  isQuiet?: boolean
  /** Whether a toast names them instead. */
  isNamed?: () => boolean
}

/** Rewards that fly to their counters, by the code of the message. */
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

/** Raw stones have a background of their own. */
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

/** Text of a toast for a new item. */
export const gainText = ({ id, num }: Pick<ItemGain, 'id' | 'num'>) =>
  `${noticeText(notices.itemWon)}${GData.myBagInfoPool.getItemInfoById(id)?.name}x${num}`

/** Lets each item fly to its counter. Items without a visible start or goal are shown in a window. */
function fly(message: RespItemGain, { from, layer, isQuiet, isNamed }: Flight) {
  const start = flightPoint(from)
  const grounded: ItemGain[] = []
  // If no window is open, the icons fly above everything on the home screen, a lesson's shade included. The constant
  // gains of auto-summon stay below a window that opens meanwhile.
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
