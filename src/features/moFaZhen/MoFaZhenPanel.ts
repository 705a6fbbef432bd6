import type { RespErr } from '#gen/proto'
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
import { MoFaZhenAnimHelper } from './MoFaZhenAnimHelper'

/** The debug console keeps here whether to leave out the summon's animation. */
const testSwitch = 'LOCALDATR_MOFAZHENANIM'

/** Home: the hero before the summoning circle, with his servitors. */
export class MoFaZhenPanel extends PanelBase<MoFaZhenPanelUI> {
  static view = MoFaZhenPanelUI
  /** The hero summons by himself behind a fight, too. */
  protected override readonly goesOn = true
  private readonly hero = new PvpUnitSkinAdapter()
  private scene!: MoFaZhenAnimHelper
  private level = 0

  override initView() {
    this.scene = new MoFaZhenAnimHelper(this.baseui)
    const { nd_hero } = this.baseui
    nd_hero.addChild(this.hero.rootNode)
    nd_hero.depth = nd_hero.y + 75
    this.hero.setPosition(61, 75)
    this.hero.setScale(0.7)
    flightPlaces.set('summonReward', () => this.baseui.nd_res1)
  }

  override addListeners() {
    this.onTap(this.baseui.nd_hero, () => GModule.openPanel('Role', 'RoleDetailPanel'))
    this.onTap(this.baseui.nd_dianji, () => GEvent.dispatch('EVENT_MOFAZHEN_DIANJI'))
    this.onEvent('EVENT_ZHAOHUAN_DONGHUA', this.showSummon)
    this.onEvent('EVENT_ZHAOHUAN_DONGHUAEQUIPSHOW', this.skipSummon)
    this.onEvent('EVENT_OFFDIANJIZHAOHUAN_DONGHUA', this.hideHint)
    this.onEvent('EVENT_GET_EQUIPREMOVE', () => {
      this.baseui.img_equipicon.icon = ''
    })
    for (const event of [
      // The first wings come with their function.
      'EVENT_FUNCTION_OPEN',
      'EVENT_WING_INFO',
      'EVENT_ROLE_UNIFORM',
      'EVENT_ROLE_EQUIP_SKIN_UPDATE',
      'EVENT_MAINHUD_EQUIP_UPDATE',
      'EVENT_FAIRY_CURFRESH',
    ] as const)
      this.onEvent(event, this.showHero)
    this.onEvent('EVENT_SHIMO_EQUIPPED', () => this.scene.reflashUI())
    this.onEvent('EVENT_REFUSED', this.onRefused)
    this.onEvent('EVENT_MOFAZHEN_ZHAOHUAN', this.tellLevel)
  }

  override beforeAdd() {
    const pool = GData.myMoFaZhenDataPool
    this.level = pool.mofazhenInfo.level ?? 0
    this.baseui.nd_zhaohuan.visible = !pool.isSummonAnim
    this.showHero()
    this.scene.reflashUI()
    GRedPoint.check(RedPoint.MODULE_MOFAZHEN)
    // Home closes all dialogs while it opens.
    GTime.nextFrame(this, this.askForDecision)
  }

  override onRemoved() {
    GTime.clearAll(this)
    this.scene.onRemoved()
  }

  private showHero() {
    this.hero.setPlayerSkin(GData.myUserInfoPool.getSelfSkin(), true)
  }

  private hideHint() {
    this.baseui.nd_zhaohuan.visible = false
  }

  private askForDecision() {
    const { newEquipData, isSummonAnim } = GData.myMoFaZhenDataPool
    if (newEquipData.length && !isSummonAnim) GEvent.dispatch('EVENT_GET_EQUIP')
  }

  private showSummon() {
    GEvent.dispatch('EVENT_OFFDIANJIZHAOHUAN_DONGHUA')
    const { isNotAnim } = JSON.parse(GData.getLocalData(testSwitch, '{}'))
    if (!isNotAnim) this.scene.playZhaoMuAnim()
    else GEvent.dispatch(GData.myMoFaZhenDataPool.isAuto ? 'EVENT_MOFAZHEN_SELLTIME' : 'EVENT_GET_EQUIP')
  }

  private skipSummon() {
    GEvent.dispatch('EVENT_OFFDIANJIZHAOHUAN_DONGHUA')
    GEvent.dispatch('EVENT_MOFAZHEN_SELLTIME')
  }

  private onRefused(_: string, { route }: RespErr) {
    if (!route.startsWith('ReqSummonGateSummon')) return
    GData.myMoFaZhenDataPool.recall()
    this.askForDecision()
  }

  private tellLevel() {
    const { level = 0 } = GData.myMoFaZhenDataPool.mofazhenInfo
    if (level > this.level)
      GFun.showMessage(noticeText(304, { name: GData.myUserInfoPool.name, value: level }))
    this.level = level
  }
}
