/*
 * Connects the buttons of the lower home screen to menus, panels and summoning, and shows which of
 * them are locked. `onCreate` binds taps and red points once, `addListeners` subscribes to changes
 * through the home panel, and `setInfo` draws the whole state from the data pools. Taps on the
 * summon and auto-summon buttons do not change the view themselves: they send events or open a
 * panel, and the view follows when an event comes back.
 */
import { MainHUDRDCompUI } from '#gen/ui/MainHUD'
import { smallPicture } from '../../common/icons/pictures'
import type { AnimationNode } from '../../core/AnimationNode'
import { GAnim } from '../../core/GAnim'
import { GData } from '../../core/GData'
import { GEvent } from '../../core/GEvent'
import { GFun } from '../../core/GFun'
import { GModule } from '../../core/GModule'
import type { PanelName } from '../../core/GView'
import type { PanelBase } from '../../core/PanelBase'
import type { Component } from '../../engine/ui'
import { FunctionUnLockType, notices, ResType } from '../../tables'
import { GRedPoint } from '../GRedPoint'
import { RedPoint } from '../RedPoint'
import { MainHUDPanel } from './MainHUDPanel'

/** The lower part of the home screen: summons, entries to features, the main quest, the equipment. */
export class MainHUDRDComp extends MainHUDRDCompUI {
  /** Buttons that are grey until their function is unlocked. */
  private readonly gated: { button: Component; gate: FunctionUnLockType }[] = []
  /**
   * Created when auto-summon is first shown as running and then kept; later starts and stops only
   * change what is visible.
   */
  private autoAnim?: AnimationNode

  override onCreate() {
    const openMenu = (page: number) => MainHUDPanel.instance.setMainHudEntryIdx(page)
    // Setting page 0 afterwards keeps a field or challenge menu from staying open behind the
    // panel.
    const openPanel = (module: string, panel: PanelName) => {
      GModule.openPanel(module, panel)
      openMenu(0)
    }
    const { btn_yewai, btn_shimo, btn_tiaozhan, btn_maoxian, btn_mofazhen, btn_auto, btn_zhaohuan } = this
    this.addWay(btn_yewai, FunctionUnLockType.FIELD, () => openMenu(1))
    this.addWay(btn_shimo, FunctionUnLockType.SHIMO, () => openPanel('ShiMo', 'ShiMoPanel'))
    this.addWay(btn_tiaozhan, FunctionUnLockType.CHALLENGE, () => openMenu(3))
    this.addWay(btn_maoxian, FunctionUnLockType.MAOXIAN, () => openPanel('MaoXian', 'MaoXianPanel'))
    this.addWay(btn_mofazhen, FunctionUnLockType.MOFAZHEN, () =>
      GModule.openPanel('MoFaZhen', 'MoFaZhenLevelUpPanel'),
    )
    // Both lead to the same handler, since `showAuto` leaves just one of the two visible.
    btn_auto.on('tap', this.onAuto, this)
    this.nd_auto.on('tap', this.onAuto, this)
    // A tap only sends this event; the sparkle waits for `EVENT_MOFAZHEN_ASKED`.
    btn_zhaohuan.on('tap', () => GEvent.dispatch('EVENT_MOFAZHEN_DIANJI'))
    btn_zhaohuan.icon = smallPicture(GData.myBagInfoPool.getItemInfoById(ResType.MENPIAO))

    GRedPoint.show(RedPoint.MODULE_YEWAI, btn_yewai.img_red)
    GRedPoint.show(RedPoint.MODULE_SHIMOPANEL, btn_shimo.img_red)
    GRedPoint.show(RedPoint.MODULE_TIAOZHAN, btn_tiaozhan.img_red)
    GRedPoint.show(RedPoint.MODULE_MAOXIAN, btn_maoxian.img_red)
    GRedPoint.show(RedPoint.MODULE_MOFAZHEN_SHENGJIPANEL, btn_mofazhen.img_red)
    GRedPoint.show(RedPoint.MODULE_AUTOSUMMON, btn_auto.img_red)
  }

