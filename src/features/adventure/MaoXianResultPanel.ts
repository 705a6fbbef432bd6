import { MaoXianResultPanelUI } from '#gen/ui/MaoXian'
import { CommonFunction } from '../../common/CommonFunction'
import { ListEffect } from '../../common/effects/ListEffect'
import { IconSize } from '../../common/icons/IconItem'
import type { IconRewardIconItem } from '../../common/icons/IconRewardIconItem'
import { celebrations } from '../../common/rewards/celebrations'
import { GData } from '../../core/GData'
import { GModule } from '../../core/GModule'
import { GSound } from '../../core/GSound'
import { GView } from '../../core/GView'
import { PanelBase } from '../../core/PanelBase'
import { MsgStructAdapter } from '../../net/MsgStructAdapter'
import { FightType, FunctionUnLockType, JumpType, type MyItemData, Way } from '../../tables'
import { takeLegionScore } from './legionScore'
import { groupData, normalGroup, savedGift } from './stages'

/** After a defeat: three ways to grow stronger. */
const ways = [Way.servitors, Way.circle, Way.fairies]

/** The result of most fights. The arenas and the seal trial have results of their own. */
export class MaoXianResultPanel extends PanelBase<MaoXianResultPanelUI> {
  static view = MaoXianResultPanelUI

  override initView() {
    this.setFullScreen()
  }

  override addListeners() {
    const { nd_close, btn_go1, btn_go2, btn_go3 } = this.baseui
    this.onTap(nd_close, this.removeSelf)
    for (const [index, button] of [btn_go1, btn_go2, btn_go3].entries())
      this.onTap(button, () => {
        if (CommonFunction.gotoFunction(JumpType.OPEN_PANEL, ways[index]!)) this.removeSelf()
      })
  }

  override beforeAdd(kind?: FightType) {
    const { battle_id, result } = GData.myUserInfoPool.fightInfo!
    const row = GData.aaa.sBattleIdDataPool.getLine(battle_id)
    const isWon = result?.win === 1
    this.baseui.c1.page = isWon ? 1 : 0
    if (!isWon) return this.showWays()
    // Nobody defeats the legions' dragon, and it may have defeated the hero, so this is no victory.
    this.baseui.lbl_result.text = row?.battle_type === FightType.XIELONG ? '挑战结束' : '胜 利'
    this.baseui.lbl_title.text = row?.name ?? ''
    this.baseui.lbl_none.text = row?.battle_type === FightType.LINGDI ? '小偷落荒而逃' : '这次没有奖励'
    this.showScore(row?.battle_type)
    this.showRewards(kind === FightType.PVE)
    GSound.playEffect('shengli')
  }

  /** Shows the ways that the player has unlocked. */
  private showWays() {
    const { btn_go1, btn_go2, btn_go3 } = this.baseui
    for (const [index, button] of [btn_go1, btn_go2, btn_go3].entries()) {
      const { unlockld } = GData.aaa.sGetwayDataPool.getLine(ways[index]!)!
      button.visible = unlockld === -1 || GData.myUserInfoPool.getFunctionUnlock(unlockld)
    }
  }

  /** Celebrations, such as that of a new level, wait until the player has closed the result. */
  override onAdded() {
    celebrations.hold(this)
    this.baseui.t0.play()
    ListEffect.playPopEffect(this.baseui.ls_reward)
  }

  override onRemoved() {
    celebrations.release(this)
  }

  private showRewards(isStage: boolean) {
    const { ls_reward, c2 } = this.baseui
    const { items, sp } = GData.myUserInfoPool.fightInfo!.result!
    const usual = MsgStructAdapter.getMyItemDatas(items)
    const hasGift = isStage && GData.myUserInfoPool.getFunctionUnlock(FunctionUnLockType.SHIMOGIFT)
    const isBought = groupData(normalGroup).gift_bought > 0
    const gifts = !hasGift ? [] : isBought ? MsgStructAdapter.getMyItemDatas(sp) : [savedGift()]
    c2.page = gifts.length + usual.length ? 0 : 1
    ls_reward.show([...gifts, ...usual], (icon, item, index) => {
      if (index < gifts.length) showGift(icon, item, isBought)
      else showUsual(icon, item)
    })
  }

  /**
   * Shows the score after a fight for the legion. Other fights ignore the stored score, as it may be an old one whose
   * result was never shown.
   */
  private showScore(kind?: FightType) {
    const isLegion = kind === FightType.XIELONG || kind === FightType.XIELONGJUJI
    const score = isLegion ? takeLegionScore() : undefined
    const { c3, lbl_score, lbl_score_add, lbl_rank, lbl_rank_add, img_up } = this.baseui
    c3.page = score ? 0 : 1
    if (!score) return
    lbl_score.setVar('value', score.score).flushVars()
    lbl_score_add.setVar('value', score.gained).flushVars()
    lbl_rank.setVar('value', score.rank).flushVars()
    lbl_rank_add.setVar('value', score.risen).flushVars()
    img_up.visible = lbl_rank_add.visible = score.risen > 0
  }
}

/** Closes the result first, as it would hold back the celebration of a purchase. */
function openGift() {
  GView.removeUI('MaoXianResultPanel')
  GModule.openPanel('MaoXian', 'MaoXianShiMoRewardPanel')
}

function showUsual(icon: IconRewardIconItem, item: MyItemData) {
  icon.off('tap', openGift)
  icon.setInfo(item)
  icon.setStage()
  icon.c3.page = 0
}

/** Shows the item of the stage gift: what the player has received, or what he would get by buying it. */
function showGift(icon: IconRewardIconItem, item: MyItemData, isBought: boolean) {
  icon.setInfo(item, IconSize.SIZE100, item.count > 0, false)
  icon.setStage(2)
  icon.c3.page = isBought ? 0 : 1
  icon.off('tap', openGift)
  icon.on('tap', openGift)
}
