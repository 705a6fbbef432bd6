import { GData } from '../../core/GData'
import { GLoading } from '../../core/GLoading'
import { GModule } from '../../core/GModule'
import { GStage } from '../../core/GStage'
import { GView, type PanelName } from '../../core/GView'
import type { LayerName } from '../../core/SFLayer'

/** Who has touched nothing for so long reads, or looks on. */
const moment = 1500
/** What waits for that looks so often, in milliseconds, and so many times in vain: half a minute. */
export const lookMs = 300
const mostLooks = 100

const layers: LayerName[] = ['gui', 'top', 'pop', 'topmax']

/** Whether the player has nothing before him but the home screen, no menu and no lesson: a window may open by itself. */
export const isHomeFree = (besides?: PanelName) =>
  GStage.getCurScene()?.sceneName === 'MainHUD' &&
  GView.isShowUI('MainHUDPanel') &&
  layers.every(layer => GStage.getLayer(layer).panels.every(({ name }) => name === besides)) &&
  !GView.isMenuOpen &&
  !GData.myGuideDataPool.showingForceGuide &&
  !GLoading.isShown

/**
 * He is about nothing: he has not touched the screen for a moment, and what he touched last is there. Who levels up or
 * summons may never rest: after so many looks it comes between two taps.
 */
export const isAtRest = (looks = 0) => (GView.rest > moment || looks > mostLooks) && !GModule.isLoading
