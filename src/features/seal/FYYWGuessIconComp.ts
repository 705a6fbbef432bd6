/*
 * Shows one prize with its selection mark and passes a tap on its button to the owner.
 */
import { FYYWGuessIconCompUI } from '#gen/ui/FYYW'
import type { MyItemData } from '../../tables'

/** A prize to choose from. */
export class FYYWGuessIconComp extends FYYWGuessIconCompUI {
  private choose?: () => void

  override onCreate() {
    // Registered once; it looks up `choose` at each tap, so repeated `setInfo` calls add no
    // listeners.
    this.btn_guess.on('tap', () => this.choose?.())
  }

  setInfo(item: MyItemData, isSelected: boolean, choose: () => void) {
    this.choose = choose
    this.c1.page = isSelected ? 1 : 0
    this.nd_item.setInfo(item)
  }
}
