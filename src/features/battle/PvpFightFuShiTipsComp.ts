import type { FightRuneData } from '#gen/proto'
import { PvpFightFuShiTipsCompUI } from '#gen/ui/PvpFight'
import { GData } from '../../core/GData'

export class PvpFightFuShiTipsComp extends PvpFightFuShiTipsCompUI {
  setInfo({ id, level }: FightRuneData) {
    const { name, skill } = GData.aaa.sRuneDataPool.getLine(id)!
    this.lbl_name.text = name
    this.lbl_level.setVar('value', level).flushVars()
    this.lbl_desc.text = GData.aaa.sSpellDataPool.getLine(skill)?.desc ?? ''
  }
}
