/*
 * Shows one kind of refresh: its name, a page that sets the super kind apart, and a line for each
 * entry of `drop_show`.
 */
import { FairyRefreshInfoCompUI } from '#gen/ui/Fairy'
import type { Row } from '../../tables'
import { EggRefresh } from './FairyProxy'

export class FairyRefreshInfoComp extends FairyRefreshInfoCompUI {
  setInfo({ id, name, drop_show }: Row<'FairyRefresh'>) {
    this.c1.page = id === EggRefresh.SUPER ? 1 : 0
    this.lbl_refresh.text = name
    this.ls_gailv.show(drop_show, (line, chance) => line.setInfo(chance))
  }
}
