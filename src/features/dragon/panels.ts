/*
 * Gathers the feature's panels in one module that is loaded on demand.
 */
import { MoLongBinder } from '#gen/ui/MoLongBinder'

export { MoLongBuyNumPanel } from './MoLongBuyNumPanel'
export { MoLongDefRecordPanel } from './MoLongDefRecordPanel'
export { MoLongJuJiDetailPanel } from './MoLongJuJiDetailPanel'
export { MoLongPanel } from './MoLongPanel'
export { MoLongRankPanel } from './MoLongRankPanel'
export { MoLongRewardPanel } from './MoLongRewardPanel'
export { MoLongSkillPanel } from './MoLongSkillPanel'

// Runs while the module loads, so the binding is done before an importer can open one of these
// panels.
MoLongBinder.bindAll()
