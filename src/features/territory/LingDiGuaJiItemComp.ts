/*
 * Lets the player choose whether one kind of resource is gathered and from which level. Each
 * change of the checkbox or the level list hands the complete choice to the steward, who keeps it;
 * the row itself remembers only which kind it shows.
 */
import { LingDiGuaJiItemCompUI } from '#gen/ui/LingDi'
import type { StewardKind } from './MyLingDiDataPool'
import { steward } from './steward'

/** A kind of resource: whether the steward gathers it, and from which level on. */
export class LingDiGuaJiItemComp extends LingDiGuaJiItemCompUI {
  private kind = 0

  override onCreate() {
    this.checkbox1.on('change', this.keep, this)
    this.combobox1.on('change', this.keep, this)
  }

  setInfo(
    kind: number,
    { cfg, showLv }: StewardKind,
    { selected, selectidx }: { selected: boolean; selectidx: number },
  ) {
    // Set before the controls are filled, so that a change they report meanwhile isn't kept under
    // the row's previous kind.
    this.kind = kind
    this.checkbox1.selected = selected
    this.lbl_name.text = cfg.resource_name
    this.combobox1.items = showLv.map(String)
    // A stored index may lie beyond the list: 5 with three levels becomes 2, the highest one.
    this.combobox1.index = Math.min(selectidx, showLv.length - 1)
  }

  private keep() {
    const { checkbox1, combobox1 } = this
    // The level is read back from the text of the chosen entry, which setInfo made from a number:
    // '3' becomes 3.
    steward.wish(this.kind, {
      selected: checkbox1.selected,
      selectidx: combobox1.index,
      selectlv: Number(combobox1.items[combobox1.index]),
    })
  }
}
