/*
 * Shows the icon, name and text of one skill from the spell table, which must have a row for the
 * id.
 */
import { MoLongSkillItemCompUI } from '#gen/ui/MoLong'
import { GData } from '../../core/GData'

/** One of the dragon's skills. */
export class MoLongSkillItemComp extends MoLongSkillItemCompUI {
  setInfo(skill: number) {
    const { icon, name, desc } = GData.aaa.sSpellDataPool.getLine(skill)!
    this.img_icon.url = `ui://IconSkill/${icon}`
    this.lbl_name.text = name
    this.lbl_desc.text = desc
  }
}
