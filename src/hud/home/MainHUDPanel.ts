import { MainHUDPanelUI } from '#gen/ui/MainHUD'
import { celebrations } from '../../common/rewards/celebrations'
import { flightPlaces } from '../../common/rewards/flightPlaces'
import { EnterGameStepManager } from '../../core/EnterGameStepManager'
import { GAnim } from '../../core/GAnim'
import { GData } from '../../core/GData'
import { GEvent } from '../../core/GEvent'
import { GModule } from '../../core/GModule'
import { GSound } from '../../core/GSound'
import { GStage } from '../../core/GStage'
import { GTime } from '../../core/GTime'
import { GView } from '../../core/GView'
import { PanelBase } from '../../core/PanelBase'
import { FunctionUnLockType, ResType } from '../../tables'
import { GRedPoint } from '../GRedPoint'
import { RedPoint } from '../RedPoint'

const levelUpMs = 1300
/** Red points also say what only time brings, such as a free recruit. */
const redPointsMs = 60_000

/** The layer above the summoning circle: the hero's head, offers, chat, equipment, and the entries to all features. */
export class MainHUDPanel extends PanelBase<MainHUDPanelUI> {
  static view = MainHUDPanelUI
  /** The only instance. */
  static instance: MainHUDPanel

  override initView() {
    MainHUDPanel.instance = this
    this.setFullScreen()
    const { nd_playerhead, nd_rd, btn_stage } = this.baseui
    btn_stage.setLook('stage', '通关奖励')
    GRedPoint.show(RedPoint.MODULE_STAGE_TASK, btn_stage.img_red)
    flightPlaces
      .set('questReward', () => nd_rd.nd_maintask.nd_item)
      .set(ResType.GOLD, () => nd_playerhead.nd_res1)
      .set(ResType.DIAMOND, () => nd_playerhead.nd_res2)
      .set(ResType.DDJ, () => nd_playerhead.nd_res3)
      .set(ResType.EXP_ROLE, () => nd_playerhead.progress_exp)
      .set(ResType.MENPIAO, () => nd_rd.btn_zhaohuan)
  }

  override addListeners() {
    const { nd_ru, nd_rd, nd_playerhead, nd_chat, nd_adGift, btn_stage } = this.baseui
    for (const part of [nd_ru, nd_rd, nd_playerhead, nd_chat, nd_adGift]) part.addListeners(this)
    this.onEvent('EVENT_MAINHUD_ROLELEVEL_UPDATE', this.onRoleLevelUp)
    this.onEvent('EVENT_WEEKCARD_UPDATE', () => GRedPoint.check(RedPoint.MODULE_YUANSHI_WEEKCARD))
    this.onEvent('EVENT_FUNCTION_OPEN', this.onFunctionOpen)
    this.onTap(btn_stage, () => GModule.openPanel('Task', 'TaskPanel'))
    this.onTap(nd_chat, () => GModule.openPanel('Chat', 'ChatMainPanel', { page: 0 }))
  }

  override beforeAdd() {
    // Closes a menu that was left open, perhaps by the previous player.
    GView.simulateAlphaMaskClick()
    const { nd_playerhead, nd_rd, nd_chat, nd_adGift, nd_ru } = this.baseui
    nd_playerhead.setInfo()
    // Called directly, as `openPanel` may be refused during a lesson.
    GModule.call('MoFaZhen', 'openPanel', 'MoFaZhenPanel')
    this.checkRedPoints()
    nd_rd.setInfo()
    // This event closes all panels above, so calls that may open one come after it.
    GEvent.dispatch('SCENE_READY')
    GSound.playBgm('yewai')
    nd_chat.setInfo()
    nd_adGift.setInfo()
    nd_ru.setInfo()
    this.showStageButton()
    this.everySecond(this.showMenu)
  }

  /** The counts in an open menu change by themselves, for example when farmers come home. */
  private showMenu() {
    if (this.baseui.c1.page) this.baseui.nd_entry.showState()
  }

  private onFunctionOpen() {
    this.showMenu()
    this.showStageButton()
    this.checkRedPoints()
  }

  private checkRedPoints() {
    GRedPoint.check(RedPoint.ROOT)
    GTime.once(redPointsMs, this, this.checkRedPoints, null, true)
  }

  private showStageButton() {
    this.baseui.btn_stage.visible = GData.myUserInfoPool.getFunctionUnlock(FunctionUnLockType.MAOXIAN)
  }

  override onRemoved() {
    GTime.clearAll(this)
    this.baseui.nd_ru.stopTimers()
    this.baseui.nd_adGift.pause()
  }

  override onViewStackShow() {
    EnterGameStepManager.instance.doSceneShowListStep()
    super.onViewStackShow()
  }

  /** 1 opens the menu of the field, 3 that of the challenges, 0 closes it. */
  setMainHudEntryIdx(page: number) {
    this.baseui.c1.page = page
    this.baseui.nd_entry.setInfo(page)
  }

  private onRoleLevelUp() {
    this.baseui.nd_playerhead.onExpUpdate()
    celebrations.add(onEnd => {
      GSound.playEffect('shengji')
      const { halfScreenWidth, halfScreenHeight } = GStage
      GAnim.playSpineAnimOnce(
        'dengjitisheng',
        GStage.getLayer('top'),
        halfScreenWidth,
        halfScreenHeight - 270,
      )
      GTime.once(levelUpMs, null, onEnd)
    }, 'level')
  }
}
