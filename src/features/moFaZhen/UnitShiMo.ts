/*
 * Lets one servitor walk as a figure: the message supplies the skin directly, while the quality is
 * looked up in the servitor table by `conf_id`.
 */
import type { Servitor } from '#gen/proto'
import { ShiMoSkinAdapter } from '../../common/looks/ShiMoSkinAdapter'
import { Wanderer } from '../../common/looks/Wanderers'
import { GData } from '../../core/GData'

/** A servitor of the team, walking about before the circle. */
export class UnitShiMo extends Wanderer<Servitor> {
  readonly skinApt = new ShiMoSkinAdapter(this)

  protected get quality() {
    return GData.aaa.sServitorDataPool.getLine(this.unitInfo!.conf_id)!.quality
  }

  override setInfo(servitor: Servitor) {
    this.skinApt.setSkin(servitor.skin)
    super.setInfo(servitor)
  }
}
