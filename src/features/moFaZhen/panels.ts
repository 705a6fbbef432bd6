/*
 * Exports the circle's panels; the first import also runs the binder of their UI package.
 */
import { MoFaZhenBinder } from '#gen/ui/MoFaZhenBinder'

export { AutoSummonPanel } from './AutoSummonPanel'
export { MoFaZhenEquipGetPanel } from './MoFaZhenEquipGetPanel'
export { MoFaZhenLevelUpPanel } from './MoFaZhenLevelUpPanel'
export { MoFaZhenPanel } from './MoFaZhenPanel'

MoFaZhenBinder.bindAll()
