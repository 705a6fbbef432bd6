/*
 * Gathers the tower's panels in one module that is loaded on demand. The exported names match the
 * strings given to `GView.showUI`, so a renamed panel needs both changed.
 */
import { WujinBinder } from '#gen/ui/WujinBinder'

export { WujinBanTipsPanel } from './WujinBanTipsPanel'
export { WujinBootyPanel } from './WujinBootyPanel'
export { WujinBootyReplacePanel } from './WujinBootyReplacePanel'
export { WujinBuyPanel } from './WujinBuyPanel'
export { WujinEndPanel } from './WujinEndPanel'
export { WujinEnemyInfoPanel } from './WujinEnemyInfoPanel'
export { WujinMainPanel } from './WujinMainPanel'
export { WujinPanel } from './WujinPanel'
export { WujinPlayerInfoPanel } from './WujinPlayerInfoPanel'
export { WujinRankPanel } from './WujinRankPanel'
export { WujinStorePanel } from './WujinStorePanel'
export { WujinTrophyTipsPanel } from './WujinTrophyTipsPanel'

// Runs as a side effect when the module is first loaded.
WujinBinder.bindAll()
