/*
 * Gathers the panels that `feature.ts` imports on demand.
 */
import { MaoXianBinder } from '#gen/ui/MaoXianBinder'

export { MaoXianBossDetailPanel } from './MaoXianBossDetailPanel'
export { MaoXianBossPanel } from './MaoXianBossPanel'
export { MaoXianBossSaoDangPanel } from './MaoXianBossSaoDangPanel'
export { MaoXianPanel } from './MaoXianPanel'
export { MaoXianResultPanel } from './MaoXianResultPanel'
export { MaoXianShiMoRewardPanel } from './MaoXianShiMoRewardPanel'

// Runs once, on loading, before an importer can open a panel.
MaoXianBinder.bindAll()
