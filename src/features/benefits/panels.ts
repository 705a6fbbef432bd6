/*
 * Exports the two benefits panels and, on load, runs the binder for their generated views.
 */
import { ActivityDailyBinder } from '#gen/ui/ActivityDailyBinder'

export { ActDailyPanel } from './ActDailyPanel'
export { ActGiftListPanel } from './ActGiftListPanel'

ActivityDailyBinder.bindAll()
