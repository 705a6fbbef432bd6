import type { NoticeId } from '#gen/names'
import type { RespErr } from '#gen/proto'
import { noticeText } from '../../common/notice'
import { GData } from '../../core/GData'
import { GEvent } from '../../core/GEvent'
import { GFun } from '../../core/GFun'
import { GTime } from '../../core/GTime'
import { GView } from '../../core/GView'
import { catchUp, patience } from '../../net/answers'
import { GNet } from '../../net/GNet'
import { configItem, notices } from '../../tables'
import { loadSetting } from './autoHuntSetting'
import { housedTypes } from './kinds'
import { TreasureProxy } from './TreasureProxy'

const searchTimer = 'TREASUREAUTOPANEL_AUTOFIND'
const answerTimer = 'TREASUREAUTOPANEL_ANSWER'
const pause = 1000

/** Searches again and again, and decides about each find, whatever screen the player looks at. */
export class AutoHunt {
  /** The step to repeat if its answer doesn't come. */
  private awaited?: () => void
  /** Whether its request may have been lost with the line. */
  private isDoubtful = false

  constructor() {
    GEvent.on('EVENT_TREASURE_AUTOFIND', this, this.search)
    GEvent.on('EVENT_TREASURE_REAUTOFIND', this, this.goOn)
    GEvent.on('EVENT_TREASUREARTIFACT_SET', this, this.goOn)
    GEvent.on('EVENT_TREASURE_AUTOSELL', this, this.decide)
    GEvent.on('EVENT_TREASURE_FIND', this, this.onAnswer)
    GEvent.on('EVENT_TREASURE_AUTOFINDOFF', this, this.rest)
    GEvent.on('EVENT_REFUSED', this, this.onRefused)
    GEvent.on('EVENT_LOGIN_OUT', this, this.rest)
    GEvent.on('EVENT_CONNECT_DISSCONNECT', this, this.onLineLost)
    GEvent.on('EVENT_RECONNECT_FINISH', this, this.onLineBack)
  }

  /** A change of language disposes of the hunt's screens, which ends auto-hunt as well. */
  dispose() {
    if (GData.myTreasureDataPool.isAuto) GEvent.on('SCENE_READY', null, tellEnd)
    GEvent.off('EVENT_TREASURE_AUTOFIND', this, this.search)
    GEvent.off('EVENT_TREASURE_REAUTOFIND', this, this.goOn)
    GEvent.off('EVENT_TREASUREARTIFACT_SET', this, this.goOn)
    GEvent.off('EVENT_TREASURE_AUTOSELL', this, this.decide)
    GEvent.off('EVENT_TREASURE_FIND', this, this.onAnswer)
    GEvent.off('EVENT_TREASURE_AUTOFINDOFF', this, this.rest)
    GEvent.off('EVENT_REFUSED', this, this.onRefused)
    GEvent.off('EVENT_LOGIN_OUT', this, this.rest)
    GEvent.off('EVENT_CONNECT_DISSCONNECT', this, this.onLineLost)
    GEvent.off('EVENT_RECONNECT_FINISH', this, this.onLineBack)
    this.rest()
  }

  private rest() {
    GData.myTreasureDataPool.isAuto = false
    GTime.removeTimerEvent(searchTimer)
    GTime.removeTimerEvent(answerTimer)
  }

  private stop() {
    this.rest()
    GEvent.dispatch('EVENT_TREASURE_AUTOFINDOFF')
  }

  /** Several events in a row lead to a single search. */
  private goOn() {
    if (GData.myTreasureDataPool.isAuto) GTime.addTimerEvent(searchTimer, pause, this, this.search)
  }

  private search() {
    const pool = GData.myTreasureDataPool
    GTime.removeTimerEvent(searchTimer)
    if (pool.hasFind || pool.isFinding) return
    const cost = configItem('treasureSearch')
    if (!pool.isAutoAllowed) {
      this.stop()
      GFun.showMessageNotice(notices.huntNeedsCard)
    } else if (!GData.myBagInfoPool.checkItemEnough(cost)) {
      this.stop()
      if (GView.getTopUI()?.moduleName === 'Treasure') GFun.showGetWay(cost, true)
      else GFun.showMessageNotice(notices.outOfMaps)
    } else if (!pool.isDetectorEnough()) {
      this.stop()
      GFun.showMessageNotice(notices.noDetectors)
    } else {
      pool.isAuto = true
      TreasureProxy.reqTreasureFind(pool.curDetectorId)
      this.await(this.search)
      GEvent.dispatch('EVENT_TREASURE_AUTOFINDSTART')
    }
  }

  private await(step: () => void) {
    this.awaited = step
    this.isDoubtful = !GNet.isConnect()
    GTime.addTimerEvent(answerTimer, patience, this, step)
  }

  private onLineLost() {
    this.isDoubtful = true
  }

  /** If the answer isn't among the missed messages, it was lost. */
  private onLineBack() {
    if (this.isDoubtful && GTime.hasTimer(answerTimer))
      GTime.addTimerEvent(answerTimer, catchUp, this, this.awaited)
  }

  private onAnswer() {
    GTime.removeTimerEvent(answerTimer)
  }

  /** Sells a find or hands it in. If the player may want it, the hunt pauses until he has decided. */
  private decide() {
    const pool = GData.myTreasureDataPool
    if (!pool.isAuto || !pool.hasFind) return
    const { artifact_quality, fillsHouse, isup, isstopnew, isstopflaw } = loadSetting()
    const { quality, treasure_type, name } = pool.newArtifactData.cfg!
    const { artifact, is_new, is_flawless_up } = pool.newArtifactData.msg!
    const isHoused = housedTypes.includes(treasure_type)
    const isNew = isHoused && isstopnew && !!is_new
    const isBetter = isHoused && isstopflaw && !!is_flawless_up
    if (isNew) this.tell(notices.huntFoundNew)
    if (isBetter) this.tell(notices.huntFoundFlawless)
    const isAsked = isup && pool.isCommitted()
    const isWanted = quality >= artifact_quality || (fillsHouse && !isAsked && pool.hasRoom(treasure_type))
    if (isNew || isBetter || (isHoused && isWanted)) {
      // The hunt pauses until the player decides, so he gets this message on any screen.
      if (!GView.isShowUI('TreasureMainPanel'))
        GFun.showMessage(noticeText(notices.findWaits, { value: name }))
      GEvent.dispatch('EVENT_TREASURE_GET')
      return
    }
    if (isAsked) {
      TreasureProxy.reqTreasureOrderCommit()
      GFun.showMessage(noticeText(notices.handedIn) + name)
    } else {
      TreasureProxy.reqTreasureArtifactSell(artifact!.artifact_id)
      this.tell(notices.sold, name)
    }
    this.await(this.decide)
  }

  /** Shows a message if the player is watching the hunt. */
  private tell(notice: NoticeId, name = '') {
    if (GView.isShowUI('TreasureMainPanel')) GFun.showMessage(noticeText(notice) + name)
  }

  /** The player has already been told why his request was refused. */
  private onRefused(_: string, { route }: RespErr) {
    const steps = ['ReqTreasureFind', 'ReqTreasureArtifactSell', 'ReqTreasureOrderCommit']
    if (GData.myTreasureDataPool.isAuto && steps.includes(route)) this.stop()
  }
}

/** Tells the player that auto-hunt has ended, in the new language and once the scene is visible. */
function tellEnd() {
  GEvent.off('SCENE_READY', null, tellEnd)
  GTime.nextFrame(GFun, GFun.showMessageNotice, [notices.huntEndedWithLanguage])
}
