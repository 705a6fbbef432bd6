/*
 * Gathers the fairy panels in the one module that the feature imports on demand. Loading it also
 * binds the generated UI classes, which happens once, as a module body runs only once.
 */
import { FairyBinder } from '#gen/ui/FairyBinder'

export { FairyChoosePanel } from './FairyChoosePanel'
export { FairyFudanPanel } from './FairyFudanPanel'
export { FairyGetPanel } from './FairyGetPanel'
export { FairyLaborPanel } from './FairyLaborPanel'
export { FairyMainPanel } from './FairyMainPanel'
export { FairyPanel } from './FairyPanel'
export { FairyRankChoosePanel } from './FairyRankChoosePanel'
export { FairyRefreshInfoPanel } from './FairyRefreshInfoPanel'
export { FairyTeamPanel } from './FairyTeamPanel'
export { FairyTipsPanel } from './FairyTipsPanel'

FairyBinder.bindAll()
