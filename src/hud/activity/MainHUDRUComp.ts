import { MainHUDRUCompUI } from '#gen/ui/MainHUD'
import { CommonGE } from '../../common/CommonGE'
import { GData } from '../../core/GData'
import { GEvent } from '../../core/GEvent'
import { GModule } from '../../core/GModule'
import { GServer } from '../../core/GServer'
import { GTime } from '../../core/GTime'
import { Handler } from '../../core/Handler'
import { GRedPoint } from '../GRedPoint'
import { MainHUDGE } from '../home/MainHUDGE'
import { listen, type Reactions, stopListening } from '../home/reactions'
import { RedPoint } from '../RedPoint'
import { TaskGE } from '../task/TaskGE'
import { ActivityDailyGE } from './ActivityDailyGE'
import { ActivityType } from './ActivityType'
import { activities } from './activities'
import { activityPools } from './activityPools'
import { enterActivity, openActivities } from './openActivities'

const countdown = 'MainHudRuCountDown'
const pulse = 'MainHudNewGiftAnimTimer'

const redPoints = Object.entries(activities).flatMap(([id, { redPoint }]) =>
  redPoint ? [{ id: Number(id), redPoint }] : [],
)

/** The column of offers and events that are open to the player. */
export class MainHUDRUComp extends MainHUDRUCompUI {
  private readonly reactions: Reactions = {
    [ActivityDailyGE.EVENT_ON_ACT_UPDATE]: this.refreshSoon,
    [ActivityDailyGE.EVENT_MAINHUD_ICON_FLUSH]: this.refreshSoon,
    [ActivityDailyGE.EVENT_RECEIVE_SECTDATA]: this.refreshSoon,
    [ActivityDailyGE.EVENT_LIMITGIFT_END]: this.refreshSoon,
    [CommonGE.EVENT_FUNCTION_OPEN]: this.refreshSoon,

    [ActivityDailyGE.EVENT_ACT_OPEN_NEWGIFT]: () => openOffer('ActNewGiftPanel'),
    [ActivityDailyGE.EVENT_LIMITGIFT_POP]: () => openOffer('ActLimitPanel'),

    [TaskGE.EVENT_TASK_UPDATE]: this.checkRedPoints,
    [MainHUDGE.EVENT_MAINHUD_ROLELEVEL_UPDATE]: this.checkRedPoints,
    [MainHUDGE.EVENT_MAINHUD_ROLEATTR_UPDATE]: this.checkRedPoints,
    [ActivityDailyGE.EVENT_ACT_AD]: this.checkRedPoints,
    EVENT_STORE_INFO: this.checkRedPoints,
    EVENT_WUJIN_INFO: this.checkRedPoints,
    EVENT_MOFAZHEN_ZHAOHUAN: this.checkRedPoints,
    EVENT_ACTDIG_DIG_UPDATE: this.checkRedPoints,
    [ActivityDailyGE.EVENT_LIMITFUND_UPDATE]: () => GRedPoint.check(RedPoint.MODULE_ACTLIMITFUND),
    EVENT_FAIRYACT_RECEIVE_GARDENDATA: () => GRedPoint.check(RedPoint.MODULE_ACTFAIRY),
    EVENT_ACTSHIMO_MINEINFO: () => GRedPoint.check(RedPoint.MODULE_ACTSHIMO),
    EVENT_ACTFORESTBOX_UPDATE_INFO: () => GRedPoint.check(RedPoint.MODULE_ACTFORESTBOX),
    EVENT_ROLE_KNIGHT_DAILYREWARD_UPDATE: () => GRedPoint.check(RedPoint.MODULE_ACTKNIGHT_GONGSI),
  }

  override onCreate() {
    for (const { id, redPoint } of redPoints)
      GRedPoint.on(redPoint, Handler.create(this, this.showDot, [id], false), `${redPoint}MainHUDRUComp`)
    this.ls_icon.on('item', ({ data: icon }) => enterActivity(icon.data.id))
    this.btn_hide.on('tap', () => this.fold(true))
    this.btn_show.on('tap', () => this.fold(false))
  }

  override onDispose() {
    for (const { redPoint } of redPoints) GRedPoint.off(redPoint, `${redPoint}MainHUDRUComp`)
    this.stopTimers()
  }

  addListeners() {
    listen(this, this.reactions)
  }

  removeListeners() {
    stopListening(this, this.reactions)
    this.stopTimers()
  }

  /** With each show of the home screen. */
  setInfo() {
    this.fold(false)
    if (activityPools.myActDailyDataPool.isShowNewGift?.()) openOffer('ActNewGiftPanel')
  }

  private fold(isFolded: boolean) {
    this.c1.page = isFolded ? 0 : 1
    this.refresh()
  }

  private refreshSoon() {
    GTime.nextFrame(this, this.refresh, null, true)
  }

  private refresh() {
    const rows = openActivities(this.c1.page === 0)
    this.btn_hide.visible = rows.length > 0
    this.ls_icon.show(rows, (icon, row) => {
      const { redPoint } = activities[row.id] ?? {}
      icon.setInfo(row, !!redPoint && GRedPoint.getRedPointCnt(redPoint) > 0)
    })
    this.checkRedPoints()
    this.keepTimer(countdown, 1000, ActivityType.LIMIT, this.countDown)
    this.keepTimer(pulse, 6000, ActivityType.NEWGIFT, this.pulse)
    this.countDown()
  }

  private checkRedPoints() {
    GRedPoint.check(...redPoints.map(({ redPoint }) => redPoint))
  }

  private find(id: ActivityType) {
    return this.ls_icon.rows.find(({ data }) => data.id === id)
  }

  private showDot(id: ActivityType, count: number) {
    const icon = this.find(id)
    if (icon) icon.img_red.visible = count > 0
  }

  // --- what moves by itself

  /** It runs on through a refresh: a column that changes often would never let it come to its end. */
  private keepTimer(name: string, interval: number, id: ActivityType, action: () => void) {
    if (!this.find(id)) GTime.removeTimerEvent(name)
    else if (!GTime.hasTimer(name)) GTime.addTimerEvent(name, interval, this, action)
  }

  private stopTimers() {
    GTime.removeTimerEvent(countdown)
    GTime.removeTimerEvent(pulse)
  }

  private pulse() {
    this.find(ActivityType.NEWGIFT)?.pulse()
  }

  private countDown() {
    const icon = this.find(ActivityType.LIMIT)
    if (!icon) return
    const gift = GData.myActDailyDataPool.getMinDeadline()
    if (!gift) return GEvent.dispatch(ActivityDailyGE.EVENT_LIMITGIFT_END)
    const left = GServer.getCountDown(gift.deadline)
    if (left > 0) icon.showTimeLeft(left)
    else GData.myActDailyDataPool.removeTimeOutGift(gift)
  }
}

const openOffer = (panel: string) => GModule.openPanel('ActivityDaily', panel, { page: 0 })
