/*
 * Shows a talent as a small chip with its name and a background by quality.
 */
import { ShiMoTianFuItemQRCompUI } from '#gen/ui/ShiMo'
import { GData } from '../../core/GData'

const grounds: { [quality: number]: string } = { 2: 'img_lvse', 3: 'img_lanse', 4: 'img_zise' }

export class ShiMoTianFuItemQRComp extends ShiMoTianFuItemQRCompUI {
  setInfo(id: number) {
    const { name, quality, rare } = GData.aaa.sServitorTalentDataPool.getLine(id)!
    this.c1.page = rare
    this.lbl_name.text = name
    // For a quality without an entry the chip keeps the background it has.
    if (grounds[quality]) this.img_bg.url = `ui://ShiMo/${grounds[quality]}`
  }
}
