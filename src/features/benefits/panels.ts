import { ActivityDailyBinder } from '#gen/ui/ActivityDailyBinder'

export { ActGiftListPanel } from './ActGiftListPanel'

ActivityDailyBinder.bindAll()
