/*
 * Fills the column of offer icons and keeps its red dots and two timers up to date. Events lead
 * either to refreshSoon, which rebuilds the rows a frame later, or to a red-dot check, whose
 * counts reach the icons through showDot. Whether the column is folded is held only in the page of
 * c1, and refresh reads it from there. The home screen calls setInfo to start the work and
 * stopTimers to halt it; onDispose also takes the red-dot handlers away.
 */
import { MainHUDRUCompUI } from '#gen/ui/MainHUD'
import { GData } from '../../core/GData'
import { type EventName, GEvent } from '../../core/GEvent'
import { GServer } from '../../core/GServer'
import { GTime } from '../../core/GTime'
import { Handler } from '../../core/Handler'
import type { PanelBase } from '../../core/PanelBase'
import { GRedPoint } from '../GRedPoint'
import { RedPoint } from '../RedPoint'
import { ActivityType } from './ActivityType'
import { activities } from './activities'
import { openOffer } from './offers'
import { enterActivity, openActivities } from './openActivities'

const countdown = 'MainHudRuCountDown'
const pulse = 'MainHudNewGiftAnimTimer'

/**
 * Object.entries gives its keys as strings, so each id is turned back into a number; find compares
 * with === and would miss "7" for 7.
 */
const redPoints = Object.entries(activities).flatMap(([id, { redPoint }]) =>
  redPoint ? [{ id: Number(id), redPoint }] : [],
)

/** Events that may add or remove icons. */
const changes: EventName[] = [
  'EVENT_ON_ACT_UPDATE',
  'EVENT_MAINHUD_ICON_FLUSH',
  'EVENT_RECEIVE_SECTDATA',
  'EVENT_LIMITGIFT_END',
  'EVENT_FUNCTION_OPEN',
]

/** Events that may change any red dot of the column. */
const news: EventName[] = [
  'EVENT_TASK_UPDATE',
  'EVENT_MAINHUD_ROLELEVEL_UPDATE',
  'EVENT_MAINHUD_ROLEATTR_UPDATE',
  'EVENT_ACT_AD',
  'EVENT_STORE_INFO',
  'EVENT_WUJIN_INFO',
  'EVENT_MOFAZHEN_ZHAOHUAN',
  'EVENT_ACTDIG_DIG_UPDATE',
]

/** Events that change a single red dot. */
const newsOfOne: { [Name in EventName]?: RedPoint } = {
  EVENT_LIMITFUND_UPDATE: RedPoint.MODULE_ACTLIMITFUND,
  EVENT_FAIRYACT_RECEIVE_GARDENDATA: RedPoint.MODULE_ACTFAIRY,
  EVENT_ACTSHIMO_MINEINFO: RedPoint.MODULE_ACTSHIMO,
  EVENT_ACTFORESTBOX_UPDATE_INFO: RedPoint.MODULE_ACTFORESTBOX,
  EVENT_ROLE_KNIGHT_DAILYREWARD_UPDATE: RedPoint.MODULE_ACTKNIGHT_GONGSI,
}

/** The column of offers and events that are open to the player. */
export class MainHUDRUComp extends MainHUDRUCompUI {
  override onCreate() {
    // The tag must be built just as in onDispose, which finds the handler to remove by it. The
    // bound id comes first, so showDot receives the id and then the count.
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

  addListeners(home: PanelBase) {
    for (const event of changes) home.onEvent(event, () => this.refreshSoon())
    for (const event of news) home.onEvent(event, checkRedPoints)
    for (const [event, key] of Object.entries(newsOfOne))
      home.onEvent(event as EventName, () => GRedPoint.check(key))
    home.onEvent('EVENT_ACT_OPEN_NEWGIFT', () => openOffer('ActNewGiftPanel'))
    home.onEvent('EVENT_LIMITGIFT_POP', () => openOffer('ActLimitPanel'))
  }

  /** Runs whenever the home screen shows. */
  setInfo() {
    // Unfolding also runs refresh, so the icons and timers are up to date before an offer is asked
    // for.
    this.fold(false)
    if (GData.myNewGiftDataPool.isShowNewGift()) openOffer('ActNewGiftPanel')
  }

  private fold(isFolded: boolean) {
    // The page must be set before refresh, which takes the folded state from it: 0 is folded, 1 is
    // open.
    this.c1.page = isFolded ? 0 : 1
    this.refresh()
  }

  private refreshSoon() {
    // The rebuild waits for the next frame, so the rows do not change in the middle of an event's
    // dispatch. countDown relies on this when it reports the end of the gifts from within refresh.
    GTime.nextFrame(this, this.refresh, null, true)
  }

  private refresh() {
    const rows = openActivities(this.c1.page === 0)
    this.btn_hide.visible = rows.length > 0
    // The dots are first drawn from the counts already known. An id without an entry in
    // activities, or an entry without a redPoint, gets none.
    this.ls_icon.show(rows, (icon, row) => {
      const { redPoint } = activities[row.id] ?? {}
      icon.setInfo(row, !!redPoint && GRedPoint.getRedPointCnt(redPoint) > 0)
    })
    // This and the timers below come after the rows are filled, because showDot and keepTimer look
    // for their icon among them.
    checkRedPoints()
    this.keepTimer(countdown, 1000, ActivityType.LIMIT, this.countDown)
    this.keepTimer(pulse, 6000, ActivityType.NEWGIFT, this.pulse)
    // Without this call a rebuilt icon would show no fresh time until the next tick, up to a
    // second later.
    this.countDown()
  }

  private find(id: ActivityType) {
    return this.ls_icon.rows.find(({ data }) => data.id === id)
  }

  private showDot(id: ActivityType, count: number) {
    // A count may arrive for an activity whose icon is not in the column; it is then dropped, and
    // the next refresh reads it again.
    const icon = this.find(id)
    if (icon) icon.img_red.visible = count > 0
  }

  // --- timers

  /** A running timer survives a refresh. Otherwise it would never fire in a column that changes often. */
  private keepTimer(name: string, interval: number, id: ActivityType, action: () => void) {
    if (!this.find(id)) GTime.removeTimerEvent(name)
    else if (!GTime.hasTimer(name)) GTime.addTimerEvent(name, interval, this, action)
  }

  /** Stops the timers until the home screen shows again. */
  stopTimers() {
    GTime.removeTimerEvent(countdown)
    GTime.removeTimerEvent(pulse)
  }

  private pulse() {
    this.find(ActivityType.NEWGIFT)?.pulse()
  }

  private countDown() {
    const icon = this.find(ActivityType.LIMIT)
    if (!icon) return
    const gift = GData.myLimitGiftDataPool.getMinDeadline()
    // The icon is still there but its last gift is gone. The event is one of changes, so the
    // column is rebuilt in the next frame.
    if (!gift) return GEvent.dispatch('EVENT_LIMITGIFT_END')
    const left = GServer.getCountDown(gift.deadline)
    // With exactly 0 seconds left the gift already counts as over and goes back to the pool for
    // removal.
    if (left > 0) icon.showTimeLeft(left)
    else GData.myLimitGiftDataPool.removeTimeOutGift(gift)
  }
}

/**
 * Being a const below the class, it exists only once the module has been loaded; the methods above
 * use it later than that.
 */
const checkRedPoints = () => GRedPoint.check(...redPoints.map(({ redPoint }) => redPoint))
