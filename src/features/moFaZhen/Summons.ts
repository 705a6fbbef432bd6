import type { SummonEquip } from '#gen/proto'
import { GData } from '../../core/GData'
import { GEvent } from '../../core/GEvent'
import { GFun } from '../../core/GFun'
import { GLog } from '../../core/GLog'
import { GStage } from '../../core/GStage'
import { GTime } from '../../core/GTime'
import { GView } from '../../core/GView'
import { isAtRest, isHomeFree, lookMs } from '../../hud/home/isHomeFree'
import { GNet } from '../../net/GNet'
import type { MyEquipData } from '../../net/MsgStructAdapter'
import { notices, Shortage } from '../../tables'
import { loadSetting } from './autoSummonSetting'
import { MoFaZhenProxy } from './MoFaZhenProxy'
import { firstKept } from './worthKeeping'

/** The pieces that are waiting for a decision, as the server has sent them. */
interface Queue {
  readonly newEquipData: MyEquipData[]
  readonly mofazhenequipInfo: { equip: SummonEquip[] }
  readonly isDeciding: boolean
}

const dialog = 'MoFaZhenEquipGetPanel'
/** How many checks to skip after the window has closed. */
const breath = 8

/**
 * Controls a summon, from the tap on the circle to the decision about the last piece. It continues behind other
 * screens, and pauses while the panel with the circle is closed. Questions wait until the player is free.
 */
export class Summons {
  /** Auto-summon is on: one summon follows the other, and pieces that the player doesn't want are sold. */
  isAuto = false
  private phase?: 'asked' | 'showing'
  private hasScene = false
  /** Id of the piece that the player has been asked about; undefined if he hasn't been asked since the last summon. */
  private offered?: number
  /** The player is just starting auto-summon. */
  private isStarting = false
  /** Whether the player has yet to be told that auto-summon is waiting for him. */
  private isHaltNew = false
  /** Checks to skip before the window may open again. */
  private pause = 0
  /** Checks since the piece started waiting, counted only while the home screen is free. */
  private looks = 0
  /** Requests in a row that were refused or lost since the server last sent the waiting pieces. */
  private failures = 0

  constructor(private readonly queue: Queue) {
    GEvent.on('EVENT_MOFAZHEN_DIANJI', this, this.onTap)
    GEvent.on('EVENT_MOFAZHEN_SUMMONTIME', this, this.start)
    GEvent.on('EVENT_OFFAUTOZHAOHUAN', this, this.onStop)
    GEvent.on('EVENT_RECONNECT_FINISH', this, this.onLineBack)
  }

  init() {
    GTime.clearAll(this)
    this.isAuto = false
    this.phase = this.offered = undefined
    this.failures = 0
  }

  /**
   * A request is waiting for its answer, the circle is showing new pieces, the player has to decide, or nothing is
   * going on.
   */
  get step(): 'asked' | 'showing' | 'deciding' | 'resting' {
    return this.phase ?? (this.queue.newEquipData.length ? 'deciding' : 'resting')
  }

  /** The next piece to decide about. */
  get piece(): MyEquipData | undefined {
    return this.queue.newEquipData[Math.max(0, this.firstKept())]
  }

  /** Whether the first piece that waits is the player's to decide. */
  get hasOffer() {
    return this.firstKept() === 0
  }

  // --- events

  private onTap() {
    if (this.step === 'showing') return
    if (this.step === 'deciding') {
      // The next piece shows with the answer to the last decision.
      if (this.queue.isDeciding) GFun.tellOnItsWay()
      else GEvent.dispatch('EVENT_GET_EQUIP')
    } else if (this.isAuto) GFun.showMessageNotice(notices.autoSummonRuns)
    else if (this.step === 'resting' && this.summon(1)) GEvent.dispatch('EVENT_MOFAZHEN_ASKED')
  }

  private start() {
    this.isAuto = true
    this.offered = undefined
    GEvent.dispatch('EVENT_AUTOZHAOHUAN')
    this.isStarting = true
    this.goOn()
    this.isStarting = false
  }

  /** Sells the remaining pieces that aren't worth a look, and leaves the others to the player. */
  private onStop() {
    this.isAuto = false
    this.goOn()
  }

