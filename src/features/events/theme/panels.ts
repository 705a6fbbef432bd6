/*
 * Runs both binders as soon as the module is loaded, and exports the panel.
 */
import { ActDigBinder } from '#gen/ui/ActDigBinder'
import { ActivityCircleBinder } from '#gen/ui/ActivityCircleBinder'

export { ActCirclePanel } from './ActCirclePanel'

ActDigBinder.bindAll()
ActivityCircleBinder.bindAll()
