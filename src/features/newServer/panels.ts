import { ActivityDailyBinder } from '#gen/ui/ActivityDailyBinder'
import { ActivityXFHDBinder } from '#gen/ui/ActivityXFHDBinder'

export { ActivityXFHDPanel } from './ActivityXFHDPanel'

// Its lists show packs and tasks as the daily gifts do.
ActivityDailyBinder.bindAll()
ActivityXFHDBinder.bindAll()
