import { GData } from '../../core/GData'
import { GLoading } from '../../core/GLoading'
import { GModule } from '../../core/GModule'
import { GStage } from '../../core/GStage'
import { GView, type PanelName } from '../../core/GView'
import type { LayerName } from '../../core/SFLayer'

/** Who has touched nothing for so long reads, or looks on. */
const moment = 1500

const layers: LayerName[] = ['gui', 'top', 'pop', 'topmax']

/** Whether the player has nothing before him but the home screen, no menu and no lesson: a window may open by itself. */
export const isHomeFree = (besides?: PanelName) =>
  GStage.getCurScene()?.sceneName === 'MainHUD' &&
  GView.isShowUI('MainHUDPanel') &&
  layers.every(layer => GStage.getLayer(layer).panels.every(({ name }) => name === besides)) &&
  !GView.isMenuOpen &&
  !GData.myGuideDataPool.showingForceGuide &&
  !GLoading.isShown

/** He is about nothing: he has not touched the screen for a moment, and what he touched last is there. */
export const isAtRest = () => GView.rest > moment && !GModule.isLoading
