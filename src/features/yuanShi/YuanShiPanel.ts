/*
 * Lets the player choose a kind of raw stone, open some, collect the reward for points and reach
 * the week card. The page of `c1` is the selected kind, counted from 0, and a change of it redraws
 * the stone. Opening sends no request from here: kind and count go to YuanShiAnimPanel, which
 * sends them after its animation. The reply updates the pool through yuanShiHub, whose event then
 * redraws the points.
 */
import { YuanShiPanelUI } from '#gen/ui/YuanShi'
import { framePicture } from '../../common/icons/pictures'
import { itemsText } from '../../common/itemInfo'
import { noticeText } from '../../common/notice'
import type { AnimationNode } from '../../core/AnimationNode'
import { GAnim } from '../../core/GAnim'
import { GData } from '../../core/GData'
import { GFun } from '../../core/GFun'
import { GModule } from '../../core/GModule'
import { GServer } from '../../core/GServer'
import { GTime } from '../../core/GTime'
import { GView } from '../../core/GView'
import { PanelBase } from '../../core/PanelBase'
import { StringTool } from '../../core/StringTool'
import { fillTemplate } from '../../engine/ui/template'
import { GRedPoint } from '../../hud/GRedPoint'
import { RedPoint } from '../../hud/RedPoint'
import { MySettingInfoKey } from '../../platform/settings/MySettingInfoKey'
import { type MyItemData, notices, Shortage } from '../../tables'
import type { Opening } from './YuanShiAnimPanel'
import { YuanShiProxy } from './YuanShiProxy'

/** Animations by kind of stone. The colours in their names don't match those of the stones. */
const stones = ['yuanshi_lv', 'yuanshi_lan', 'yuanshi_zi', 'yuanshi_cheng', 'yuanshi_hong']
const mostAtOnce = 10
const cardTimer = 'YuanShiCardTimer'
/** Key of a `Description` row. */
const help = 10001

/** Opens raw stones, up to ten at once. */
export class YuanShiPanel extends PanelBase<YuanShiPanelUI> {
  static view = YuanShiPanelUI
  private stone?: AnimationNode

  /**
   * The order matters: a button's index is also its page in `c1` and its kind in the pool.
   */
  private get kinds() {
    const { btn_yuanshi0, btn_yuanshi1, btn_yuanshi2, btn_yuanshi3, btn_yuanshi4 } = this.baseui
    return [btn_yuanshi0, btn_yuanshi1, btn_yuanshi2, btn_yuanshi3, btn_yuanshi4]
  }

  override initView() {
    for (const [index, button] of this.kinds.entries()) {
      const item = GData.myBagInfoPool.getItemStaticInfo(GData.myYuanShiDataPool.getStoneItemByIdx(index))
      button.icon = `ui://IconItemBig/${item!.icon}`
    }
    // Stays hidden. showKind keeps its URL current, and open passes that URL to the animation
    // panel.
    this.baseui.img_icon.visible = false
    GRedPoint.show(RedPoint.MODULE_YUANSHI_WEEKCARD, this.baseui.btn_card.img_red)
  }

  override addListeners() {
    const { c1, btn_close, btn_left, btn_right, btn_open, btn_getreward, btn_info, btn_card } = this.baseui
    const { length } = this.kinds
    this.onTap(btn_close, this.removeSelf)
    // Adding the length keeps the result from going negative: from page 0 it is (0 + 5 - 1) % 5 =
    // 4, whereas -1 % 5 would stay -1.
    this.onTap(btn_left, () => (c1.page = (c1.page + length - 1) % length))
    this.onTap(btn_right, () => (c1.page = (c1.page + 1) % length))
    this.onSureTap(btn_open, this.open)
    this.onTap(btn_getreward, this.takePrize)
    this.onTap(btn_info, () => GModule.openPanel('Common', 'DescriptionPanel', { param: help }))
    this.onTap(btn_card, () => GModule.openPanel('YuanShi', 'YuanShiCardPanel'))
    this.onChange(c1, this.showKind)
    this.onEvent('EVENT_YUANSHI_UPDATE', this.showScore)
    this.onEvent('EVENT_ROLE_RES_UPDATE_YUANSHI', this.countStones)
    this.onEvent('EVENT_WEEKCARD_UPDATE', this.showCard)
  }

  /** Selects the first kind of stone that the player has. */
  override beforeAdd() {
    // This is -1 if the player has no stones at all; the first kind is selected then.
    const owned = this.kinds.findIndex((_, index) => GData.myYuanShiDataPool.countOf(index))
    // Makes the next assignment a change even if the page is the same as last time. onRemoved has
    // released the animation, and only showKind starts a new one.
    this.baseui.c1.page = -1
    this.baseui.c1.page = Math.max(0, owned)
    // Needs a valid page, because it ends in showCount, which looks up the selected kind.
    this.countStones()
    this.showScore()
    this.showCard()
  }

  /** The week card opens by itself only once, when the player comes here for the second time. */
  override onOpen() {
    const { weekCardData, isWeekCardPop } = GData.myWeekCardDataPool
    // A visit without card data doesn't count as the first one.
    if (!weekCardData || isWeekCardPop) return
    const { hasCome } = GData.mySettingDataPool.getCustomCfg(MySettingInfoKey.WEEKCARD_POP)
    if (hasCome) GModule.openPanel('YuanShi', 'YuanShiCardPanel', { isUnasked: true })
    // The first visit stores isPop false and opens nothing; the second finds hasCome, opens the
    // card and stores isPop true.
    GData.mySettingDataPool.setCustomCfg(MySettingInfoKey.WEEKCARD_POP, { hasCome: true, isPop: !!hasCome })
  }

