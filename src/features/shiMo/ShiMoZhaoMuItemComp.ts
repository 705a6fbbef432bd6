/*
 * Shows one recruitable servitor over a background picked by his quality, and opens the recruit
 * panel when tapped. The pool and candidate given to setInfo are kept in fields, which playEffect
 * and the tap handler read later, so setInfo has to run before either of them.
 */
import type { ServitorRecruitServitor } from '#gen/proto'
import { ShiMoZhaoMuItemCompUI } from '#gen/ui/ShiMo'
import { ShiMoSkinAdapter } from '../../common/looks/ShiMoSkinAdapter'
import { GAnim } from '../../core/GAnim'
import { GData } from '../../core/GData'
import { GView } from '../../core/GView'
import type { RecruitPool } from './ShiMoProxy'

/** A candidate on a pedestal. */
export class ShiMoZhaoMuItemComp extends ShiMoZhaoMuItemCompUI {
  private readonly look = new ShiMoSkinAdapter()
  private pool!: RecruitPool
  private candidate!: ServitorRecruitServitor

  override onCreate() {
    this.nd_skin.addChild(this.look.rootNode)
    this.on('tap', this.open, this)
  }

  setInfo(pool: RecruitPool, candidate: ServitorRecruitServitor) {
    const isTaken = candidate.recruited > 0
    this.pool = pool
    this.candidate = candidate
    // The quality getter reads this.candidate, so the field must be assigned before this line.
    this.img_bg.url = `ui://ShiMo/mianban_taizi${this.quality}`
    this.look.setSkin(candidate.servitors!.skin)
    this.look.setGray(isTaken)
    this.c1.page = isTaken ? 1 : 0
    // A taken candidate is also greyed and on page 1. Switching off touch keeps a tap from
    // reaching open().
    this.touchable = !isTaken
  }

  private get quality() {
    return GData.aaa.sServitorDataPool.getLine(this.candidate.servitors!.conf_id)!.quality
  }

  playEffect() {
    GAnim.playSpineAnimOnce(`dizuochuxian${this.quality}`, this.nd_skin, 0, 0, null, 0.8)
  }

  private open() {
    const param = { zhaomuType: this.pool, info: this.candidate.servitors! }
    GView.showUI('ShiMoZhaoMuPanel', { param })
  }
}
