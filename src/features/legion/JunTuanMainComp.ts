/*
 * Shows the player's legion, its daily chests and the buttons that lead to the other legion
 * panels. `setInfo` draws everything and ends with `showChests`, which can also run alone when
 * only the score or the chests have changed. The player must be in a legion when `setInfo` runs,
 * while `showChests` copes without one. Chest previews are opened and closed through `preview`,
 * with the chest's number or 0.
 */
import { JunTuanMainCompUI } from '#gen/ui/JunTuan'
import { noticeText } from '../../common/notice'
import { GData } from '../../core/GData'
import { GEvent } from '../../core/GEvent'
import { GFun } from '../../core/GFun'
import { GModule } from '../../core/GModule'
import { GView } from '../../core/GView'
import { Handler } from '../../core/Handler'
import { GRedPoint } from '../../hud/GRedPoint'
import { RedPoint } from '../../hud/RedPoint'
import { configNumber, FunctionUnLockType, notices } from '../../tables'
import { ListMode } from './JunTuanListItemComp'
import { JunTuanPos } from './MyJunTuanDataPool'
import { shownNotice } from './shownNotice'

/** The main view of the player's legion. */
export class JunTuanMainComp extends JunTuanMainCompUI {
  override onCreate() {
    const pool = GData.myJunTuanDataPool
    // `wayAlongChests` returns a fraction, so the bar runs from 0 to 1 and not to a score.
    this.progress_reward.max = 1
    GRedPoint.show(RedPoint.MODULE_BANGPAI_XIELONGFIGHT, this.btn_shouliemonong.img_red)
    GRedPoint.show(RedPoint.MODULE_BANGPAI_HELP, this.btn_juntuanqiuzhu.img_red)
    GRedPoint.show(RedPoint.MODULE_BANGPAI_REQ, this.btn_shengqiliebiao.img_red)

    this.btn_changenotice.on('tap', this.changeNotice, this)
    // Param 1 opens the dialog for renaming instead of founding.
    this.btn_changename.on('tap', () => GView.showUI('JunTuanCreatePanel', { param: 1 }))
    this.btn_juntuanliebiao.on('tap', () => GView.showUI('JunTuanListPanel', { param: ListMode.BROWSE }))
    this.btn_chengyuanliebiao.on('tap', () => GView.showUI('JunTuanMemberListPanel'))
    this.btn_shengqiliebiao.on('tap', () => GView.showUI('JunTuanReqPanel'))
    this.btn_shouliemonong.on('tap', this.openDragon, this)
    this.btn_juntuanqiuzhu.on('tap', () => GView.showUI('JunTuanYuanZhuPanel'))
    // The id is read at the tap, so it is right even if the player has changed legions since this
    // view was created.
    this.btn_juntuanxinxi.on('tap', () => GView.showUI('JunTuanInfoPanel', { param: pool.myLegionId }))
  }

  setInfo() {
    const { myJunTuanInfo, myPosition } = GData.myJunTuanDataPool
    const { name, level, exp, member_number, legion_id, notice } = myJunTuanInfo!.my_legion!
    const row = GData.aaa.sLegionDataPool.getLine(level)!
    // No row follows the highest level; the label about the next member limit is then hidden, and
    // its 0 is never seen.
    const next = GData.aaa.sLegionDataPool.getLine(level + 1)
    this.lbl_name.text = name
    this.lbl_level.setVar('value', level).flushVars()
    this.lbl_count.setVar('value', member_number).setVar('max', row.member).flushVars()
    this.lbl_next.visible = !!next
    this.lbl_next.setVar('value', next?.member ?? 0).flushVars()
    this.lbl_num.text = String(legion_id)
    this.lbl_notice.text = shownNotice(notice)
    this.progress_exp.max = row.exp
    this.progress_exp.value = exp
    this.btn_changename.visible = this.btn_changenotice.visible = myPosition === JunTuanPos.OWNER
    // Every position above a plain member may see the requests, whereas name and notice belong to
    // the owner alone.
    this.btn_shengqiliebiao.visible = myPosition !== JunTuanPos.MEMBER
    // Only looks disabled: `openDragon` still answers a tap by telling how to unlock the function.
    this.btn_shouliemonong.grayed = !GData.myUserInfoPool.getFunctionUnlock(FunctionUnLockType.XIELONG)
    this.showChests()
  }

  showChests() {
    const pool = GData.myJunTuanDataPool
    const score = pool.myJunTuanInfo?.my_legion?.daily_score ?? 0
    this.progress_reward.value = wayAlongChests(score)
    this.progress_reward.title.text = String(score)
    // States are listed from index 0, while chest ids start at 1.
    this.ls_reward.show(pool.junTuanRewardStatus, (chest, state, index) => chest.setInfo(index + 1, state))
  }

  /** Shows the contents of a chest; 0 hides them. */
  preview(chest: number) {
    this.c1.page = chest
    if (!chest) return
    this.nd_reward.setInfo(chest)
    // Closing sends the event with 0 instead of switching the page here, so that hiding takes the
    // same route as showing.
    const close = () => GEvent.dispatch('EVENT_JUNTUAN_REWARD_SHOW', 0)
    GView.setCompDownMask(this.nd_reward, Handler.create(this, close))
  }

  private changeNotice() {
    const level = configNumber('legionNoticeLevel')
    if (GData.myUserInfoPool.level >= level) GView.showUI('JunTuanNoticeChangePanel')
    else GFun.showMessage(noticeText(notices.noticeNeedsLevel, { value: level }))
  }

  private openDragon() {
    const user = GData.myUserInfoPool
    if (user.getFunctionUnlock(FunctionUnLockType.XIELONG)) GModule.openPanel('MoLong', 'MoLongPanel')
    else GFun.showMessage(user.getFunctionUnlockTips(FunctionUnLockType.XIELONG))
  }
}

/**
 * How far the bar below the chests is filled, 0 to 1. Each chest has an equal part of the bar, and stands in its
 * middle.
 */
function wayAlongChests(score: number) {
  // The required scores must rise from row to row, as the first one above the score is taken as
  // the next chest.
  const steps = GData.aaa.sLegionRewardDataPool.getLines().map(({ reward_exp }) => reward_exp)
  const next = steps.findIndex(step => score < step)
  // From the last chest's score on, the bar is full. An empty table also ends here, before the
  // division by its length.
  if (next < 0) return 1
  const before = steps[next - 1] ?? 0
  const part = (score - before) / (steps[next]! - before)
  // With steps 20, 40, 60, 80 and 100, a score of 50 lies halfway between chests 2 and 3: `next`
  // is 2, `part` is 0.5, and (2 - 0.5 + 0.5) / 5 gives 0.4, between their middles at 0.3 and 0.5.
  // Before the first chest there is only half a part to fill, so a score of 10 gives 0.25 / 5 =
  // 0.05.
  return (next ? next - 0.5 + part : part / 2) / steps.length
}
