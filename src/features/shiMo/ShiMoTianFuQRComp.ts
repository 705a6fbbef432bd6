/*
 * Fills a list with one chip for each talent of a servitor.
 */
import type { Servitor } from '#gen/proto'
import { ShiMoTianFuQRCompUI } from '#gen/ui/ShiMo'

export class ShiMoTianFuQRComp extends ShiMoTianFuQRCompUI {
  setInfo({ talents }: Servitor) {
    this.ls_tianfu.show(talents, (chip, id) => chip.setInfo(id))
  }
}
