import { GData } from '../../core/GData'
import { GLoading } from '../../core/GLoading'
import { GModule } from '../../core/GModule'
import { GStage } from '../../core/GStage'
import { GView, type PanelName } from '../../core/GView'
import type { LayerName } from '../../core/SFLayer'

/** Milliseconds. After this long without a touch, the player is reading or watching. */
const moment = 1500
/**
 * Milliseconds between checks of whatever waits for an idle player. After this many checks (half a minute) it stops
 * waiting.
 */
export const lookMs = 300
const mostLooks = 100

const layers: LayerName[] = ['gui', 'top', 'pop', 'topmax']

/**
 * Whether nothing covers the home screen, neither a panel nor a menu or a lesson, so that a window may open by itself.
 */
export const isHomeFree = (besides?: PanelName) =>
  GStage.getCurScene()?.sceneName === 'MainHUD' &&
  GView.isShowUI('MainHUDPanel') &&
  layers.every(layer => GStage.getLayer(layer).panels.every(({ name }) => name === besides)) &&
  !GView.isMenuOpen &&
  !GData.myGuideDataPool.showingForceGuide &&
  !GLoading.isShown

/**
 * Whether the player is idle: he hasn't touched the screen for a moment, and nothing that he has opened is loading. A
 * player who levels up or summons without a break is interrupted after `mostLooks` checks.
 */
export const isAtRest = (looks = 0) => (GView.rest > moment || looks > mostLooks) && !GModule.isLoading
