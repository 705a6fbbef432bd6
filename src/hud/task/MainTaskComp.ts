/*
 * Keeps the main quest on the home screen up to date. Every quest update reads the current quest
 * from the task pool again and redraws text, reward and glow, or hides the whole component when no
 * main quest is left. A tap reads the quest afresh too: it claims the reward if the goal is
 * reached, and otherwise leads to the place of the quest and may start a lesson.
 */
import type { Quest } from '#gen/proto'
import { MainTaskCompUI } from '#gen/ui/MainHUD'
import { IconSize } from '../../common/icons/IconItem'
import { smallPicture } from '../../common/icons/pictures'
import type { AnimationNode } from '../../core/AnimationNode'
import { GAnim } from '../../core/GAnim'
import { GData } from '../../core/GData'
import { GModule } from '../../core/GModule'
import { GTime } from '../../core/GTime'
import type { PanelBase } from '../../core/PanelBase'
import { StringTool } from '../../core/StringTool'
import { GRedPoint } from '../GRedPoint'
import { RedPoint } from '../RedPoint'
import { goToTask } from './goToTask'
import { isReached, taskRow } from './MyTaskDataPool'
import { TaskProxy } from './TaskProxy'

/** The current main quest. A tap opens the place to do it, or claims its reward. */
export class MainTaskComp extends MainTaskCompUI {
  /**
   * Set exactly while the glow is playing, so that it is neither started twice nor released twice.
   */
  private glow?: AnimationNode

  override onCreate() {
    this.on('tap', this.onClick, this)
    GRedPoint.show(RedPoint.MODULE_ZHUXIAN, this.img_red)
  }

  addListeners(home: PanelBase) {
    home.onEvent('EVENT_TASK_UPDATE', () => this.setInfo())
  }

  setInfo() {
    const quest = GData.myTaskDataPool.getMainTaskInfo()
    this.visible = !!quest
    if (quest) this.showQuest(quest)
    GRedPoint.check(RedPoint.MODULE_ZHUXIAN)
  }

  private showQuest(quest: Quest) {
    // The row exists, because the pool doesn't store quests that are missing from the table.
    const { desc, count, reward } = taskRow(quest)!
    this.lbl_title.text = desc
    this.lbl_progress.setVar('cur', quest.count).setVar('max', count).flushVars()
    this.nd_item.setInfo(reward[0] ?? null, IconSize.SIZE80, false, false)
    this.nd_item.setHasKuang(false)
    this.nd_item.setIcon(smallPicture(this.nd_item.staticItemData))
    this.lbl_reward.setVar('value', StringTool.formatNumberThousand(reward[0]?.count ?? 0)).flushVars()
    this.c1.page = isReached(quest) ? 1 : 0
    this.showGlow(isReached(quest))
  }

  /**
   * May be called with the same value again: a glow that is already playing goes on undisturbed.
   */
  private showGlow(isOn: boolean) {
    if (!isOn) {
      this.glow?.release()
      this.glow = undefined
    } else if (!this.glow) {
      this.glow = GAnim.playSpineAnimLoop('renwubeiguang', this.nd_glow, 140, 40)
      // Ties the animation to the module `MainHUD` as well, for the case that the quest never
      // turns it off.
      GModule.addDisposeSpineAnim('MainHUD', this.glow)
    }
  }

  private onClick() {
    const quest = GData.myTaskDataPool.getMainTaskInfo()
    if (!quest) return
    if (isReached(quest)) return TaskProxy.reqQuestGetReward(quest.id)
    // A `guide_id` of -1 means that the quest has no lesson.
    const { guide_id } = taskRow(quest)!
    // Open the panel first, so that the tutorial finds it.
    if (guide_id !== -1) GTime.once(1, this, this.startGuide, null, true)
    goToTask(quest)
  }

  private startGuide() {
    // Read again because the quest may have changed between the tap and this delayed call.
    const quest = GData.myTaskDataPool.getMainTaskInfo()
    if (quest) GModule.call('Guide', 'checkGuideData', taskRow(quest)!.guide_id)
  }
}
