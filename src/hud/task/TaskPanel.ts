import { TaskPanelUI } from '#gen/ui/Task'
import { GData } from '../../core/GData'
import { PanelBase } from '../../core/PanelBase'
import { GRedPoint } from '../GRedPoint'
import { RedPoint } from '../RedPoint'
import { isClaimable, isReached } from './MyTaskDataPool'

/** Rewards for passed stages, and the abilities unlocked on the way. */
export class TaskPanel extends PanelBase<TaskPanelUI> {
  static view = TaskPanelUI
  private readonly abilities = GData.aaa.sStageActivationDataPool
    .getLines()
    .filter(({ stage }) => stage !== 0)
    .sort((a, b) => a.rank - b.rank)

  /** Number of claimed rewards. When it changes, the list scrolls to the next reward. */
  private claimed = -1

  override initView() {
    GRedPoint.show(RedPoint.MODULE_STAGE_TASK_REWARD, this.baseui.img_red0)
    GRedPoint.show(RedPoint.MODULE_STAGE_TASK_ABILITY, this.baseui.img_red1)
  }

  override addListeners() {
    this.onTap(this.baseui.btn_close, this.removeSelf)
    this.onChange(this.baseui.c1, this.turnToAbilities)
    this.onEvent('EVENT_TASK_UPDATE', this.showQuests)
    this.onEvent('EVENT_STAGE_ACTIVATION_UPDATE', this.showAbilities)
    this.onEvent('EVENT_ROLE_RES_UPDATE', this.showAbilities)
  }

  override beforeAdd() {
    this.claimed = -1
    this.baseui.c1.page = 0
    GRedPoint.check(RedPoint.MODULE_STAGE_TASK)
    this.showQuests()
  }

  private showQuests() {
    const quests = [...GData.myTaskDataPool.stageTaskMap.values()]
    this.baseui.ls_reward.show(quests, (row, quest) => row.setInfo(quest))
    // Quests also change without a claim, for example during auto-summon.
    const claimed = quests.filter(({ rewarded }) => rewarded).length
    if (claimed === this.claimed) return
    this.claimed = claimed
    const next = quests.findIndex(isClaimable)
    this.baseui.ls_reward.scrollTo(next >= 0 ? next : Math.max(0, quests.findLastIndex(isReached)))
  }

  /** Scrolls to the first ability that is not learned yet. */
  private turnToAbilities() {
    this.showAbilities()
    const { stageActivation } = GData.myTaskDataPool
    const next = this.abilities.findIndex(({ id }) => !stageActivation.includes(id))
    this.baseui.ls_ability.scrollTo(Math.max(0, next))
  }

  private showAbilities() {
    this.baseui.ls_ability.show(this.abilities, (row, ability) => row.setInfo(ability))
  }
}
