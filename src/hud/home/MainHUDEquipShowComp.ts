/*
 * Shows the hero's equipment, attributes and feature buttons, and keeps them current through
 * events of the home panel. `setInfo` redraws everything, the equipment event redraws the slots
 * and may let a new piece fly in, and each feature's own event redraws just its button. Children
 * are found by number: slots from 1, feature buttons from 0 in the order of `shownFeatures`.
 */
import { MainHUDEquipShowCompUI } from '#gen/ui/MainHUD'
import { silhouetteOf } from '../../common/icons/featureLooks'
import type { IconEquip } from '../../common/icons/IconEquip'
import { GData } from '../../core/GData'
import { GModule } from '../../core/GModule'
import type { PanelBase } from '../../core/PanelBase'
import { EquipType } from '../../tables'
import { GRedPoint } from '../GRedPoint'
import { RedPoint } from '../RedPoint'
import { flyIntoSlot } from './equipFlight'
import type { MainHUDFunctionBtnComp } from './MainHUDFunctionBtnComp'
import { type ShownFeature, shownFeatures } from './shownFeatures'

/**
 * Runs from 1 to `MAX - 1`: a `MAX` of 5 would give 1, 2, 3, 4.
 */
const slots = Array.from({ length: EquipType.MAX - 1 }, (_, index) => (index + 1) as EquipType)

/** The hero's equipment, and the progress of some features beside it. */
export class MainHUDEquipShowComp extends MainHUDEquipShowCompUI {
  override onCreate() {
    for (const [index, { gate, panel }] of shownFeatures.entries())
      this.button(index).on('tap', () =>
        GData.myUserInfoPool.checkFunctionUnlock(gate, () => GModule.openPanel(...panel)),
      )
    this.btn_lilian5.setUnuse()
    GRedPoint.show(RedPoint.MODULE_WINGPANEL, this.btn_lilian0.img_red)
    GRedPoint.show(RedPoint.MODULE_FUSHI, this.btn_lilian1.img_red)
    GRedPoint.show(RedPoint.MODULE_FAIRY, this.btn_lilian2.img_red)
  }

  addListeners(home: PanelBase) {
    this.nd_attr.addListeners(home)
    home.onEvent('EVENT_FUNCTION_OPEN', () => this.setInfo())
    home.onEvent('EVENT_STAGE_ACTIVATION_UPDATE', () => this.setInfo())
    home.onEvent('EVENT_MAINHUD_EQUIP_UPDATE', (_, fresh) => this.onEquipUpdate(fresh))
    for (const [index, feature] of shownFeatures.entries())
      home.onEvent(feature.event, () => this.showFeature(feature, index))
  }

  setInfo() {
    this.nd_attr.setInfo()
    for (const slot of slots) this.showSlot(slot)
    for (const [index, feature] of shownFeatures.entries()) this.showFeature(feature, index)
    GRedPoint.check(RedPoint.MODULE_WINGPANEL, RedPoint.MODULE_FAIRY, RedPoint.MODULE_FUSHI)
  }

  private icon = (slot: EquipType) => this.getChild(`nd_equip${slot}`) as IconEquip

  private button = (index: number) => this.getChild(`btn_lilian${index}`) as MainHUDFunctionBtnComp

  private showSlot(slot: EquipType) {
    const piece = GData.myUserInfoPool.getEquip(slot)
    const icon = this.icon(slot)
    icon.setInfo(piece ?? null, true, false, true, true)
    // `setInfo` got null for an empty slot, which does not say what kind of piece belongs there.
    if (!piece) icon.setEquipType(slot)
  }

  private showFeature({ gate, look }: ShownFeature, index: number) {
    // The look of a locked feature has only an icon, so `setLook` falls back to quality 0 and
    // hides the level.
    this.button(index).setLook(
      GData.myUserInfoPool.getFunctionUnlock(gate) ? look() : { icon: silhouetteOf(gate) },
    )
  }

  /** The first piece in a slot flies in from the summoning circle. */
  private onEquipUpdate([fresh]: EquipType[]) {
    // Handed over only when `fresh` is defined, which is why the `!` holds.
    const land = () => {
      this.showSlot(fresh!)
      this.icon(fresh!).playNewEquipAnim()
    }
    const isFlying =
      fresh !== undefined && flyIntoSlot(GData.myUserInfoPool.getEquip(fresh)!, this.icon(fresh), land)
    // The slot of a flying piece is left out, or the piece would show before it lands; `land`
    // fills it then. Without a flight it is drawn here like the others. For `[3, 5]` only slot 3
    // can fly, and 5 is drawn at once.
    for (const slot of slots) if (!isFlying || slot !== fresh) this.showSlot(slot)
  }
}
