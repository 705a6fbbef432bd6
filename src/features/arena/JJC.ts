/*
 * Binds the generated UI classes, then registers the arena's five panels under the names by which
 * they are opened.
 */
import { JJCBinder } from '#gen/ui/JJCBinder'
import { ModuleBase } from '../../core/ModuleBase'
import { JJCBattlePanel } from './JJCBattlePanel'
import { JJCMainPanel } from './JJCMainPanel'
import { JJCRecordPanel } from './JJCRecordPanel'
import { JJCResultPanel } from './JJCResultPanel'
import { JJCRewardPanel } from './JJCRewardPanel'

export class JJC extends ModuleBase {
  override init() {
    JJCBinder.bindAll()
    this.regUI('JJCMainPanel', JJCMainPanel)
    this.regUI('JJCBattlePanel', JJCBattlePanel)
    this.regUI('JJCRewardPanel', JJCRewardPanel)
    this.regUI('JJCRecordPanel', JJCRecordPanel)
    this.regUI('JJCResultPanel', JJCResultPanel)
    // The base set-up runs last, once the bindings and panels are in place.
    super.init()
  }
}
