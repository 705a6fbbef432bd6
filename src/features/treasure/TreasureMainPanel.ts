/*
 * Draws the hunt's main screen from the shared data pools and turns taps into panels, notices or a
 * search request. Opening it fills each part once, and from then on events redraw the parts whose
 * data changed, while a one-second timer keeps the countdown current. A search goes out through
 * the proxy, and the find comes back as an event that starts a paced check, which opens the find
 * when the moment suits. Whether auto-hunt is on, a find waits or a search is running is read from
 * the treasure pool each time, so the panel keeps no copy that could go stale.
 */
import { TreasureMainPanelUI } from '#gen/ui/Treasure'
import { framePicture } from '../../common/icons/pictures'
import { ResInfoShowMode } from '../../common/icons/ResInfoCost'
import { flightPlaces } from '../../common/rewards/flightPlaces'
import type { AnimationNode } from '../../core/AnimationNode'
import { GAnim } from '../../core/GAnim'
import { GData } from '../../core/GData'
import { GEvent } from '../../core/GEvent'
import { GFun } from '../../core/GFun'
import { GServer } from '../../core/GServer'
import { GTime } from '../../core/GTime'
import { GView, type PanelName } from '../../core/GView'
import { PanelBase } from '../../core/PanelBase'
import { TimeTool } from '../../core/TimeTool'
import { isAtRest, lookMs } from '../../hud/home/isHomeFree'
import { configItem, configNumber, notices, ResType } from '../../tables'
import { placeOfSale } from './placeOfSale'
import { TreasureAnimHelper } from './TreasureAnimHelper'
import { TreasureProxy } from './TreasureProxy'

const timer = 'TREASUREMAINPANEL'
/** Number of attributes in the summary. */
const attributesShown = 8
/**
 * Matched by index with nd_res0 to nd_res2, so both lists must keep the same order and length.
 */
const counters = [ResType.MAPFRAGMENT, ResType.SILVERCOIN, ResType.TREASURECOIN]

/** The main screen of the treasure hunt, with the current map and buttons for everything that helps. */
export class TreasureMainPanel extends PanelBase<TreasureMainPanelUI> {
  static view = TreasureMainPanelUI
  private scene!: TreasureAnimHelper
  private autoSign?: AnimationNode

  override initView() {
    const ui = this.baseui
    this.scene = new TreasureAnimHelper(ui)
    for (const counter of this.counters) counter.setShowMode(ResInfoShowMode.SHOW_NUM)
    GAnim.playSpineAnimLoop('jiasujihuo', ui.nd_speed, 45, 45)
    // Both places are functions, so the target is worked out when it is asked for. A sale without
    // a place of its own falls back to the search area.
    flightPlaces.set('soldTreasure', () => placeOfSale() ?? ui.nd_detect)
    flightPlaces.set(ResType.SILVERCOIN, () => ui.nd_res1)
    // Registered with GEvent directly and taken off in dispose, so these two do not depend on
    // addListeners and removeListeners. The off calls must name the same event, owner and method.
    GEvent.on('EVENT_TREASURE_AUTOFINDSTART', this, this.showAuto)
    GEvent.on('EVENT_TREASURE_AUTOFINDOFF', this, this.showAuto)
  }

  override dispose() {
    GEvent.off('EVENT_TREASURE_AUTOFINDSTART', this, this.showAuto)
    GEvent.off('EVENT_TREASURE_AUTOFINDOFF', this, this.showAuto)
    this.scene.dispose()
    super.dispose()
  }

