import { ActZRKeyItemCompUI } from '#gen/ui/ActZRKey'
import type { Row } from '../../tables'
import { ActZRKeyProxy } from './ActZRKeyProxy'
import type { LevelState } from './KeyPanel'
import { bonusAt } from './MyActZRDataPool'

/** A level of a key. */
export class ActZRKeyItemComp extends ActZRKeyItemCompUI {
  private key = 0

  override onCreate() {
    this.btn_act.on('tap', () => ActZRKeyProxy.reqZarnuKeyActive(this.key))
  }

  setInfo(row: Row<'ZarnuKey'>, state: LevelState) {
    this.key = row.key_type
    this.c1.page = row.key_type - 1
    this.c2.page = state
    this.lbl_level.setVar('value', row.key_level).flushVars()
    // The first level comes with the key, so it needs no summons.
    this.lbl_count.visible = row.cost > 0
    this.lbl_count.setVar('value', row.cost).flushVars()
    this.lbl_desc.setVar('value', bonusAt(row)).flushVars()
  }
}
