/*
 * Gathers the panels into the module that the feature imports on demand, and binds the generated
 * components as it loads.
 */
import './wing.css'
import { WingBinder } from '#gen/ui/WingBinder'

export { WingChangeSkinPanel } from './WingChangeSkinPanel'
export { WingLevelPanel } from './WingLevelPanel'
export { WingPanel } from './WingPanel'
export { WingRankPanel } from './WingRankPanel'
export { WingRankSuccessPanel } from './WingRankSuccessPanel'
export { WingRankUsePanel } from './WingRankUsePanel'

WingBinder.bindAll()
