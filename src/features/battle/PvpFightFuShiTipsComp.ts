/*
 * Fills the tip with the name, level and skill text of a rune.
 */
import type { FightRuneData } from '#gen/proto'
import { PvpFightFuShiTipsCompUI } from '#gen/ui/PvpFight'
import { CommonFunction } from '../../common/CommonFunction'
import { GData } from '../../core/GData'

export class PvpFightFuShiTipsComp extends PvpFightFuShiTipsCompUI {
  setInfo(rune: FightRuneData) {
    // Needs a rune with a table row; `PvpFightFuShiComp` keeps no other kind.
    this.lbl_name.text = GData.aaa.sRuneDataPool.getLine(rune.id)!.name
    this.lbl_level.setVar('value', rune.level).flushVars()
    this.lbl_desc.text = CommonFunction.getFuShiSkill(rune)?.desc ?? ''
  }
}
