/*
 * Gathers the panels of the feature into the module that `feature.ts` imports on demand.
 */
import { GemBinder } from '#gen/ui/GemBinder'

export { GemEnterPanel } from './GemEnterPanel'
export { GemHeChengPanel } from './GemHeChengPanel'
export { GemPanel } from './GemPanel'
export { GemRenamePanel } from './GemRenamePanel'
export { GemRewardPanel } from './GemRewardPanel'
export { GemShopPanel } from './GemShopPanel'
export { GemTipsPanel } from './GemTipsPanel'
export { GemTuZhiPanel } from './GemTuZhiPanel'
export { GemTuZhiShopPanel } from './GemTuZhiShopPanel'

// Runs while the module loads, so before an importer can open a panel.
GemBinder.bindAll()
