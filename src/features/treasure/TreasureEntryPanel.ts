import { TreasureEntryPanelUI } from '#gen/ui/Treasure'
import { PanelBase } from '../../core/PanelBase'

/** A picture that introduces the treasure hunt. */
export class TreasureEntryPanel extends PanelBase<TreasureEntryPanelUI> {
  static view = TreasureEntryPanelUI
}
