/*
 * Exports the knight panels and registers their generated components on loading.
 */
import { ActKnightBinder } from '#gen/ui/ActKnightBinder'

export { ActKnightPanel } from './ActKnightPanel'
export { ActKnightTipsPanel } from './ActKnightTipsPanel'
export { ActKnightUpPanel } from './ActKnightUpPanel'

ActKnightBinder.bindAll()
