/*
 * Shows the chance of one quality, where a chance of 1250 is displayed as 12.50.
 */
import { FairyFudanDetailItemUI } from '#gen/ui/Fairy'

/**
 * The index is the quality. An empty or absent name is shown as a question mark.
 */
const names = ['', '', '绿色宠物', '蓝色宠物', '紫色宠物', '橙色宠物', '红色宠物']

export class FairyFudanDetailItem extends FairyFudanDetailItemUI {
  setInfo([quality, chance]: readonly number[]) {
    this.img_bg.url = `ui://Fairy/img_gailv${quality}`
    this.lbl_name.setVar('value', names[quality!] || '?').flushVars()
    this.lbl_gailv.setVar('value', (chance! / 100).toFixed(2)).flushVars()
  }
}
