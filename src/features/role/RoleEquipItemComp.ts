/*
 * Draws the look of one piece of equipment in a list cell, with separate marks for selected,
 * unlocked and in use. The cell keeps its look so that a tap can read it back.
 */
import { RoleEquipItemCompUI } from '#gen/ui/Role'
import { framePicture, lastFrame } from '../../common/icons/pictures'
import type { EquipLook } from './looks'

/** The look of a piece of equipment, or the entry for none. */
export class RoleEquipItemComp extends RoleEquipItemCompUI {
  look!: EquipLook

  setInfo(look: EquipLook, isSelected: boolean, isUsed: boolean) {
    const { cfg, isGet } = look
    this.look = look
    this.c1.page = isSelected ? 1 : 0
    this.c2.page = cfg.id ? 0 : 1
    this.c3.page = isGet ? 1 : 0
    this.c4.page = isUsed ? 1 : 0
    this.img_icon.url = cfg.id ? `ui://IconEquip/${cfg.icon}` : ''
    // Qualities above the last frame share that frame.
    this.img_bd.url = framePicture(Math.min(cfg.quality, lastFrame))
  }
}
