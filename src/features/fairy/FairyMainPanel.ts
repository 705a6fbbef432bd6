/*
 * Shows the player's fairies and lets him grow, send out or release the chosen one. The choice is
 * kept twice: as an index in the shared pool, where the hint to level up finds it, and as an
 * object in this panel. Both are set together in select, which then draws everything. Buttons send
 * requests or open other panels, and the view follows when events arrive; as these may come with a
 * changed list, most of them look up the chosen fairy again before drawing.
 */
import { FairyMainPanelUI } from '#gen/ui/Fairy'
import { getAttrValue } from '../../common/attributes'
import { CommonFunction } from '../../common/CommonFunction'
import type { IconFairy } from '../../common/icons/IconFairy'
import { ResInfoShowMode } from '../../common/icons/ResInfoCost'
import { FigurePreview } from '../../common/looks/FigurePreview'
import { noticeText } from '../../common/notice'
import { GAnim } from '../../core/GAnim'
import { GData } from '../../core/GData'
import { ComfirmType, GFun } from '../../core/GFun'
import { GModule } from '../../core/GModule'
import { GView } from '../../core/GView'
import { PanelBase } from '../../core/PanelBase'
import type { Component, UIEvent } from '../../engine/ui'
import { GRedPoint } from '../../hud/GRedPoint'
import { RedPoint } from '../../hud/RedPoint'
import {
  configNumber,
  fairiesMost,
  fairyAttributes,
  fairyGains,
  fairyGrade,
  isDearFairy,
  levelsOfGrade,
  notices,
  ResType,
  stepsOfGrade,
} from '../../tables'
import { FairyProxy } from './FairyProxy'
import type { OwnFairy } from './MyFairyDataPool'

/** The player's fairies, with the attributes and the next level of the chosen one. */
export class FairyMainPanel extends PanelBase<FairyMainPanelUI> {
  static view = FairyMainPanelUI
  private figure!: FigurePreview
  /** The chosen fairy. */
  private fairy?: OwnFairy

  override initView() {
    const { btn_lvup, btn_tujian, btn_paiqian, btn_fudan } = this.baseui
    const { nd_res0, nd_res1, progress_exp, nd_fairyanim } = this.baseui
    GRedPoint.show(RedPoint.MODULE_FAIRY_LVUP, btn_lvup.img_red)
    GRedPoint.show(RedPoint.MODULE_FAIRY_BOOK, btn_tujian.img_red)
    GRedPoint.show(RedPoint.MODULE_FAIRY_LABOR, btn_paiqian.img_red)
    GRedPoint.show(RedPoint.MODULE_FAIRY_FUDAN, btn_fudan.img_red)
    nd_res0.setShowMode(ResInfoShowMode.SHOW_NUM)
    nd_res1.setShowMode(ResInfoShowMode.SHOW_NUM)
    // The bar counts the levels within one grade, so its maximum is the same for each fairy and is
    // set only once.
    progress_exp.setMax(levelsOfGrade)
    this.figure = new FigurePreview(nd_fairyanim)
  }

  override addListeners() {
    const ui = this.baseui
    this.onTap(ui.btn_close, this.removeSelf)
    this.onTap(ui.btn_tujian, () => GView.showUI('FairyTeamPanel'))
    this.onTap(ui.btn_paiqian, () => GView.showUI('FairyLaborPanel'))
    this.onTap(ui.btn_fudan, () => GModule.openPanel('Fairy', 'FairyFudanPanel'))
    this.onTap(ui.btn_info, () => GView.showUI('FairyTipsPanel', { page: 0 }))
    this.onTap(ui.btn_lvup, this.grow)
    this.onTap(ui.btn_chuzhan, () => this.fairy && FairyProxy.reqFairySetOut(this.fairy.msg.id))
    this.onTap(ui.btn_release, this.askForRelease)
    this.onItem(ui.ls_fairy, this.choose)
    // The list may have changed its order or length, so the index is worked out again and not just
    // reused.
    this.onEvent('EVENT_FAIRY_GET', this.stay)
    this.onEvent('EVENT_FAIRY_LABORINFO', this.refresh)
    this.onEvent('EVENT_FAIRY_REMOVE', this.stay)
    this.onEvent('EVENT_FAIRY_CURFRESH', this.stay)
    // This handler only plays effects. The new numbers are drawn by the handler of
    // EVENT_FAIRY_GET.
    this.onEvent('EVENT_FAIRY_LEVELUP', this.shine)
    this.onEvent('EVENT_ROLE_RES_UPDATE', this.showCosts)
  }

