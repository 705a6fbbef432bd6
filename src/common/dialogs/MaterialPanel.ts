/*
 * Lets the player pick entries until their summed worth covers a cost, then has the subclass send
 * the request. beforeAdd builds the list and clears the choice; choose and recount change them
 * later, and redraw brings both to the view. Entries are compared by identity, so the choice must
 * hold the very objects that are in the list.
 */
import { MaterialPanelUI } from '#gen/ui/Common'
import { GData } from '../../core/GData'
import { GFun } from '../../core/GFun'
import { PanelBase } from '../../core/PanelBase'
import type { UIEvent } from '../../engine/ui'
import { type MyItemData, notices } from '../../tables'
import type { Material, MaterialIcon } from '../icons/MaterialIcon'
import { noticeText } from '../notice'

/** Selects the material of a rank-up: the item that it costs, or companions instead. */
export abstract class MaterialPanel<Companion> extends PanelBase<MaterialPanelUI> {
  static view = MaterialPanelUI
  protected companion!: Companion
  private material: Material[] = []
  private chosen: Material[] = []
  private itemName = ''

  /** Instruction, with the item's name as `{value}`. */
  protected abstract readonly hint: string
  protected abstract get cost(): MyItemData
  protected abstract get others(): Material[]
  /** Sends the request. */
  protected abstract rankUp(chosen: readonly Material[]): { isTaken: boolean }

  override addListeners() {
    const { btn_close, btn_cancel, btn_confirm, ls_item } = this.baseui
    this.onTap(btn_close, this.removeSelf)
    this.onTap(btn_cancel, this.removeSelf)
    this.onTap(btn_confirm, this.confirm)
    this.onItem(ls_item, this.choose)
    this.onEvent('EVENT_ROLE_RES_UPDATE', this.recount)
  }

  override beforeAdd(companion: Companion) {
    // Set before anything else, as the getters of a subclass may depend on it.
    this.companion = companion
    const item = GData.myBagInfoPool.getItemInfo(this.cost)!
    // The item has to stay first, because recount writes to index 0. Only the others are sorted.
    this.material = [{ item, worth: item.count }, ...this.others.sort(cheapestFirst)]
    this.chosen = []
    this.itemName = item.name
    const { lbl_tips, ls_item } = this.baseui
    lbl_tips.markup = this.hint
    lbl_tips.setVar('value', item.name).flushVars()
    this.redraw()
    ls_item.scrollTo(0)
  }

  /** The player may have bought more of the item meanwhile. */
  private recount() {
    const item = GData.myBagInfoPool.getItemInfo(this.cost)!
    // Changed in place, so that a chosen item stays chosen and sum counts its new worth.
    Object.assign(this.material[0]!, { item, worth: item.count })
    this.redraw()
  }

  private get sum() {
    return worthOf(this.chosen)
  }

  private redraw() {
    const { ls_item, progress_rank } = this.baseui
    ls_item.show(this.material, (icon, entry) => icon.setInfo(entry, this.chosen.includes(entry)))
    progress_rank.max = this.cost.count
    // The last pick may overshoot: with a cost of 5, choosing 4 and then 3 gives a sum of 7, but
    // the bar stops at 5.
    progress_rank.value = Math.min(this.sum, this.cost.count)
  }

  /** Adds nothing more once there is enough. */
  private choose({ data: { material } }: UIEvent<MaterialIcon>) {
    // An item of which the player has none can't be chosen; the tap leads to showGetWay instead.
    if (material.item && !material.worth) GFun.showGetWay(this.cost)
    else if (this.chosen.includes(material)) this.chosen = this.chosen.filter(other => other !== material)
    else if (this.sum < this.cost.count && material.worth) this.chosen.push(material)
    this.redraw()
  }

  private confirm() {
    // Entries without `dear` add nothing here, so an empty array means that no question is needed.
    const dear = this.chosen.flatMap(({ dear }) => dear ?? [])
    const rankUp = () => this.closeAfter(this.rankUp(this.chosen))
    if (this.sum >= this.cost.count && dear.length)
      GFun.ask(noticeText(notices.losesCompanionsQuestion, { value: dear.join('”、“') }), rankUp)
    else if (this.sum >= this.cost.count) rankUp()
    else if (worthOf(this.material) >= this.cost.count) GFun.showMessageNotice(notices.chooseMaterialFirst)
    else GFun.showMessage(this.itemName + noticeText(notices.isShort))
  }
}

/**
 * Entries with `dear` go last whatever their worth: plain 5, dear 1 and plain 2 become 2, 5, 1.
 */
const cheapestFirst = (a: Material, b: Material) =>
  Number(a.dear !== undefined) - Number(b.dear !== undefined) || a.worth - b.worth

const worthOf = (material: readonly Material[]) => material.reduce((sum, { worth }) => sum + worth, 0)
