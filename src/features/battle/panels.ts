/*
 * Exports the fight panel and, on load, runs the binder for its generated views.
 */
import { PvpFightBinder } from '#gen/ui/PvpFightBinder'

export { PvpFightPanel } from './PvpFightPanel'

PvpFightBinder.bindAll()