  override addListeners() {
    const ui = this.baseui
    this.onTap(ui.btn_close, this.removeSelf)
    // The area of the search button reacts even while the button is hidden: a tap there opens the waiting find.
    this.onTap(ui.nd_detect, this.search)
    this.onTap(ui.nd_click, this.search)
    this.onTap(ui.btn_auto, this.onAuto)
    this.onTap(ui.nd_auto, this.onAuto)
    const opens = (
      button: typeof ui.btn_book | typeof ui.btn_speed,
      panel: PanelName,
      param?: unknown,
      page?: number,
    ) => this.onTap(button, () => GView.showUI(panel, { param, page }))
    opens(ui.btn_speed, 'TreasureJSQPanel')
    opens(ui.btn_baoku, 'TreasureLibPanel', 0)
    opens(ui.btn_book, 'TreasureBookPanel')
    opens(ui.btn_map, 'TreasureMapPanel')
    opens(ui.btn_store, 'TreasureStorePanel')
    opens(ui.btn_entry, 'TreasureCardPanel', null, 0)
    opens(ui.btn_card, 'TreasureCardPanel', null, 1)
    opens(ui.btn_info, 'TreasureToolAttrInfoPanel')
    opens(ui.btn_attrinfo, 'TreasureAttrPanel')
    opens(ui.btn_detector, 'TreasureDetectorChoosePanel')
    // Tool ids start at 1 and the list at 0, so btn_compass opens tool 1 and btn_bag tool 4.
    for (const [index, button] of this.tools.entries()) opens(button, 'TreasureToolLvUpPanel', index + 1)
    ui.nd_daytask.addListeners()

    this.onEvent('EVENT_TREASURE_GET', this.offerFind)
    this.onEvent('EVENT_TREASURETOOL_GET', this.showTools)
    this.onEvent('EVENT_TREASUREDETECTOR_CHANGE', this.showTools)
    this.onEvent('EVENT_TREASUREARTIFACT_SET', this.showAttributes)
    this.onEvent('EVENT_TREASUREARTIFACT_REMOVE', this.showAttributes)
    this.onEvent('EVENT_TREASUREBOOK_REFRESH', this.showAttributes)
    this.onEvent('EVENT_TREASUREBOOK_REFRESH', this.showBook)
    this.onEvent('EVENT_TREASURERECORD_REFRESH', this.showBook)
    this.onEvent('EVENT_TREASURELIB_REFRESH', this.showPlace)
    this.onEvent('EVENT_TREASUREORDER_REFRESH', this.showCounts)
    this.onEvent('EVENT_ROLE_RES_UPDATE', this.showCounts)
    this.onEvent('EVENT_TREASURE_SPEED_STOP', this.showSpeed)
  }

  override removeListeners() {
    super.removeListeners()
    // The day-task component attaches its own listeners in addListeners, so they have to be
    // detached along with the panel's.
    this.baseui.nd_daytask.removeListeners()
  }

  override beforeAdd() {
    GData.myTreasureDataPool.loadSetDetctorIdData()
    this.baseui.nd_daytask.fold()
    this.showPlace()
    this.showCounts()
    this.showTools()
    this.showAttributes()
    this.showBook()
    this.showSpeed()
    this.showRegrowth()
    // The calls above have already drawn the countdown, so the first tick may come a second later.
    GTime.addTimerEvent(timer, 1000, this, this.showRegrowth)
  }

  override onAdded() {
    this.showAuto()
  }

  /** Opens a find that auto-hunt has left to the player. */
  override onOpen() {
    const { isAuto, hasFind, isFinding } = GData.myTreasureDataPool
    if (isAuto && hasFind && !isFinding) this.offerFind()
  }

  override onRemoved() {
    GTime.removeTimerEvent(timer)
    // Also ends the paced check begun by offerFind, which would otherwise go on and could open a
    // find after this panel has left the screen.
    GTime.clearAll(this)
  }

  private get tools() {
    const { btn_compass, btn_chanzi, btn_gaozi, btn_bag } = this.baseui
    return [btn_compass, btn_chanzi, btn_gaozi, btn_bag]
  }

  private get counters() {
    const { nd_res0, nd_res1, nd_res2 } = this.baseui
    return [nd_res0, nd_res1, nd_res2]
  }

  // --- display

  private showPlace() {
    // Without house data, level 1 and map 1 stand in, so the background still has a row to take
    // its icon from.
    const { level, cur_map } = GData.myTreasureDataPool.TreasureLib ?? { level: 1, cur_map: 1 }
    const { lbl_lv } = this.baseui.btn_baoku
    lbl_lv.visible = true
    lbl_lv.setVar('value', level).flushVars()
    this.baseui.img_bg.url = `ui://Treasure/map_${GData.aaa.sTreasureMapDataPool.getLine(cur_map)!.icon}`
    this.showRegrowth()
  }

  private showCounts() {
    this.baseui.nd_daytask.setInfo()
    for (const [index, counter] of this.counters.entries())
      counter.setInfo(GData.myUserInfoPool.getRes(counters[index]!), false, false, true, true)
  }

  private showTools() {
    const pool = GData.myTreasureDataPool
    for (const { staff_id, rank } of pool.ToolList) {
      const row = pool.getToolCfgByTypeIdAndRank(staff_id, rank)
      const button = this.tools[staff_id - 1]
      // An id outside 1 to 4 has no button, and a rank may have no table row. Either is skipped
      // and the other tools are still drawn.
      if (!row || !button) continue
      button.icon = `ui://Treasure/${row.icon}`
      button.img_bd.url = framePicture(rank)
    }
    // Borrows the compass icon, so it must come after the loop that sets it.
    this.baseui.btn_detect.icon = this.baseui.btn_compass.icon
    const detector = pool.DetectorList.find(({ cfg }) => cfg.id === pool.curDetectorId)
    if (!detector) return
    this.baseui.btn_detector.icon = `ui://Treasure/${detector.cfg.icon}`
    this.baseui.btn_detector.img_bd.url = framePicture(detector.cfg.quality)
  }

