/*
 * Exports the forest box panels and binds their generated UI classes as it loads.
 */
import { ActForestBoxBinder } from '#gen/ui/ActForestBoxBinder'

export { ActForestBoxPanel } from './ActForestBoxPanel'
export { ActForestBoxSelectPanel } from './ActForestBoxSelectPanel'

ActForestBoxBinder.bindAll()
