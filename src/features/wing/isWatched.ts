import { GView } from '../../core/GView'

/** Whether the player sees steps that follow each other by themselves: where he doesn't, nothing is paid. */
export const isWatched = () => ['WingLevelPanel', 'WingRankSuccessPanel'].includes(GView.current?.name ?? '')
