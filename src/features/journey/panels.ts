/*
 * Exports the panel and registers its generated components on loading.
 */
import { ActZRZLBinder } from '#gen/ui/ActZRZLBinder'

export { ActZRZLPanel } from './ActZRZLPanel'

ActZRZLBinder.bindAll()
