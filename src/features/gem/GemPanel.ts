import { GemPanelUI } from '#gen/ui/Gem'
import { CommonFunction } from '../../common/CommonFunction'
import { noticeText } from '../../common/notice'
import { GData } from '../../core/GData'
import { ComfirmType, GFun } from '../../core/GFun'
import { GTime } from '../../core/GTime'
import { GView, type PanelName } from '../../core/GView'
import { PanelBase } from '../../core/PanelBase'
import { fillTemplate } from '../../engine/ui/template'
import { gemGrades, notices } from '../../tables'
import { effectsOf } from './GemAddonComp'
import { GemProxy } from './GemProxy'
import { GemBagType } from './MyGemDataPool'

/** Pages of `c1`. Gems on the board can be moved only while editing. */
const [looking, editing] = [0, 1]

/** The board of the current scheme, and the bag from which the player drags gems onto it. */
export class GemPanel extends PanelBase<GemPanelUI> {
  static view = GemPanelUI
  /** Whether the warning has been shown since the panel opened. */
  private isWarned = false
  /** Whether a request that saves the board is waiting for its answer. */
  private isSaving = false

  override initView() {
    this.baseui.nd_drag.setInfo(this.baseui.nd_fill)
  }

  override addListeners() {
    const ui = this.baseui
    const opens = (panel: PanelName) => () => GView.showUI(panel)
    this.onTap(ui.btn_close, this.removeSelf)
    this.onTap(ui.btn_input, () => GView.showUI('GemRenamePanel', { param: this.scheme?.id }))
    this.onTap(ui.btn_reset, this.reset)
    this.onTap(ui.btn_change, opens('GemTuZhiPanel'))
    this.onTap(ui.btn_hecheng, opens('GemHeChengPanel'))
    this.onTap(ui.btn_baoshi, opens('GemShopPanel'))
    this.onTap(ui.btn_tuzhi, opens('GemTuZhiShopPanel'))
    this.onTap(ui.btn_info, opens('GemTipsPanel'))
    this.onChange(ui.combox_fangan, this.choose)
    this.onChange(ui.c1, this.changeState)
    this.onEvent('EVENT_START_DRAG', (_, view) => ui.nd_drag.take(view))
    this.onEvent('EVENT_ADD_GEM', this.drop)
    this.onEvent('EVENT_GEM_INFO', () => ui.nd_bag.refresh())
    this.onEvent('EVENT_HECHENG_RESULT', () => ui.nd_bag.refresh())
    this.onEvent('EVENT_FANGAN_INFO', this.onScheme)
    // The choice of another scheme may have been lost with the connection, and changes to the board were not sent
    // meanwhile.
    this.onEvent('EVENT_RECONNECT_FINISH', () => {
      this.showSchemes()
      void this.save()
    })
  }

  override beforeAdd() {
    this.isWarned = false
    this.baseui.c1.page = looking
    this.baseui.nd_fill.lift(0)
    this.baseui.nd_bag.setInfo(GemBagType.MAINUI)
    this.redraw()
  }

  /** Blocks everything that belongs to the current scheme until the new one has arrived. */
  private choose() {
    const { combox_fangan, nd_fill, nd_bag, btn_input, btn_reset, btn_change } = this.baseui
    const wish = GemProxy.reqGemSchemeDefault(combox_fangan.index + 1)
    void GView.restUntil(wish, combox_fangan, nd_fill, nd_bag, btn_input, btn_reset, btn_change)
  }

  private get scheme() {
    return GData.myGemDataPool.getDefaultFangAn()
  }

  private redraw() {
    const pool = GData.myGemDataPool
    const { nd_fill, ls_addon, lbl_name } = this.baseui
    this.showSchemes()
    if (!this.isSaving) nd_fill.setInfo()
    this.showWarning()
    const { drawing } = pool
    if (!drawing) return
    const set = pool.countSet()
    ls_addon.show(effectsOf(drawing), (row, effect) => row.setInfo(effect, set))
    lbl_name.text = drawing.name
    lbl_name.color = CommonFunction.getQualityColor(drawing.quality)
  }

  private showSchemes() {
    const { combox_fangan } = this.baseui
    combox_fangan.items = GData.myGemDataPool.getFangAnList()
    combox_fangan.index = (this.scheme?.id ?? 0) - 1
  }

  private showWarning() {
    const isLooking = this.baseui.c1.page === looking
    this.baseui.nd_warning.visible = isLooking && GData.myGemDataPool.hasUnUseAbleGem()
  }

  private changeState() {
    const isEditing = this.baseui.c1.page === editing
    this.baseui.nd_fill.changeState(isEditing)
    this.showWarning()
    if (isEditing) this.checkWarning()
  }

  private drop(_: string, { pos, id }: { pos: number; id: number }) {
    if (this.baseui.nd_fill.AddGem(pos, id)) this.save()
  }

  /** Asks before clearing the board, as filling it again takes a while. */
  private reset() {
    const { nd_fill } = this.baseui
    const reset = () => {
      nd_fill.clear()
      this.save()
    }
    if (nd_fill.getGemSlots().length) GFun.ask(noticeText(notices.clearBoardQuestion), reset)
  }

  /**
   * Changes that the player makes before the answer are saved after it, and the answer doesn't undo them. A save that
   * gets no answer, as after a lost connection, is repeated once.
   */
  private async save(isAgain = false) {
    const { scheme } = this
    const { nd_fill } = this.baseui
    if (!scheme || this.isSaving) return
    const slots = nd_fill.getGemSlots()
    this.isSaving = true
    const answer = await GemProxy.reqGemSchemeModify(scheme.id, slots)
    this.isSaving = false
    const isDone = nd_fill.getGemSlots() === slots && (answer || isAgain)
    if (this.scheme?.id === scheme.id && !isDone) this.save(!answer)
    else if (answer) nd_fill.setInfo()
  }

  private onScheme() {
    this.redraw()
    this.baseui.nd_bag.refresh()
    GTime.once(1, this, this.checkWarning)
  }

  /** Warns the player once if he has set gems whose level is too low for the drawing. */
  private checkWarning() {
    const pool = GData.myGemDataPool
    if (this.isWarned || !this.layer || !pool.hasUnUseAbleGem()) return
    this.isWarned = true
    const text = '当前镶嵌方案中存在[color=#CB3737]{grade}以下宝石[/color]\n该图纸属性对其不生效'
    const grade = gemGrades[pool.drawing!.usable - 1]!
    GFun.showTip1(undefined, fillTemplate(text, { grade }), '确 定', ComfirmType.GEM_WARNING)
  }
}
