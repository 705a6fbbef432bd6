/*
 * Joins a fairy's data to her walking figure. The skin is set before the base class takes over the
 * entry, and quality may be read only once unitInfo is there.
 */
import type { FairyEntry } from '../../../common/icons/IconFairy'
import { Wanderer } from '../../../common/looks/Wanderers'
import { FiarySkinAdapter } from './FairySkinAdapter'

/** A fairy who walks about the garden. */
export class UnitFairy extends Wanderer<FairyEntry> {
  readonly skinApt = new FiarySkinAdapter(this)

  protected get quality() {
    return this.unitInfo!.cfg.quality
  }

  override setInfo(fairy: FairyEntry) {
    this.skinApt.setSkin(fairy)
    super.setInfo(fairy)
  }
}
