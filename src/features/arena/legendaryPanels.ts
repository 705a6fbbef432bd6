/*
 * Gathers the second arena's panels for a lazy import. Three of them inherit their whole behaviour
 * and replace just the `arena` object.
 */
import { JJCBinder } from '#gen/ui/JJCBinder'
import { LegendaryJJCBinder } from '#gen/ui/LegendaryJJCBinder'
import { legendary } from './arenas'
import { JJCBattlePanel } from './JJCBattlePanel'
import { JJCRecordPanel } from './JJCRecordPanel'
import { JJCRewardPanel } from './JJCRewardPanel'

export { LegendaryJJCPanel } from './LegendaryJJCPanel'
export { LegendaryJJCServerDetailPanel } from './LegendaryJJCServerDetailPanel'

// The screens of the other arena, with the data of this one.

export class LegendaryJJCBattlePanel extends JJCBattlePanel {
  protected override readonly arena = legendary
}

export class LegendaryJJCRecordPanel extends JJCRecordPanel {
  protected override readonly arena = legendary
}

export class LegendaryJJCRewardPanel extends JJCRewardPanel {
  protected override readonly arena = legendary
}

// The inherited screens need this binder too, because this module can load before `jjcPanels` has
// run it.
JJCBinder.bindAll()
LegendaryJJCBinder.bindAll()
