/*
 * Exports the store's panels and runs the generated binder once, when the module is first loaded.
 */
import { StoreBinder } from '#gen/ui/StoreBinder'

export { StoreDetailPanel } from './StoreDetailPanel'
export { StorePanel } from './StorePanel'

StoreBinder.bindAll()
