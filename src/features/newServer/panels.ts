import { ActivityDailyBinder } from '#gen/ui/ActivityDailyBinder'
import { ActivityXFHDBinder } from '#gen/ui/ActivityXFHDBinder'

export { ActivityXFHDPanel } from './ActivityXFHDPanel'

// The lists use the rows of the daily gifts for packs and tasks.
ActivityDailyBinder.bindAll()
ActivityXFHDBinder.bindAll()
