import { MoLongSkillSmallCompUI } from '#gen/ui/MoLong'
import { GData } from '../../core/GData'

/** The small icon of a skill. */
export class MoLongSkillSmallComp extends MoLongSkillSmallCompUI {
  setInfo(skill: number) {
    this.img_icon.url = `ui://IconSkill/${GData.aaa.sSpellDataPool.getLine(skill)!.icon}_s`
  }
}
