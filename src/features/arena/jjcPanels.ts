/*
 * Gathers the arena's panels for a lazy import, which also runs their UI binding once.
 */
import { JJCBinder } from '#gen/ui/JJCBinder'

export { JJCBattlePanel } from './JJCBattlePanel'
export { JJCMainPanel } from './JJCMainPanel'
export { JJCRecordPanel } from './JJCRecordPanel'
export { JJCResultPanel } from './JJCResultPanel'
export { JJCRewardPanel } from './JJCRewardPanel'

JJCBinder.bindAll()
