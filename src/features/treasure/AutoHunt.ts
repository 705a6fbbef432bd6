import type { NoticeId } from '#gen/names'
import type { RespErr } from '#gen/proto'
import { noticeText } from '../../common/notice'
import { GData } from '../../core/GData'
import { GEvent } from '../../core/GEvent'
import { GFun } from '../../core/GFun'
import { GTime } from '../../core/GTime'
import { GView } from '../../core/GView'
import { configItem, notices } from '../../tables'
import { loadSetting } from './autoHuntSetting'
import { housedTypes } from './kinds'
import { TreasureProxy } from './TreasureProxy'

const searchTimer = 'TREASUREAUTOPANEL_AUTOFIND'
const pause = 1000

/** Searches again and again, and decides about each find, whatever screen the player looks at. */
export class AutoHunt {
  constructor() {
    GEvent.on('EVENT_TREASURE_AUTOFIND', this, this.search)
    GEvent.on('EVENT_TREASURE_REAUTOFIND', this, this.goOn)
    GEvent.on('EVENT_TREASUREARTIFACT_SET', this, this.goOn)
    GEvent.on('EVENT_TREASURE_AUTOSELL', this, this.decide)
    GEvent.on('EVENT_TREASURE_AUTOFINDOFF', this, this.rest)
    GEvent.on('EVENT_REFUSED', this, this.onRefused)
    GEvent.on('EVENT_LOGIN_OUT', this, this.rest)
  }

  /** A change of language disposes of the hunt's screens, which ends auto-hunt as well. */
  dispose() {
    if (GData.myTreasureDataPool.isAuto) GEvent.on('SCENE_READY', null, tellEnd)
    GEvent.off('EVENT_TREASURE_AUTOFIND', this, this.search)
    GEvent.off('EVENT_TREASURE_REAUTOFIND', this, this.goOn)
    GEvent.off('EVENT_TREASUREARTIFACT_SET', this, this.goOn)
    GEvent.off('EVENT_TREASURE_AUTOSELL', this, this.decide)
    GEvent.off('EVENT_TREASURE_AUTOFINDOFF', this, this.rest)
    GEvent.off('EVENT_REFUSED', this, this.onRefused)
    GEvent.off('EVENT_LOGIN_OUT', this, this.rest)
    this.rest()
  }

  private rest() {
    GData.myTreasureDataPool.isAuto = false
    GTime.removeTimerEvent(searchTimer)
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
      void this.isAnswered(TreasureProxy.reqTreasureFind(pool.curDetectorId))
      GEvent.dispatch('EVENT_TREASURE_AUTOFINDSTART')
    }
  }

  /** Repeats a step whose request was lost. After a refusal, the hunt has ended. */
  private async isAnswered(wish: Promise<unknown>) {
    const answer = await wish
    if (!answer && GData.myTreasureDataPool.isAuto)
      GTime.addTimerEvent(searchTimer, pause, this, this.tryAgain)
    return !!answer
  }

  private tryAgain() {
    const { hasFind, isFinding } = GData.myTreasureDataPool
    GTime.removeTimerEvent(searchTimer)
    if (hasFind && !isFinding) void this.decide()
    else this.search()
  }

  /** Sells a find or hands it in. If the player may want it, the hunt pauses until he has decided. */
  private async decide() {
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
    const { artifact_id } = artifact!
    const wish = isAsked
      ? TreasureProxy.reqTreasureOrderCommit()
      : TreasureProxy.reqTreasureArtifactSell(artifact_id)
    if (!(await this.isAnswered(wish))) return
    if (isAsked) GFun.showMessage(noticeText(notices.handedIn) + name)
    else this.tell(notices.sold, name)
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
