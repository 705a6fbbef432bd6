/*
 * Collects the servitor panels in one module, which the feature loads on demand.
 */
import { ShiMoBinder } from '#gen/ui/ShiMoBinder'

export { ShiMoChangeNamePanel } from './ShiMoChangeNamePanel'
export { ShiMoDescPanel } from './ShiMoDescPanel'
export { ShiMoInfoDescPanel } from './ShiMoInfoDescPanel'
export { ShiMoInfoQRPanel } from './ShiMoInfoQRPanel'
export { ShiMoLevelUpPanel } from './ShiMoLevelUpPanel'
export { ShiMoPanel } from './ShiMoPanel'
export { ShiMoRankChoosePanel } from './ShiMoRankChoosePanel'
export { ShiMoRankSuccessPanel } from './ShiMoRankSuccessPanel'
export { ShiMoTipsPanel } from './ShiMoTipsPanel'
export { ShiMoUsePanel } from './ShiMoUsePanel'
export { ShiMoZhaoMuPanel } from './ShiMoZhaoMuPanel'

// Runs when the module is evaluated, so the bindings exist before the dynamic import hands over a
// panel.
ShiMoBinder.bindAll()
