/*
 * Fills two lists once, before the panel is added: skills from the server's message about the
 * dragon, and attributes from the monster table. It listens to no data events, so later messages
 * don't change an open panel.
 */
import { MoLongSkillPanelUI } from '#gen/ui/MoLong'
import { GData } from '../../core/GData'
import { PanelBase } from '../../core/PanelBase'
import { UnitAttrType } from '../../tables'

/** The dragon's skills and resistances. */
export class MoLongSkillPanel extends PanelBase<MoLongSkillPanelUI> {
  static view = MoLongSkillPanelUI

  override addListeners() {
    this.onTap(this.baseui.btn_close, this.removeSelf)
  }

  override beforeAdd() {
    const { ls_skill, ls_attr } = this.baseui
    const pool = GData.myMoLongDataPool
    ls_skill.show(pool.molongBossInfo?.boss_info?.spells ?? [], (row, skill) => row.setInfo(skill))
    // Before the server has named a boss, the pool falls back to boss 1, so attributes can show
    // while the skill list is empty.
    const held = pool
      .getMoLongMonsterCfg()
      .attr.filter(({ id }) => id >= UnitAttrType.HUSHI_XIXUE && id <= UnitAttrType.HUSHI_JIYUN)
    ls_attr.show(held, (row, attr) => row.setInfo(attr))
  }
}
