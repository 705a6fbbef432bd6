import type { Servitor } from '#gen/proto'
import { MaterialIconUI } from '#gen/ui/Common'
import type { MyItemData } from '../../tables'
import type { FairyEntry } from './IconFairy'
import { IconSize } from './IconItem'

/** Material for a rank-up: the player's stock of an item, or one of his companions. */
export interface Material {
  item?: MyItemData
  fairy?: FairyEntry
  servitor?: Servitor
  /** Value in pieces of that item. */
  worth: number
  /** Name for the question, if the player is asked before it is used. */
  dear?: string
}

export class MaterialIcon extends MaterialIconUI {
  material!: Material

  setInfo(material: Material, isChosen: boolean) {
    const { item, fairy, servitor } = material
    this.material = material
    this.c1.page = item ? 0 : fairy ? 1 : 2
    this.c2.page = isChosen ? 1 : 0
    if (item) this.nd_good.setInfo(item, IconSize.SIZE100, true, false)
    if (fairy) this.nd_fairy.setInfo(0, fairy, false)
    if (servitor) this.nd_shimo.setInfo(servitor)
  }
}