  private showAttributes() {
    const lines = GData.myTreasureDataPool.TreasureAttrTotal.slice(0, attributesShown)
    this.baseui.ls_attr.show(lines, (row, attribute) => row.setArtifact(attribute))
  }

  private showBook() {
    const sets = GData.aaa.sTreasureHandbookDataPool.getLines()
    const pool = GData.myTreasureDataPool
    this.baseui.btn_book.img_red.visible = sets.some(set => pool.canActivate(set))
  }

  /** Shows the time until the next map piece. */
  private showRegrowth() {
    // With no regrowth time, 0 is passed on. The label shows only while time is left and the
    // pieces are below the limit: at the limit it is hidden even with 30 seconds to go.
    const left = GServer.getCountDown(GData.myTreasureDataPool.TreasureLib?.next_regen_time ?? 0)
    const isFull = GData.myUserInfoPool.getRes(ResType.MAPFRAGMENT).count >= configNumber('mapPiecesKept')
    this.baseui.lbl_time.visible = left > 0 && !isFull
    this.baseui.lbl_time.text = TimeTool.formatTime(left)
  }

  private showSpeed() {
    this.baseui.c1.page = GData.myTreasureDataPool.animSpeed === 1 ? 0 : 1
  }

  private showAuto() {
    const { isAuto } = GData.myTreasureDataPool
    const { btn_auto, nd_auto, nd_animauto } = this.baseui
    btn_auto.visible = !isAuto
    nd_auto.visible = nd_animauto.visible = isAuto
    // The animation is created the first time auto-hunt is seen running and then kept. Later
    // changes only show or hide its node, so copies do not pile up.
    if (isAuto) this.autoSign ??= GAnim.playSpineAnimLoop('zidongxunbao', nd_animauto)
    this.scene.refresh()
  }

  // --- searching

  private search() {
    const pool = GData.myTreasureDataPool
    const cost = configItem('treasureSearch')
    // The order of the checks matters. A waiting find is opened before cost, detectors or
    // auto-hunt are looked at, so a player with nothing left to spend can still reach it. A
    // request goes out only when no check has stopped it.
    if (pool.isFinding) return
    if (pool.hasFind) GView.showUI('TreasureGetPanel')
    else if (pool.isAuto) GFun.showMessageNotice(notices.huntRuns)
    else if (!GData.myBagInfoPool.checkItemEnough(cost)) GFun.showGetWay(cost)
    else if (!pool.isDetectorEnough()) GFun.showMessageNotice(notices.noDetectors)
    else TreasureProxy.reqTreasureFind(pool.curDetectorId)
  }

  /**
   * Opens the find once, without a tap. If the player has just watched his own search, it opens at once, otherwise when
   * he pauses. Later he can open it by a tap on its light.
   */
  private offerFind() {
    // The loop must start before the direct call, because look clears it as soon as it has opened
    // the find. The other way round, the loop would survive that clearing. Its own calls pass no
    // argument, so they count as not awaited.
    GTime.pacedLoop(lookMs, this, this.look)
    this.look(!GData.myTreasureDataPool.isAuto && GView.getTopUI() === this)
  }

  private look(isAwaited = false) {
    const { hasFind, isFinding } = GData.myTreasureDataPool
    const isOffered = hasFind && !isFinding && !GView.isShowUI('TreasureGetPanel')
    // Returning here leaves the loop running, so the check is repeated until the player is at
    // rest. An awaited find skips the wait.
    if (isOffered && !isAwaited && !isAtRest()) return
    // Reached when the find is about to open, and also when there is nothing to offer any more,
    // for instance because the find is already on screen. Both end the loop.
    GTime.clear(this, this.look)
    if (isOffered) GView.showUI('TreasureGetPanel', { isUnasked: !isAwaited })
  }

  /** Stopping is always allowed. */
  private onAuto() {
    // With auto-hunt off, a waiting find has to be dealt with before the start panel opens, and a
    // tap during a running search does nothing.
    const pool = GData.myTreasureDataPool
    if (pool.isAuto) GEvent.dispatch('EVENT_TREASURE_AUTOFINDOFF')
    else if (!pool.isAutoAllowed) GFun.showMessageNotice(notices.huntNeedsCard)
    else if (!pool.isFinding) GView.showUI(pool.hasFind ? 'TreasureGetPanel' : 'TreasureAutoPanel')
  }
}
