import type { RespErr, SummonEquip } from '#gen/proto'
import { GData } from '../../core/GData'
import { GEvent } from '../../core/GEvent'
import { GFun } from '../../core/GFun'
import { GLog } from '../../core/GLog'
import { GStage } from '../../core/GStage'
import { GTime } from '../../core/GTime'
import { GView } from '../../core/GView'
import { isAtRest, isHomeFree, lookMs } from '../../hud/home/isHomeFree'
import type { MyEquipData } from '../../net/MsgStructAdapter'
import { notices, Shortage } from '../../tables'
import { loadSetting } from './autoSummonSetting'
import { MoFaZhenProxy } from './MoFaZhenProxy'
import { firstKept } from './worthKeeping'

/** What the server has told of the pieces. */
interface Queue {
  readonly newEquipData: MyEquipData[]
  readonly mofazhenequipInfo: { equip: SummonEquip[] }
  readonly isDeciding: boolean
  recall(): void
}

const dialog = 'MoFaZhenEquipGetPanel'
/** For so many looks he is left alone after the window. */
const breath = 8

/**
 * From a tap on the circle to the decision about the last piece. It goes on behind other screens and without its own;
 * what it needs the player for waits until he is free.
 */
export class Summons {
  /** One summon follows the other, and pieces that the player does not want are sold. */
  isAuto = false
  private phase?: 'asked' | 'showing'
  private hasScene = false
  /** The piece that the player has been asked about; none yet of what the last summon has brought. */
  private offered?: number
  /** He has not read yet that auto-summon waits for him. */
  private isHaltNew = false
  /** Looks until the window may come back. */
  private pause = 0
  /** Since the piece has waited, at a home screen that was free. */
  private looks = 0
  /** In a row, since the server last told of the pieces. */
  private refusals = 0

  constructor(private readonly queue: Queue) {
    GEvent.on('EVENT_MOFAZHEN_DIANJI', this, this.onTap)
    GEvent.on('EVENT_MOFAZHEN_SUMMONTIME', this, this.start)
    GEvent.on('EVENT_OFFAUTOZHAOHUAN', this, this.onStop)
    GEvent.on('EVENT_REFUSED', this, this.onRefused)
    GEvent.on('EVENT_RECONNECT_FINISH', this, this.onLost)
  }

  init() {
    GTime.clearAll(this)
    this.isAuto = false
    this.phase = this.offered = undefined
    this.refusals = 0
  }

  /** A request is on its way, the circle shows what has come, the player decides, or nothing is going on. */
  get step(): 'asked' | 'showing' | 'deciding' | 'resting' {
    return this.phase ?? (this.queue.newEquipData.length ? 'deciding' : 'resting')
  }

  /** The one to be decided next. */
  get piece(): MyEquipData | undefined {
    return this.queue.newEquipData[Math.max(0, this.firstKept())]
  }

  /** Whether the first piece that waits is the player's to decide. */
  get hasOffer() {
    return this.firstKept() === 0
  }

  // --- what happens to it

  private onTap() {
    if (this.step === 'showing') return
    if (this.step === 'deciding') GEvent.dispatch('EVENT_GET_EQUIP')
    else if (this.isAuto) GFun.showMessageNotice(notices.autoSummonRuns)
    else if (this.step === 'resting' && this.summon(1)) GEvent.dispatch('EVENT_MOFAZHEN_ASKED')
  }

  private start() {
    this.isAuto = true
    this.offered = undefined
    GEvent.dispatch('EVENT_AUTOZHAOHUAN')
    if (!this.phase) this.goOn()
  }

  /** What is left that is worth a look is the player's to decide. */
  private onStop() {
    this.isAuto = false
    if (this.step === 'deciding' && !this.queue.isDeciding) this.goOn()
  }

  /** The server has told anew which pieces wait. */
  onPieces() {
    this.refusals = 0
    const [head] = this.queue.mofazhenequipInfo.equip
    if (this.phase === 'asked') {
      // An answer to the decisions before.
      if (!head) return
      this.phase = undefined
      if (this.hasScene && head.is_summon && !head.is_replace) {
        this.phase = 'showing'
        GEvent.dispatch('EVENT_ZHAOHUAN_DONGHUA')
        return
      }
    }
    GEvent.dispatch(head ? 'EVENT_REFRESH_EQUIP' : 'EVENT_GET_EQUIPREMOVE')
    if (!this.phase && !this.queue.isDeciding) this.goOn()
  }

  /** The circle has shown the pieces. */
  onShown() {
    if (this.phase !== 'showing') return
    this.phase = undefined
    this.goOn()
  }

