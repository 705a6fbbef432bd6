/*
 * Shows the current stage of the normal or the high group, and lets the player fight it or claim a
 * chapter reward. The page of `c2` selects the group, and nearly everything else is derived from
 * it in `refresh`. That method runs on opening, on a change of group, after progress and when a
 * function opens. The stored enemy figure is the exception: it is kept until another body is
 * needed.
 */
import { MaoXianPanelUI } from '#gen/ui/MaoXian'
import { type IconItem, IconSize } from '../../common/icons/IconItem'
import { getBodyAnimSpineNode } from '../../common/unitFigures'
import type { AnimationNode } from '../../core/AnimationNode'
import { GData } from '../../core/GData'
import { GFun } from '../../core/GFun'
import { GView } from '../../core/GView'
import { PanelBase } from '../../core/PanelBase'
import { FunctionUnLockType, type MyItemData } from '../../tables'
import { MaoXianProxy } from './MaoXianProxy'
import { currentStage, groupData, highGroup, normalGroup, savedGift, stageGift } from './stages'

/** The next stage of the adventure, with its enemy and reward. */
export class MaoXianPanel extends PanelBase<MaoXianPanelUI> {
  static view = MaoXianPanelUI
  private enemy?: AnimationNode
  /**
   * The body that `enemy` shows, kept so that `showEnemy` can tell whether it has to change.
   */
  private body = ''

  /** The page of `c2` is the number of the group. */
  private get group() {
    return this.baseui.c2.page
  }

  override addListeners() {
    const { btn_close, btn_tiaozhan, btn_linqu, btn_xiang, btn_high, nd_item, c2 } = this.baseui
    this.onTap(btn_close, this.removeSelf)
    this.onTap(btn_tiaozhan, () => MaoXianProxy.reqChallengeFight(this.group, groupData(this.group).id))
    this.onTap(btn_linqu, () => MaoXianProxy.reqChallengeChapterReward(this.group, this.chapterRow().cid))
    this.onTap(btn_xiang, () => GView.showUI('MaoXianBossDetailPanel', { param: this.battleRow() }))
    this.onTap(btn_high, this.checkHigh)
    this.onTap(nd_item, () => GView.showUI('MaoXianShiMoRewardPanel'))
    this.onChange(c2, this.refresh)
    this.onEvent('EVENT_MAOXIAN_CHALLENGE', this.refresh)
    // An opened function can unlock the high group or the stage gift, so both are checked again.
    this.onEvent('EVENT_FUNCTION_OPEN', this.refresh)
  }

  override beforeAdd() {
    this.baseui.c2.page = normalGroup
    this.refresh()
  }

  /**
   * Runs on a tap on the button of the high group. While that group is locked, it sets the page
   * back to the normal one and shows how to unlock it.
   */
  private checkHigh() {
    const user = GData.myUserInfoPool
    if (user.getFunctionUnlock(FunctionUnLockType.MXTJ_HIGH)) return
    this.baseui.c2.page = normalGroup
    GFun.showMessage(user.getFunctionUnlockTips(FunctionUnLockType.MXTJ_HIGH))
  }

  private battleRow() {
    return GData.aaa.sBattleIdDataPool.getLine(currentStage(this.group).row.battle_id)!
  }

  /** The chapter with an unclaimed reward, if any, otherwise the current one. */
  private chapterRow() {
    // Rewards are claimed from the front of the list: with chapters 2 and 3 waiting, the panel
    // offers 2, even if the current stage is in chapter 4.
    const [waiting] = groupData(this.group).chapter_rewards
    const chapter = waiting ?? currentStage(this.group).row.chapter
    return GData.aaa.sChallengeRewardDataPool.getLine(`${this.group}_${chapter}`)!
  }

  private refresh() {
    const { lbl_stage, img_bg, ls_stage, lbl_chapter, ls_chapter, btn_linqu, img_red1, img_red2, element } =
      this.baseui
    const { row, isPassed } = currentStage(this.group)
    element.classList.toggle('done', isPassed)
    lbl_stage
      .setVar('name', this.group === highGroup ? '深渊' : '冒险')
      .setVar('stage', row.chapter)
      .setVar('order', row.order)
      .flushVars()
    img_bg.url = `ui://MaoXianPic/${row.bg}`
    this.showEnemy(GData.aaa.sMonsterDataPool.getLine(this.battleRow().monsterid)?.body ?? '')
    ls_stage.show(row.reward, fillSmall)

    const { desc, chapter_reward } = this.chapterRow()
    lbl_chapter.text = desc
    ls_chapter.show(chapter_reward, fillSmall)
    // The button belongs to the group on display, whereas the two red dots below cover both
    // groups, so the player also sees a reward waiting in the other one.
    btn_linqu.visible = hasReward(this.group)
    img_red1.visible = hasReward(normalGroup)
    img_red2.visible = hasReward(highGroup)
    this.showGift(isPassed)
    this.baseui.btn_high.grayed = !GData.myUserInfoPool.getFunctionUnlock(FunctionUnLockType.MXTJ_HIGH)
  }

  private showEnemy(body: string) {
    // Keeps the animation running when a refresh brings no new enemy.
    if (body === this.body) return
    // The old figure must go before its reference is overwritten, or nothing here could release it
    // any more.
    this.enemy?.release()
    this.body = body
    this.enemy = getBodyAnimSpineNode(body, this.baseui.nd_anim)
    // Mirrors the figure horizontally.
    this.enemy?.setScale(-1, 1)
    this.enemy?.play('idle')
  }

  /** Every few stages, players who have bought the stage gift get an extra reward. */
  private showGift(isPassed: boolean) {
    const { c1, nd_item } = this.baseui
    const user = GData.myUserInfoPool
    const isOpen = user.getFunctionUnlock(FunctionUnLockType.SHIMOGIFT)
    // `savedGift` counts stages of the normal group, so the high group shows no gift; neither does
    // a group whose last stage is passed.
    const hasGift = this.group !== highGroup && !isPassed && user.isShiMoRewards && isOpen
    c1.page = hasGift ? 1 : 0
    if (!hasGift) return
    const isBought = groupData(normalGroup).gift_bought > 0
    // If there is a gift every 5 stages and stage 12 is current, 11 stages are passed and floor(11
    // / 5) = 2 gifts are saved.
    const saved = savedGift()
    const isSaved = !isBought && saved.count > 0
    nd_item.setInfo(isSaved ? saved : stageGift(), IconSize.SIZE100, true, false)
    // 2 means bought, 1 unbought with saved gifts, and 0 unbought with none saved yet. In the last
    // case the item is the gift of a single stage.
    nd_item.setStage(isBought ? 2 : isSaved ? 1 : 0)
  }
}

const hasReward = (group: number) => groupData(group).chapter_rewards.length > 0

const fillSmall = (icon: IconItem, item: MyItemData) => icon.setInfo(item, IconSize.SIZE80)
