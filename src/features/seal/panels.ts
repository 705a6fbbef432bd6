/*
 * Gathers the panels of the trial in one module, which `feature.ts` imports on demand. Loading it
 * also runs `bindAll` once, after the imported panel modules have been evaluated.
 */
import { FYYWBinder } from '#gen/ui/FYYWBinder'

export { FYYWAttrPanel } from './FYYWAttrPanel'
export { FYYWBoxPanel } from './FYYWBoxPanel'
export { FYYWGuessPanel } from './FYYWGuessPanel'
export { FYYWLevelRewardPanel } from './FYYWLevelRewardPanel'
export { FYYWMainPanel } from './FYYWMainPanel'
export { FYYWQuestionPanel } from './FYYWQuestionPanel'
export { FYYWRankPanel } from './FYYWRankPanel'
export { FYYWStorePanel } from './FYYWStorePanel'
export { FYYWTargetRewardsPanel } from './FYYWTargetRewardsPanel'
export { FYYWThunderPanel } from './FYYWThunderPanel'
export { FYYWTraderPanel } from './FYYWTraderPanel'

FYYWBinder.bindAll()
