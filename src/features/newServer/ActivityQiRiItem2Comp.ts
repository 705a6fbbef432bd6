/*
 * Draws the text, gift icon and state of the day on each call, but loads the pet's figure only
 * when its skin differs from the one loaded last.
 */
import { ActivityQiRiItem2CompUI } from '#gen/ui/ActivityXFHD'
import { CommonFunction } from '../../common/CommonFunction'
import { IconSize } from '../../common/icons/IconItem'
import type { AnimationNode } from '../../core/AnimationNode'
import { GAnim } from '../../core/GAnim'
import { GData } from '../../core/GData'
import { Handler } from '../../core/Handler'
import type { Row } from '../../tables'
import { DayState } from './MyActivityDataPool'

/** The last day of the sign-in, with its pet as an animated figure. */
export class ActivityQiRiItem2Comp extends ActivityQiRiItem2CompUI {
  private body = ''

  setInfo({ name, reward }: Row<'ActSign'>, state: DayState) {
    const pet = reward[0]!
    this.c1.page = state
    this.lbl_desc.text = name
    // The last argument is false while the gift is claimable: it has no tooltip then, because a
    // tap claims it.
    this.nd_item.setInfo(pet, IconSize.SIZE100, true, state !== DayState.CLAIMABLE)
    this.nd_item.setGetted(state === DayState.CLAIMED)
    this.showPet(GData.aaa.sFairyDataPool.getLine(pet.itemid)!.show_skin)
  }

  /** Each message redraws the window, but the figure of the pet stays. */
  private showPet(body: string) {
    if (this.body === body) return
    // Stored before the figure has loaded, so a redraw in the meantime doesn't start a second
    // load.
    this.body = body
    GAnim.playSpineAnimLoop('qiandaoshanguang', this.nd_bganim).setScale(0.5)
    const onLoad = Handler.create(this, (figure: AnimationNode) => figure.play('idle'))
    CommonFunction.getBodyAnimSpineNode(body, this.nd_fairyanim, onLoad)
  }
}