  /**
   * The gate serves twice: `showLocks` greys the button by it, and the tap is checked against it.
   */
  private addWay(button: Component, gate: FunctionUnLockType, action: () => void) {
    this.gated.push({ button, gate })
    button.on('tap', () => GData.myUserInfoPool.checkFunctionUnlock(gate, action))
  }

  addListeners(home: PanelBase) {
    this.nd_equipshow.addListeners(home)
    this.nd_maintask.addListeners(home)
    home.onEvent('EVENT_MOFAZHEN_ASKED', () => this.sparkle())
    home.onEvent('EVENT_AUTOZHAOHUAN', () => this.showAuto(true))
    home.onEvent('EVENT_OFFAUTOZHAOHUAN', () => this.showAuto(false))
    home.onEvent('EVENT_JUNTUAN_JOIN_OR_MERGE_CHANGED', () => GRedPoint.check(RedPoint.MODULE_BANGPAI_REQ))
    home.onEvent('EVENT_FUNCTION_OPEN', () => this.showLocks())
    // The first pack for new players unlocks auto-summon.
    home.onEvent('EVENT_ON_ACT_UPDATE', () => this.showLocks())
    home.onEvent('EVENT_ROLE_RES_UPDATE', () => this.showSummonCount())
  }

  setInfo() {
    this.nd_equipshow.setInfo()
    this.nd_maintask.setInfo()
    this.showSummonCount()
    this.showLocks()
    // The two auto-summon events tell only of changes, so the current state has to be read from
    // the data here.
    this.showAuto(GData.myMoFaZhenDataPool.summons.isAuto)
  }

  private showSummonCount() {
    this.btn_zhaohuan.title = String(GData.myUserInfoPool.getRes(ResType.MENPIAO).count)
  }

  private showLocks() {
    for (const { button, gate } of this.gated) button.grayed = !GData.myUserInfoPool.getFunctionUnlock(gate)
    // Kept out of `gated` because its function is not the only thing that opens it; see
    // `isAutoOpen`.
    this.btn_auto.grayed = !isAutoOpen()
  }

  private sparkle() {
    const { width, height } = this.btn_zhaohuan
    GAnim.playSpineAnimOnce('dianjitexiao', this.btn_zhaohuan, width / 2, height / 2, undefined, 0.5)
  }

  // --- auto-summon

  private showAuto(isRunning: boolean) {
    // `??=` keeps a second start from adding another animation on top of the first.
    if (isRunning)
      this.autoAnim ??= GModule.addDisposeSpineAnim(
        'MainHUD',
        GAnim.playSpineAnimLoop('dianjizhaohuanquan', this.nd_auto, 38, 41),
      )
    this.btn_auto.visible = !isRunning
    this.nd_auto.visible = isRunning
  }

  /**
   * The order matters: a locked function explains how to unlock it, a running one is stopped, and
   * only an idle one opens its panel. While auto-summon is off and `step` is 'showing', a tap does
   * nothing.
   */
  private onAuto() {
    const user = GData.myUserInfoPool
    const { summons } = GData.myMoFaZhenDataPool
    if (!isAutoOpen()) {
      GFun.showMessage(user.getFunctionUnlockTips(FunctionUnLockType.AUTOZHAOHUAN))
    } else if (summons.isAuto) {
      GFun.showMessageNotice(notices.autoSummonPaused)
      // `showAuto(false)` listens to this event and brings the normal button back.
      GEvent.dispatch('EVENT_OFFAUTOZHAOHUAN')
    } else if (summons.step !== 'showing') {
      GModule.openPanel('MoFaZhen', 'AutoSummonPanel')
    }
  }
}

/**
 * Either condition is enough: a `newGiftIndex` of 1 opens auto-summon even while the function is
 * locked, and 0 leaves the decision to the function.
 */
const isAutoOpen = () =>
  !!GData.myNewGiftDataPool.newGiftIndex ||
  GData.myUserInfoPool.getFunctionUnlock(FunctionUnLockType.AUTOZHAOHUAN)