  override onRemoved() {
    GTime.removeTimerEvent(cardTimer)
    this.stone?.release()
    // Forgets the released animation, so that the next showKind doesn't release it again.
    this.stone = undefined
  }

  // --- stones

  private countStones() {
    for (const [index, button] of this.kinds.entries()) {
      const count = GData.myYuanShiDataPool.countOf(index)
      button.title = `x${StringTool.formatNumberThousand(count)}`
      button.img_red.visible = count > 0
    }
    // The selected kind may be among those that changed, so the large count and the open button
    // follow.
    this.showCount()
  }

  private showKind() {
    const { c1, lbl_name, img_icon, nd_admin } = this.baseui
    // Skips the -1 that beforeAdd sets in passing.
    if (c1.page < 0) return
    // Table rows and pictures count from 1, the page and `stones` from 0: page 2 uses row 3, but
    // `stones[2]`.
    lbl_name.text = GData.aaa.sRoughDataPool.getLine(c1.page + 1)!.name
    img_icon.url = `ui://YuanShi/img_yuanshib${c1.page + 1}`
    this.stone?.release()
    this.stone = this.addDisposeAnimSpine(GAnim.playSpineAnimLoop(stones[c1.page]!, nd_admin, 38, 41))
    this.stone.setScale(0.5)
    this.showCount()
  }

  private showCount() {
    const count = GData.myYuanShiDataPool.countOf(this.baseui.c1.page)
    this.baseui.lbl_count.setVar('value', count).flushVars()
    // With 25 stones the label says 25 and the button offers 10; with 7 both say 7. With none the
    // button shows the notice instead.
    this.baseui.btn_open.title = count
      ? fillTemplate('打开{count}个原石', { count: Math.min(count, mostAtOnce) })
      : noticeText(notices.noStones)
  }

  private open() {
    const kind = this.baseui.c1.page
    // Counts anew at the tap, with the same limit as the button's text.
    const count = Math.min(GData.myYuanShiDataPool.countOf(kind), mostAtOnce)
    if (!count) {
      GFun.showMessageNotice(notices.noStones)
      GData.myLimitGiftDataPool.sendTimelyGiftReq(Shortage.RAW_STONES)
      return
    }
    // The request counts kinds from 1, hence the added 1.
    const param: Opening = { url: this.baseui.img_icon.url, idx: kind + 1, count }
    GView.showUI('YuanShiAnimPanel', { param })
  }

  // --- points

  private showScore() {
    const { prize } = GData.myYuanShiDataPool
    const { lbl_score, progress_score, btn_getreward } = this.baseui
    // Without a prize this compares undefined with 0, so nothing is due and the button turns grey.
    const isDue = prize?.missing === 0
    btn_getreward.grayed = !isDue
    btn_getreward.title = isDue ? '领取奖励' : '暂未激活'
    btn_getreward.img_red.visible = isDue
    lbl_score.visible = !isDue
    // The button's state is already set above; the rest needs a prize row.
    if (!prize) return
    const { icon, quality } = this.prizeInfo(prize.item)
    lbl_score
      .setVar('value1', prize.missing)
      .setVar('value2', itemsText([prize.item]))
      .flushVars()
    progress_score.max = prize.full
    progress_score.value = prize.score
    btn_getreward.icon = `ui://IconItemBig/${icon}`
    btn_getreward.img_bg.url = framePicture(quality)
  }

  private prizeInfo(item: MyItemData) {
    return GData.myBagInfoPool.getItemStaticInfo(item)!
  }

  private takePrize() {
    const { prize, stoneInfo } = GData.myYuanShiDataPool
    if (!prize) return
    // While points are missing, the tap only names the prize that they lead to. Otherwise the
    // current level is requested, and the RespStone that follows redraws the points.
    if (prize.missing) GFun.showMessage(noticeText(notices.pointsFirst) + this.prizeInfo(prize.item).name)
    else YuanShiProxy.reqStoneScoreReward(stoneInfo!.score_level)
  }

  // --- the week card

  private showCard() {
    // Runs at each opening and each card update, so the previous timer goes first.
    GTime.removeTimerEvent(cardTimer)
    // Comes before the test below, because it shows the time at once and resets the pool's card
    // data if the week is over.
    this.countDown()
    if (GData.myWeekCardDataPool.weekCardData) GTime.addTimerEvent(cardTimer, 1000, this, this.countDown)
    GRedPoint.check(RedPoint.MODULE_YUANSHI_WEEKCARD)
  }

  /** When the week has ended, the card disappears until the server begins the next one. */
  private countDown() {
    const pool = GData.myWeekCardDataPool
    // An end at 1000 and a server time of 940 leave 60. No data gives -1, which hides the button
    // like an expired week; exactly 0 still shows it.
    const left = pool.weekCardData ? pool.weekCardData.end_time - GServer.systemTime : -1
    this.baseui.btn_card.visible = left >= 0
    if (left >= 0) return this.baseui.btn_card.setInfo(left)
    GTime.removeTimerEvent(cardTimer)
    pool.resetWeekCardData()
  }
}
