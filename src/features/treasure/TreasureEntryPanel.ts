import { TreasureEntryPanelUI } from '#gen/ui/Treasure'
import { PanelBase } from '../../core/PanelBase'

/** A picture of what the hunt is about. */
export class TreasureEntryPanel extends PanelBase<TreasureEntryPanelUI> {
  static view = TreasureEntryPanelUI
}
