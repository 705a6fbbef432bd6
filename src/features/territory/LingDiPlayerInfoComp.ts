/*
 * Fills one row of a list with a player's head, name and up to five resources. It keeps that
 * player's uid, so that a tap on the button can request the land and close the list.
 */
import type { LandListData } from '#gen/proto'
import { LingDiPlayerInfoCompUI } from '#gen/ui/LingDi'
import { GData } from '../../core/GData'
import { GView } from '../../core/GView'
import { LingDiProxy } from './LingDiProxy'

/** A land to visit, with its free resources. */
export class LingDiPlayerInfoComp extends LingDiPlayerInfoCompUI {
  private uid = 0

  override onCreate() {
    this.btn_go.on('tap', () => {
      LingDiProxy.visit(this.uid)
      GView.removeUI('LingDiQiangDuoPanel')
    })
  }

  setInfo({ player, res }: LandListData) {
    this.uid = player!.uid
    this.nd_head.setInfo(player!)
    this.lbl_name.text = GData.myCrossDataPool.getMergedPlayerName(player!)
    this.c1.page = res.length ? 1 : 0
    const icons = [this.nd_res0, this.nd_res1, this.nd_res2, this.nd_res3, this.nd_res4]
    // With three entries in `res`, the last two icons get undefined.
    for (const [index, icon] of icons.entries()) icon.setInfo(res[index])
  }
}
