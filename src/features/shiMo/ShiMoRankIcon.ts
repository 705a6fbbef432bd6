/*
 * Shows one piece of fodder, as an item or as a servitor, and keeps it in `fodder`; `setSelect`
 * can change the mark alone, without drawing the rest again.
 */
import { ShiMoRankIconUI } from '#gen/ui/ShiMo'
import { IconSize } from '../../common/icons/IconItem'
import type { Fodder } from './ShiMoRankChoosePanel'

export class ShiMoRankIcon extends ShiMoRankIconUI {
  fodder!: Fodder

  setInfo(fodder: Fodder) {
    const { item, servitor, isChosen } = fodder
    this.fodder = fodder
    this.c1.page = item ? 1 : 0
    if (item) this.nd_good.setInfo(item, IconSize.SIZE100, true, false)
    if (servitor) this.nd_shimo.setInfo(servitor)
    this.setSelect(isChosen)
  }

  setSelect(isChosen: boolean) {
    this.c2.page = isChosen ? 1 : 0
  }
}
