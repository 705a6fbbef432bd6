/*
 * Shows the hero in front of the circle and connects the scene with the summon logic in the data
 * pool. A tap leaves as an event; when pieces arrive, the panel plays the animation or, if that is
 * switched off, reports its end itself. Opening and closing the panel tells the summons whether
 * the circle is there, and without it their automatic steps pause.
 */
import { MoFaZhenPanelUI } from '#gen/ui/MoFaZhen'
import { PvpUnitSkinAdapter } from '../../common/looks/PvpUnitSkinAdapter'
import { noticeText } from '../../common/notice'
import { flightPlaces } from '../../common/rewards/flightPlaces'
import { GData } from '../../core/GData'
import { GEvent } from '../../core/GEvent'
import { GFun } from '../../core/GFun'
import { GModule } from '../../core/GModule'
import { GTime } from '../../core/GTime'
import { PanelBase } from '../../core/PanelBase'
import { GRedPoint } from '../../hud/GRedPoint'
import { RedPoint } from '../../hud/RedPoint'
import { notices } from '../../tables'
import { MoFaZhenAnimHelper } from './MoFaZhenAnimHelper'

/** Storage key of a debug console setting that skips the animation of a summon. */
const testSwitch = 'LOCALDATR_MOFAZHENANIM'

/** The scene of the home screen: the hero with his servitors, in front of the summoning circle. */
export class MoFaZhenPanel extends PanelBase<MoFaZhenPanelUI> {
  static view = MoFaZhenPanelUI
  /** Auto-summon continues during a fight. */
  protected override readonly goesOn = true
  private readonly hero = new PvpUnitSkinAdapter()
  private scene!: MoFaZhenAnimHelper
  /**
   * The level last seen. beforeAdd sets it, so a level gained while the panel was closed isn't
   * announced on opening.
   */
  private level = 0

  override initView() {
    this.scene = new MoFaZhenAnimHelper(this.baseui)
    const { nd_hero } = this.baseui
    nd_hero.addChild(this.hero.rootNode)
    // 75 is also the hero's y inside the node, so the depth follows the place where he stands:
    // with the node at 300 it is 375. Change both numbers together.
    nd_hero.depth = nd_hero.y + 75
    this.hero.setPosition(61, 75)
    this.hero.setScale(0.7)
    flightPlaces.set('summonReward', () => this.baseui.nd_res1)
  }

  override addListeners() {
    this.onTap(this.baseui.nd_hero, () => GModule.openPanel('Role', 'RoleDetailPanel'))
    this.onTap(this.baseui.nd_dianji, () => GEvent.dispatch('EVENT_MOFAZHEN_DIANJI'))
    this.onEvent('EVENT_ZHAOHUAN_DONGHUA', this.showSummon)
    this.onEvent('EVENT_REFRESH_EQUIP', () => this.scene.showPiece())
    this.onEvent('EVENT_GET_EQUIPREMOVE', () => this.scene.showPiece())
    for (const event of [
      // The hero gets his first wings when their function unlocks.
      'EVENT_FUNCTION_OPEN',
      'EVENT_WING_INFO',
      'EVENT_ROLE_UNIFORM',
      'EVENT_ROLE_EQUIP_SKIN_UPDATE',
      'EVENT_MAINHUD_EQUIP_UPDATE',
      'EVENT_FAIRY_CURFRESH',
    ] as const)
      this.onEvent(event, this.showHero)
    this.onEvent('EVENT_SHIMO_EQUIPPED', () => this.scene.refresh())
    this.onEvent('EVENT_MOFAZHEN_ZHAOHUAN', this.tellLevel)
  }

  override beforeAdd() {
    const { mofazhenInfo, summons } = GData.myMoFaZhenDataPool
    this.level = mofazhenInfo.level ?? 0
    this.baseui.nd_zhaohuan.visible = summons.step !== 'showing'
    this.showHero()
    this.scene.refresh()
    GRedPoint.check(RedPoint.MODULE_MOFAZHEN)
    // Waits a frame, as the home screen closes all dialogs while it opens.
    GTime.nextFrame(this, () => summons.onScene(true))
  }

  override onRemoved() {
    // Also drops the frame wait from beforeAdd. Otherwise a panel closed within that frame could
    // still report an open scene after reporting a closed one.
    GTime.clearAll(this)
    this.scene.onRemoved()
    GData.myMoFaZhenDataPool.summons.onScene(false)
  }

  private showHero() {
    this.hero.setPlayerSkin(GData.myUserInfoPool.getSelfSkin(), true)
  }

  private showSummon() {
    this.baseui.nd_zhaohuan.visible = false
    const { isNotAnim } = JSON.parse(GData.getLocalData(testSwitch, '{}'))
    // Without the animation, this call has to end the 'showing' step. As long as that step lasts,
    // taps on the circle do nothing and the automatic steps stand still.
    if (isNotAnim) GData.myMoFaZhenDataPool.summons.onShown()
    else this.scene.playZhaoMuAnim()
  }

  private tellLevel() {
    const { level = 0 } = GData.myMoFaZhenDataPool.mofazhenInfo
    // The event also comes for progress and time, so the numbers are compared: 3 to 4 gives a
    // message, 4 to 4 doesn't.
    if (level > this.level)
      GFun.showMessage(noticeText(notices.circleHasRisen, { name: GData.myUserInfoPool.name, value: level }))
    this.level = level
  }
}
