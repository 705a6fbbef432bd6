/*
 * Registers the panels of the `legendary` arena. Its battle, record and reward panels inherit all
 * their behaviour and replace only the `arena` field, through which the inherited code reaches the
 * pool, events, costs and requests. A change to one of those base panels therefore affects both
 * arenas.
 */
import { JJCBinder } from '#gen/ui/JJCBinder'
import { LegendaryJJCBinder } from '#gen/ui/LegendaryJJCBinder'
import { ModuleBase } from '../../core/ModuleBase'
import { legendary } from './arenas'
import { JJCBattlePanel } from './JJCBattlePanel'
import { JJCRecordPanel } from './JJCRecordPanel'
import { JJCRewardPanel } from './JJCRewardPanel'
import { LegendaryJJCPanel } from './LegendaryJJCPanel'
import { LegendaryJJCServerDetailPanel } from './LegendaryJJCServerDetailPanel'

// The same screens as in the other arena.

class LegendaryJJCBattlePanel extends JJCBattlePanel {
  protected override readonly arena = legendary
}

class LegendaryJJCRecordPanel extends JJCRecordPanel {
  protected override readonly arena = legendary
}

class LegendaryJJCRewardPanel extends JJCRewardPanel {
  protected override readonly arena = legendary
}

export class LegendaryJJC extends ModuleBase {
  override init() {
    // Both binders are needed: the inherited panels use UI classes from `JJC`, the other two
    // panels those from `LegendaryJJC`.
    JJCBinder.bindAll()
    LegendaryJJCBinder.bindAll()
    this.regUI('LegendaryJJCPanel', LegendaryJJCPanel)
    this.regUI('LegendaryJJCBattlePanel', LegendaryJJCBattlePanel)
    this.regUI('LegendaryJJCRecordPanel', LegendaryJJCRecordPanel)
    this.regUI('LegendaryJJCRewardPanel', LegendaryJJCRewardPanel)
    this.regUI('LegendaryJJCServerDetailPanel', LegendaryJJCServerDetailPanel)
    super.init()
  }
}