  override beforeAdd() {
    this.select(0)
    GRedPoint.check(RedPoint.MODULE_FAIRY_ENTRY)
  }

  /** Resets the selection, so that the hint to level up is about the fairy beside the hero again. */
  override onRemoved() {
    GData.myFairyDataPool._fairyselectindex = 0
    GRedPoint.check(RedPoint.MODULE_FAIRY_LVUP)
  }

  private choose({ data: icon }: UIEvent<IconFairy>) {
    // Cells without a fairy fill up the list, and a tap on one leaves the choice as it is.
    if (icon.fairydata) this.select(icon.index)
  }

  /**
   * Keeps the chosen fairy selected, wherever she is in the list now. If she is gone, selects her neighbour and not the
   * best one, whom a second tap would release.
   */
  private stay() {
    const { fairyOwnList, _fairyselectindex } = GData.myFairyDataPool
    // The search compares objects and not ids, so a fairy counts as gone if the pool has put a new
    // object in her place.
    const place = this.fairy ? fairyOwnList.indexOf(this.fairy) : 0
    // If the last of five fairies goes, index 4 is limited to 3; if the one at index 2 goes, her
    // successor is there now. An empty list gives 0, where select finds nobody.
    this.select(place >= 0 ? place : Math.max(0, Math.min(_fairyselectindex, fairyOwnList.length - 1)))
  }

  private select(index: number) {
    // The index must be stored before the hint is checked below, since the hint depends on it.
    GData.myFairyDataPool._fairyselectindex = index
    this.fairy = GData.myFairyDataPool.fairyOwnList[index]
    GRedPoint.check(RedPoint.MODULE_FAIRY_LVUP)
    this.refresh()
  }

  private refresh() {
    const { fairy } = this
    const { c1, c2, ls_fairy, ls_fairyattr, lbl_fairy, lbl_level, progress_exp } = this.baseui
    const { fairyOwnList } = GData.myFairyDataPool
    // The list is filled up with empty cells to the most fairies one can have, but is not cut if
    // there are more. With a limit of 50, 12 fairies would leave 38 empty cells.
    const cells = Array.from(
      { length: Math.max(fairiesMost, fairyOwnList.length) },
      (_, i) => fairyOwnList[i],
    )
    ls_fairy.show(cells, (icon, entry, index) => icon.setInfo(index, entry ?? null, entry === fairy, true))
    c2.page = fairy ? 1 : 0
    // Called before the return below, so that the resources are shown even if there is no fairy.
    this.showCosts()
    if (!fairy) return

    const { cfg, msg } = fairy
    c1.page = fairy.cur ? 1 : 0
    lbl_fairy.setVar('value', cfg.name).flushVars()
    lbl_fairy.color = CommonFunction.getQualityColor(cfg.quality)
    lbl_level.setVar('rank', msg.rank).setVar('level', fairyGrade(msg)).flushVars()
    const gains = fairyGains(cfg, msg)
    // The gain is looked up by the id of the attribute, so the two lists need not have the same
    // order.
    ls_fairyattr.show(fairyAttributes(cfg, msg), (row, attribute) =>
      row.setInfo(attribute, getAttrValue(gains, attribute.id)),
    )
    // A fully grown fairy gets a full bar, whatever her steps within the grade are.
    progress_exp.setProgress(this.isGrown ? levelsOfGrade : stepsOfGrade(msg))
    this.figure.show(cfg.show_skin)
  }

