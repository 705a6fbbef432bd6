import { GView } from '../../core/GView'

/** Whether the player can see automatic steps. They cost something, so they stop where he can't. */
export const isWatched = () => ['WingLevelPanel', 'WingRankSuccessPanel'].includes(GView.current?.name ?? '')
