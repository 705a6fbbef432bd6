/*
 * Draws one feature in the list from its `Journey` row and state, and claims its gift on a tap.
 * `setInfo` must run before a tap, as the handler from `onCreate` reads `unlock` only then; a
 * reused line thus claims the gift of the feature it shows now.
 */
import { ActZRZLItemCompUI } from '#gen/ui/ActZRZL'
import { IconSize } from '../../common/icons/IconItem'
import { unlockQuestTip } from '../../common/unlockTip'
import { GData } from '../../core/GData'
import type { Row } from '../../tables'
import { ActZRZLProxy } from './ActZRZLProxy'
import { StopState } from './MyJourneyDataPool'

/** A feature with its gift, or with the conditions that still lock it. */
export class ActZRZLItemComp extends ActZRZLItemCompUI {
  private unlock = 0

  override onCreate() {
    this.btn_get.on('tap', () => ActZRZLProxy.reqFuncReward(this.unlock))
  }

  setInfo({ unlock, pic, desc, reward }: Row<'Journey'>, state: StopState) {
    const { name, level } = GData.aaa.sUnlockDataPool.getLine(unlock)!
    this.unlock = unlock
    this.c1.page = state
    this.img_scene.url = `ui://ActZRZL/${pic}_scene`
    this.img_icon.url = `ui://ActZRZL/${pic}`
    this.lbl_title.text = name
    this.lbl_desc.text = desc
    this.nd_item.setInfo(reward[0]!, IconSize.SIZE80)
    const isLocked = state === StopState.LOCKED
    const quests = isLocked ? unlockQuestTip(unlock) : undefined
    // A requirement of level 1 is not worth showing, so the label appears from level 2 on.
    this.lbl_condition0.visible = isLocked && level > 1
    this.lbl_condition0.setVar('value', level).flushVars()
    // Reaching the level exactly counts as met: requirement 30 at player level 30 gives page 1.
    this.c2.page = level <= GData.myUserInfoPool.level ? 1 : 0
    this.lbl_condition1.visible = !!quests
    this.lbl_condition1.text = quests ?? ''
  }
}