  // --- growth

  private get isGrown() {
    // Without a fairy both sides are undefined and the result is true, so callers have to rule
    // that case out first.
    return this.fairy?.msg.level === this.fairy?.cfg.max_level
  }

  private get isRankDue() {
    return !!this.fairy && GData.myFairyDataPool.isrank(this.fairy)
  }

  private get levelCost() {
    // The price depends on the rank and not on the level. A fairy must be chosen.
    return GData.aaa.sFairyDevelopConsumeDataPool.getLine(this.fairy!.msg.rank)!.cost_level[0]!
  }

  private showCosts() {
    const { nd_res0, nd_res1, nd_res2, btn_lvup, lbl_grown } = this.baseui
    const user = GData.myUserInfoPool
    nd_res0.setInfo(user.getRes(ResType.FAIRYSTONE))
    nd_res1.setInfo(user.getRes(ResType.DRAGONSCALE))
    if (!this.fairy) return
    // The price belongs to an ordinary level, so it is hidden when the next step is a rank or when
    // there is none.
    nd_res2.visible = !this.isRankDue && !this.isGrown
    if (nd_res2.visible) nd_res2.setInfoItem(this.levelCost)
    btn_lvup.visible = !this.isGrown
    lbl_grown.visible = this.isGrown
    btn_lvup.title = noticeText(this.isRankDue ? notices.rankUp : notices.levelUp)
    lbl_grown.text = noticeText(notices.fullyGrown)
  }

  private grow() {
    const { fairy } = this
    if (!fairy || this.isGrown) return
    // A due rank opens its own panel before the price is looked at, so the player gets there even
    // if he could not pay for a level.
    if (this.isRankDue) GView.showUI('FairyRankChoosePanel', { param: fairy })
    else if (!GData.myBagInfoPool.checkItemEnough(this.levelCost)) GFun.showGetWay(this.levelCost)
    else FairyProxy.reqFairyLevelup(fairy.msg.id)
  }

  private shine() {
    const ui = this.baseui
    // The index is half the number of attributes, rounded up: 1 or 2 attributes shine in one
    // place, 3 or 4 in two, 5 or 6 in three. With none or more than six, only the figure shines.
    const places: Component[][] = [
      [],
      [ui.nd_animattr3_2],
      [ui.nd_animattr2_1, ui.nd_animattr2_2],
      [ui.nd_animattr3_1, ui.nd_animattr3_2, ui.nd_animattr3_3],
    ]
    const play = (name: string, place: Component) => {
      const effect = GAnim.playSpineAnimOnce(name, place)
      effect.setScale(0.8)
      this.addDisposeAnimSpine(effect)
    }
    play('shengjiliuguang', ui.nd_fairyanim)
    for (const place of places[Math.ceil(ui.ls_fairyattr.count / 2)] ?? [])
      play('shuxingshuaxinliuguang', place)
  }

  // --- release

  private askForRelease() {
    const { fairy } = this
    if (!fairy) return
    // The fairy beside the hero is turned away before any question is asked.
    if (fairy.cur) return void GFun.showMessageNotice(notices.fairyIsOut)
    // The configured number is divided by 100, so 80 appears in the question as 0.8.
    const share = configNumber('fairyReleaseShare') / 100
    const gift = fairy.cfg.release_items[0]?.count ?? 0
    // The request uses the fairy for whom the question was asked, even if another one has been
    // selected by the time it is answered. A dear fairy gets a different type of confirmation from
    // the others.
    GFun.ask(
      noticeText(notices.releaseFairyQuestion, { name: fairy.cfg.name, value1: share, value2: gift }),
      () => FairyProxy.reqFairyRelease(fairy.msg.id),
      isDearFairy(fairy.cfg, fairy.msg) ? ComfirmType.NONE : ComfirmType.JINGLINGFANGSHENG,
    )
  }
}
