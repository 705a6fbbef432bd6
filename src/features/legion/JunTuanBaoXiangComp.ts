/*
 * Draws a daily chest with its required score and state. A tap on a closed chest announces its id
 * for a preview, and otherwise the tap asks the server for the reward.
 */
import { JunTuanBaoXiangCompUI } from '#gen/ui/JunTuan'
import { GAnim } from '../../core/GAnim'
import { GData } from '../../core/GData'
import { GEvent } from '../../core/GEvent'
import { GModule } from '../../core/GModule'
import { JunTuanProxy } from './JunTuanProxy'
import { ChestState } from './MyJunTuanDataPool'

/** One of the daily chests. */
export class JunTuanBaoXiangComp extends JunTuanBaoXiangCompUI {
  private id = 0
  private state = ChestState.CLOSED
  /**
   * Set once the light animation has been started. Later calls of `setInfo` only show or hide its
   * node, so that animations don't pile up.
   */
  private hasLight = false

  override onCreate() {
    this.on('tap', this.onChestTap, this)
  }

  setInfo(id: number, state: ChestState) {
    this.id = id
    this.state = state
    this.lbl_num.text = String(GData.aaa.sLegionRewardDataPool.getLine(id)!.reward_exp)
    const picture = state === ChestState.OPENED ? 'img_baoxiangkai' : 'img_baoxiang'
    // Chest ids start at 1 but pictures at 0: a closed chest 3 uses `img_baoxiang2`.
    this.img_icon.url = `ui://JunTuan/${picture}${id - 1}`
    const isReady = state === ChestState.READY
    this.nd_effect.visible = isReady
    if (!isReady || this.hasLight) return
    this.hasLight = true
    GModule.addDisposeSpineAnim('JunTuan', GAnim.playSpineAnimLoop('baoxiangguang', this.nd_effect))
  }

  private onChestTap() {
    if (this.state === ChestState.CLOSED) GEvent.dispatch('EVENT_JUNTUAN_REWARD_SHOW', this.id)
    else JunTuanProxy.reqLegionReward(this.id)
  }
}
