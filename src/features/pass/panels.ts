/*
 * Exports the pass panel and binds its generated UI classes.
 */
import { ActivityPassBinder } from '#gen/ui/ActivityPassBinder'

export { ActPassPanel } from './ActPassPanel'

ActivityPassBinder.bindAll()
