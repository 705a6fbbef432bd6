/*
 * Gathers the territory's panels in the module that feature.ts loads with a dynamic import.
 */
import { LingDiBinder } from '#gen/ui/LingDiBinder'

export { LingDiAdPanel } from './LingDiAdPanel'
export { LingDiCBDPanel } from './LingDiCBDPanel'
export { LingDiGiftPanel } from './LingDiGiftPanel'
export { LingDiGuaJiPanel } from './LingDiGuaJiPanel'
export { LingDiGuaJiXuFeiPanel } from './LingDiGuaJiXuFeiPanel'
export { LingDiPanel } from './LingDiPanel'
export { LingDiQiangDuoPanel } from './LingDiQiangDuoPanel'
export { LingDiRecordPanel } from './LingDiRecordPanel'
export { LingDiResFightPanel } from './LingDiResFightPanel'
export { LingDiResGetPanel } from './LingDiResGetPanel'
export { LingDiResReflashPanel } from './LingDiResReflashPanel'
export { LingDiWorkerPanel } from './LingDiWorkerPanel'

// Runs once, when this module is first loaded, so the binding is done before the importer gets
// hold of a panel class.
LingDiBinder.bindAll()
