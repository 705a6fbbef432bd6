import { ActDigTipsPanelUI } from '#gen/ui/ActDig'
import { GData } from '../../../core/GData'
import { GModule } from '../../../core/GModule'
import { PanelBase } from '../../../core/PanelBase'
import { ResType } from '../../../tables'

/** What is missing, and how to get to where there is more. */
const sources: readonly [item: ResType, find: () => void][] = [
  [ResType.MINECOIN, () => GModule.openPanel('ActShimo', 'ActShimoMainPanel', { page: 1 })],
  [ResType.GARDENCOIN, () => GModule.openPanel('FairyAct', 'FairyActPanel', { page: 1 })],
  [ResType.BONECOIN, () => GModule.openPanel('ActDig', 'ActDigPanel', { page: 1 })],
  [ResType.YONGQIZHI, () => GModule.openPanel('ActDig', 'ActDigPanel', { page: 3 })],
  [ResType.MAX, () => GModule.openPanel('ActShimo', 'ActShimoMainPanel', { page: 0 })],
]

/** Says which event item is missing, and leads to where it comes from. */
export class ActDigTipsPanel extends PanelBase<ActDigTipsPanelUI> {
  static view = ActDigTipsPanelUI
  private type = 0

  override addListeners() {
    const { btn_canel, btn_close, btn_confin } = this.baseui
    this.onTap(btn_canel, this.removeSelf)
    this.onTap(btn_close, this.removeSelf)
    this.onTap(btn_confin, () => {
      sources[this.type]![1]()
      this.removeSelf()
    })
  }

  /** A place in `sources`. */
  override beforeAdd(type: number) {
    this.type = type
    const { name } = GData.aaa.sItemDataPool.getLine(sources[type]![0])!
    this.baseui.lbl_desc.setVar('value', name).flushVars()
  }
}
