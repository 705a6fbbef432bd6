/*
 * Names the item that the player lacks and, on confirmation, opens the panel where more can be
 * had. The caller passes a `Missing` value, which selects an entry of `sources`: `Missing.ORE`
 * names the item `ResType.MAX` and opens `ActShimoMainPanel` on page 0. As `sources` is a `Record`
 * over `Missing`, a new value does not compile without its entry.
 */
import { ActDigTipsPanelUI } from '#gen/ui/ActDig'
import { GData } from '../../../core/GData'
import { GModule } from '../../../core/GModule'
import { PanelBase } from '../../../core/PanelBase'
import { ResType } from '../../../tables'
import { Missing } from './EventProfile'

/** The missing item, and a function that opens the place to get more of it. */
const sources: Record<Missing, [item: ResType, find: () => void]> = {
  [Missing.MEALS]: [ResType.MINECOIN, () => GModule.openPanel('ActShimo', 'ActShimoMainPanel', { page: 1 })],
  [Missing.GARDEN_COINS]: [
    ResType.GARDENCOIN,
    () => GModule.openPanel('FairyAct', 'FairyActPanel', { page: 1 }),
  ],
  [Missing.BONE_COINS]: [ResType.BONECOIN, () => GModule.openPanel('ActDig', 'ActDigPanel', { page: 1 })],
  [Missing.COURAGE]: [ResType.YONGQIZHI, () => GModule.openPanel('ActDig', 'ActDigPanel', { page: 3 })],
  [Missing.ORE]: [ResType.MAX, () => GModule.openPanel('ActShimo', 'ActShimoMainPanel', { page: 0 })],
}

/** Says which event item is missing, and leads to its source. */
export class ActDigTipsPanel extends PanelBase<ActDigTipsPanelUI> {
  static view = ActDigTipsPanelUI
  /**
   * A placeholder until `beforeAdd` stores the caller's value.
   */
  private item = Missing.MEALS

  override addListeners() {
    const { btn_canel, btn_close, btn_confin } = this.baseui
    this.onTap(btn_canel, this.removeSelf)
    this.onTap(btn_close, this.removeSelf)
    this.onTap(btn_confin, () => {
      // Looked up at the tap, as the listener is added once while `item` changes with each
      // opening.
      sources[this.item][1]()
      this.removeSelf()
    })
  }

  override beforeAdd(item: Missing) {
    this.item = item
    // Each item in `sources` needs a row in the item table, or reading its name throws.
    const { name } = GData.aaa.sItemDataPool.getLine(sources[item][0])!
    this.baseui.lbl_desc.setVar('value', name).flushVars()
  }
}
