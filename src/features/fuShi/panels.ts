/*
 * Exports the rune panels and binds their generated UI classes on loading.
 */
import { FuShiBinder } from '#gen/ui/FuShiBinder'

export { FuShiLevelUpPanel } from './FuShiLevelUpPanel'
export { FuShiMainPanel } from './FuShiMainPanel'
export { FuShiPanel } from './FuShiPanel'
export { FuShiTipsPanel } from './FuShiTipsPanel'

FuShiBinder.bindAll()
