import { IconMonsterCompUI } from '#gen/ui/FYYW'
import type { SealFloorSlot } from './MyFYYWDataPool'
import { monsterRow } from './SealFighter'

/** A minion in the list of targets for a charm. */
export class IconMonsterComp extends IconMonsterCompUI {
  place?: SealFloorSlot

  setInfo(place: SealFloorSlot, isSelected: boolean) {
    this.place = place
    const { icon, name } = monsterRow(place.id)
    this.img_icon.url = `ui://IconMonster/${icon}`
    this.lbl_name.text = name
    this.c1.page = place.isAlive ? Number(isSelected) : 2
  }
}
