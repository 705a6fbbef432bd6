import type { RespErr } from '#gen/proto'
import { GData } from '../../core/GData'
import { GEvent } from '../../core/GEvent'
import { GFun } from '../../core/GFun'
import { GLog } from '../../core/GLog'
import type { MyEquipData } from '../../net/MsgStructAdapter'
import { type AutoSummonSetting, loadSetting } from './autoSummonSetting'
import { MoFaZhenProxy } from './MoFaZhenProxy'

/** The server may offer a gift when star sand runs short. */
const outOfSummons = 19
/** The row of `Auto` with the quality that is never sold. */
const keptQuality = 6

/** Summons, sells what the player does not want, and stops at what he may want. */
export class AutoSummon {
  /** For as long as the module stands: it goes on behind other panels. */
  constructor() {
    GEvent.on('EVENT_MOFAZHEN_SUMMONTIME', this, this.summon)
    GEvent.on('EVENT_MOFAZHEN_SELLTIME', this, this.sell)
    GEvent.on('EVENT_OFFAUTOZHAOHUAN', this, this.onStopped)
    GEvent.on('EVENT_REFUSED', this, this.onRefused)
    GEvent.on('EVENT_RECONNECT_FINISH', this, this.onReconnect)
  }

  dispose() {
    GEvent.off('EVENT_MOFAZHEN_SUMMONTIME', this, this.summon)
    GEvent.off('EVENT_MOFAZHEN_SELLTIME', this, this.sell)
    GEvent.off('EVENT_OFFAUTOZHAOHUAN', this, this.onStopped)
    GEvent.off('EVENT_REFUSED', this, this.onRefused)
    GEvent.off('EVENT_RECONNECT_FINISH', this, this.onReconnect)
  }

  /** The next pieces. What waits is decided first; the loop goes on after that. */
  summon() {
    const pool = GData.myMoFaZhenDataPool
    const { summonnum = 1, isstop = false } = loadSetting()
    const isWaiting = pool.newEquipData.length > 0
    if (!isWaiting && !canSummon(summonnum, isstop)) {
      GEvent.dispatch('EVENT_OFFAUTOZHAOHUAN')
      return
    }
    pool.isAuto = true
    GEvent.dispatch('EVENT_AUTOZHAOHUAN')
    if (!isWaiting) MoFaZhenProxy.reqSummonGateSummon(summonnum, 1)
    else if (!pool.isSummonAnim) GEvent.dispatch('EVENT_GET_EQUIP')
  }

  /** Sells up to the first piece worth keeping. The player decides about that one when it is the first. */
  private sell() {
    const pieces = GData.myMoFaZhenDataPool.newEquipData
    const setting = loadSetting()
    const kept = pieces.findIndex(piece => isWorthKeeping(piece, setting))
    if (kept === 0) {
      GEvent.dispatch('EVENT_GET_EQUIP')
      GFun.showMessageNotice(177)
    } else if (pieces.length) {
      const sold = kept < 0 ? pieces : pieces.slice(0, kept)
      MoFaZhenProxy.reqSummonGateSummonSell(sold.map(({ id }) => id))
    }
  }

  private onStopped() {
    GData.myMoFaZhenDataPool.isAuto = false
  }

  /** No answer comes any more. */
  private onRefused(_: string, { route }: RespErr) {
    if (GData.myMoFaZhenDataPool.isAuto && route.startsWith('ReqSummonGateSummon'))
      GEvent.dispatch('EVENT_OFFAUTOZHAOHUAN')
  }

  /** Requests may have been lost with the line: what still waits is decided anew. */
  private onReconnect() {
    const pool = GData.myMoFaZhenDataPool
    pool.recall()
    pool.isSummonAnim = false
    GEvent.dispatch('EVENT_OFFAUTOZHAOHUAN')
    GEvent.dispatch('EVENT_REFRESH_EQUIP')
  }
}

/** Says what stands against it. */
function canSummon(count: number, stopsAtTickets: boolean): boolean {
  if (!GData.myShiMoDataPool.getEquipCount()) {
    GFun.showMessageNotice(186)
    return false
  }
  const [price] = GData.myMoFaZhenDataPool.row.call_cost
  const cost = { ...price!, count: price!.count * count }
  if (!GData.myBagInfoPool.checkItemEnough(cost)) {
    GFun.showGetWay(cost)
    GData.myLimitGiftDataPool.sendTimelyGiftReq(outOfSummons)
    return false
  }
  const arena = GData.myJJCDataPool
  if (stopsAtTickets && arena.getChallengeTicketNum() >= arena.getChallengeTicketMaxNum()) {
    GFun.showMessageNotice(187)
    return false
  }
  GLog.logD('自动召唤中...')
  return true
}

/** Good by the player's filters, of a quality that is never sold, or for a slot where he wears nothing. */
export function isWorthKeeping(piece: MyEquipData, setting: Partial<AutoSummonSetting>): boolean {
  const slot = GData.myBagInfoPool.getEquipStaticInfo(piece)!.equipType
  if (!GData.myUserInfoPool.getEquip(slot)) return true
  const best = GData.aaa.sAutoDataPool.getLine(keptQuality)!.param1[0]![0]!
  if (setting.iskeep && piece.quality >= best) return true
  if (piece.quality < (setting.equip_quality ?? 0)) return false
  const conditions = [
    [setting.equip_attr1_1, setting.equip_attr1_2],
    [setting.equip_attr2_1, setting.equip_attr2_2],
  ].map(attributes => attributes.filter(id => id))
  const has = (id?: number) => piece.random_attr.some(attribute => attribute.id === id)
  const used = conditions.filter(attributes => attributes.length)
  return !used.length || used.some(attributes => attributes.every(has))
}
