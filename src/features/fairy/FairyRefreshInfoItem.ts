/*
 * Shows an egg with its chance: the pair 1, 1250 gives picture `img_gailv3` and the text 12.50.
 */
import { FairyRefreshInfoItemUI } from '#gen/ui/Fairy'

export class FairyRefreshInfoItem extends FairyRefreshInfoItemUI {
  setInfo([egg, chance]: readonly number[]) {
    this.img_bg.url = `ui://Fairy/img_gailv${egg! + 2}`
    this.lbl_level.setVar('value', egg!).flushVars()
    this.lbl_gailv.setVar('value', (chance! / 100).toFixed(2)).flushVars()
  }
}