  /** The server has sent a new list of waiting pieces. */
  onPieces() {
    this.failures = 0
    const [head] = this.queue.mofazhenequipInfo.equip
    if (this.phase === 'asked') {
      // An empty list answers an earlier decision, not the summon.
      if (!head) return
      this.phase = undefined
      if (this.hasScene && head.is_summon && !head.is_replace) {
        this.phase = 'showing'
        GEvent.dispatch('EVENT_ZHAOHUAN_DONGHUA')
        return
      }
    }
    // The answer to the last decision is still to come. It may bring the old piece, which the hero has taken off.
    if (this.queue.isDeciding) return
    GEvent.dispatch(head ? 'EVENT_REFRESH_EQUIP' : 'EVENT_GET_EQUIPREMOVE')
    this.goOn()
  }

  /** The circle has finished showing the pieces. */
  onShown() {
    if (this.phase !== 'showing') return
    this.phase = undefined
    this.goOn()
  }

  /** The panel with the circle has opened or closed, perhaps during a summon. */
  onScene(isThere: boolean) {
    this.hasScene = isThere
    if (!isThere) {
      if (this.phase === 'showing') this.phase = undefined
      return
    }
    this.offered = undefined
    this.goOn()
  }

  /** A reconnection ends auto-summon. Automatic steps have waited for it. */
  private onLineBack() {
    this.endAuto()
    this.goOn()
  }

  private endAuto() {
    if (!this.isAuto || !GNet.isConnect()) return
    GFun.showMessageNotice(notices.autoSummonPaused)
    GEvent.dispatch('EVENT_OFFAUTOZHAOHUAN')
  }

  /** A request was refused or lost. Goes on with the pieces that are still waiting. */
  onNoAnswer() {
    this.failures++
    this.offered = undefined
    this.endAuto()
    GEvent.dispatch('EVENT_REFRESH_EQUIP')
    this.goOn()
  }

  // --- automatic steps

  private goOn() {
    if (this.phase || this.queue.isDeciding || !this.hasScene) return
    if (!GData.myUserInfoPool.isLogin || !GNet.isConnect()) return
    if (this.queue.newEquipData.length) this.sort()
    else if (this.isAuto) this.summonOn()
  }

  private summonOn() {
    if (!this.summon(loadSetting().summonnum ?? 1)) GEvent.dispatch('EVENT_OFFAUTOZHAOHUAN')
  }

  /** Requests `count` pieces. Returns false if that isn't possible, and tells the player why. */
  private summon(count: number): boolean {
    if (!canSummon(count, this.isAuto)) return false
    this.phase = 'asked'
    this.offered = undefined
    void this.ask(count)
    return true
  }

  private async ask(count: number) {
    if (await MoFaZhenProxy.reqSummonGateSummon(count, this.isAuto ? 1 : 0)) return
    this.phase = undefined
    this.onNoAnswer()
  }

  /**
   * Sells the pieces of auto-summon up to the first one worth keeping, even after auto-summon has stopped. If the first
   * piece is worth keeping, the player decides about it.
   * The player also decides after a second failure in a row. A single one is normal after a reconnection, when the
   * request was lost or the server has already bought the pieces.
   */
  private sort() {
    const pieces = this.queue.newEquipData
    const kept = this.firstKept()
    if (!kept || this.failures > 1) this.offer()
    else
      MoFaZhenProxy.reqSummonGateSummonSell(pieces.slice(0, kept < 0 ? undefined : kept).map(({ id }) => id))
  }

  private get isFromAuto() {
    return !!this.queue.mofazhenequipInfo.equip[0]?.is_auto
  }

  private firstKept() {
    return firstKept(this.queue.newEquipData, this.queue.mofazhenequipInfo.equip, this.isAuto)
  }

  /**
   * Asks the player about the next piece: once, or during auto-summon until he answers, as it can't go on without him.
   * When he starts auto-summon while a piece is waiting, he is asked at once, and not told of a pause.
   */
  private offer() {
    const { id } = this.queue.newEquipData[0]!
    if (id === this.offered) return
    this.isHaltNew = this.isAuto && !this.isStarting && this.offered === undefined
    this.offered = id
    this.pause = this.looks = 0
    GTime.pacedLoop(lookMs, this, this.look)
    if (this.isStarting) GEvent.dispatch('EVENT_GET_EQUIP')
    else this.look(!this.isFromAuto)
  }

  /** `isAwaited`: the player expects the window, as he has just seen the end of his own summon. */
  private look(isAwaited = false) {
    if (this.step !== 'deciding') return GTime.clearAll(this)
    if (!isDialogOpen()) {
      if (!isHomeFree(dialog) || this.pause-- > 0) return
      if (this.isHaltNew) GFun.showMessageNotice(notices.autoSummonPaused)
      this.isHaltNew = false
      // A window that the player doesn't expect must not catch a tap meant for something else.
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
