import type { Servitor } from '#gen/proto'
import { ShiMoRankChoosePanelUI } from '#gen/ui/ShiMo'
import type { ItemStaticInfo } from '../../common/itemInfo'
import { GData } from '../../core/GData'
import { GFun } from '../../core/GFun'
import { PanelBase } from '../../core/PanelBase'
import type { UIEvent } from '../../engine/ui'
import { ShiMoProxy } from './ShiMoProxy'
import type { ShiMoRankIcon } from './ShiMoRankIcon'

/** Something that a rank-up can take: all hearts that the player has, or a servitor. */
export interface Fodder {
  item?: ItemStaticInfo
  servitor?: Servitor
  /** In hearts. */
  worth: number
  isChosen: boolean
}

const notEnough = 125

/** Chooses what a rank-up takes. */
export class ShiMoRankChoosePanel extends PanelBase<ShiMoRankChoosePanelUI> {
  static view = ShiMoRankChoosePanelUI
  private servitor!: Servitor
  private fodder: Fodder[] = []

  override addListeners() {
    const { btn_close, btn_cancel, btn_confirm, ls_item } = this.baseui
    this.onTap(btn_close, this.removeSelf)
    this.onTap(btn_cancel, this.removeSelf)
    this.onTap(btn_confirm, this.confirm)
    this.onItem(ls_item, this.choose)
  }

  override beforeAdd({ shimoInfo }: { shimoInfo: Servitor }) {
    const pool = GData.myShiMoDataPool
    const { ls_item, lbl_tips, progress_rank } = this.baseui
    const cost = pool.getRankCost(shimoInfo)!
    const item = GData.myBagInfoPool.getItemInfo(cost)!
    this.servitor = shimoInfo
    this.fodder = [
      { item, worth: item.count, isChosen: false },
      ...pool.getCanEatShiMoList(shimoInfo).map(servitor => ({
        servitor,
        worth: pool.getShiMoBanishGain(servitor),
        isChosen: false,
      })),
    ]
    lbl_tips.setVar('value', item.name).flushVars()
    ls_item.show(this.fodder, (cell, fodder) => cell.setInfo(fodder))
    progress_rank.max = cost.count
    progress_rank.value = 0
  }

  private get sum() {
    return this.fodder.reduce((sum, { worth, isChosen }) => (isChosen ? sum + worth : sum), 0)
  }

  private choose({ data: cell }: UIEvent<ShiMoRankIcon>) {
    const { progress_rank } = this.baseui
    const { fodder } = cell
    if (!fodder.isChosen && this.sum >= progress_rank.max) return
    fodder.isChosen = !fodder.isChosen
    cell.setSelect(fodder.isChosen)
    progress_rank.value = Math.min(this.sum, progress_rank.max)
  }

  private confirm() {
    if (this.sum < this.baseui.progress_rank.max) {
      const { notice } = GData.aaa.sNoticeDataPool.getLine(notEnough)!
      return void GFun.showMessage(`${this.fodder[0]!.item!.name}${notice}`)
    }
    const eaten = this.fodder.flatMap(({ servitor, isChosen }) => (servitor && isChosen ? servitor.pid : []))
    ShiMoProxy.reqServitorRankUp(this.servitor.pid, eaten)
    this.removeSelf()
  }
}
