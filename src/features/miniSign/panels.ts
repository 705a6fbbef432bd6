/*
 * Entry point of the lazy import: it exports the panel and runs the generated binder as it loads.
 */
import { ActivityPassBinder } from '#gen/ui/ActivityPassBinder'

export { ActMiniPanel } from './ActMiniPanel'

ActivityPassBinder.bindAll()