  /** The circle is there, or goes, perhaps while it shows a summon. */
  onScene(isThere: boolean) {
    this.hasScene = isThere
    if (!isThere) {
      if (this.phase === 'showing') this.phase = undefined
      return
    }
    this.offered = undefined
    if (!this.phase) this.goOn()
  }

  private onRefused(_: string, { route }: RespErr) {
    if (!route.startsWith('ReqSummonGateSummon')) return
    this.refusals++
    this.onLost()
  }

  /** No answer comes any more: what still waits is decided anew. */
  private onLost() {
    this.phase = this.offered = undefined
    this.queue.recall()
    if (this.isAuto) {
      GFun.showMessageNotice(notices.autoSummonPaused)
      GEvent.dispatch('EVENT_OFFAUTOZHAOHUAN')
    }
    GEvent.dispatch('EVENT_REFRESH_EQUIP')
    this.goOn()
  }

  // --- what it does by itself

  private goOn() {
    const isWaiting = this.queue.newEquipData.length > 0
    if (!this.hasScene || !GData.myUserInfoPool.isLogin) return
    if (isWaiting) this.sort()
    else if (this.isAuto) this.summonOn()
  }

  private summonOn() {
    if (!this.summon(loadSetting().summonnum ?? 1)) GEvent.dispatch('EVENT_OFFAUTOZHAOHUAN')
  }

  /** Asks for so many pieces, or says what stands against it. */
  private summon(count: number): boolean {
    if (!canSummon(count, this.isAuto)) return false
    this.phase = 'asked'
    this.offered = undefined
    MoFaZhenProxy.reqSummonGateSummon(count, this.isAuto ? 1 : 0)
    return true
  }

  /**
   * Sells what auto-summon has brought up to the first piece worth keeping, also after it has stopped. The player
   * decides about that one when it is the first. So he does about what the server will not buy: behind a broken line it
   * refuses once what it has bought already.
   */
  private sort() {
    const pieces = this.queue.newEquipData
    const kept = this.firstKept()
    if (!kept || this.refusals > 1) this.offer()
    else
      MoFaZhenProxy.reqSummonGateSummonSell(pieces.slice(0, kept < 0 ? undefined : kept).map(({ id }) => id))
  }

  private get isFromAuto() {
    return !!this.queue.mofazhenequipInfo.equip[0]?.is_auto
  }

  private firstKept() {
    return firstKept(this.queue.newEquipData, this.queue.mofazhenequipInfo.equip, this.isAuto)
  }

  /** Asks the player about the next piece, once; auto-summon, which cannot go on without him, until he answers. */
  private offer() {
    const { id } = this.queue.newEquipData[0]!
    if (id === this.offered) return
    this.isHaltNew = this.isAuto && this.offered === undefined
    this.offered = id
    this.pause = this.looks = 0
    GTime.loop(lookMs, this, this.look, null, true)
    this.look(!this.isFromAuto)
  }

  /** Who has seen his own summon end waits for the window. */
  private look(isAwaited = false) {
    if (this.step !== 'deciding') return GTime.clearAll(this)
    if (!isDialogOpen()) {
      if (!isHomeFree(dialog) || this.pause-- > 0) return
      if (this.isHaltNew) GFun.showMessageNotice(notices.autoSummonPaused)
      this.isHaltNew = false
      // What comes by itself takes no tap that was meant for something else.
      if (!isAwaited && !isAtRest(this.looks++)) return
      this.looks = 0
      GEvent.dispatch('EVENT_GET_EQUIP', !isAwaited)
    }
    this.pause = breath
    if (!this.isAuto) GTime.clearAll(this)
  }
}

const isDialogOpen = () =>
  GStage.getLayer('gui').panels.some(({ name }) => name === dialog) && !GView.isLeaving(dialog)

function canSummon(count: number, isAuto: boolean): boolean {
  if (!GData.myShiMoDataPool.getEquipCount()) {
    GFun.showMessageNotice(isAuto ? notices.autoSummonNeedsTeam : notices.teamFirst)
    return false
  }
  const [price] = GData.myMoFaZhenDataPool.row.call_cost
  const cost = { ...price!, count: price!.count * count }
  if (!GData.myBagInfoPool.checkItemEnough(cost)) {
    if (!isAuto || isHomeFree('AutoSummonPanel')) GFun.showGetWay(cost, isAuto)
    else GFun.showMessageNotice(notices.outOfSand)
    GData.myLimitGiftDataPool.sendTimelyGiftReq(Shortage.STAR_SAND)
    return false
  }
  const arena = GData.myJJCDataPool
  if (isAuto && loadSetting().isstop && arena.getChallengeTicketNum() >= arena.getChallengeTicketMaxNum()) {
    GFun.showMessageNotice(notices.ticketsFull)
    return false
  }
  if (isAuto) GLog.logD('自动召唤中...')
  return true
}
