import { GEvent } from '../../core/GEvent'
import { GStage } from '../../core/GStage'
import { GTime } from '../../core/GTime'
import { openNewVersion } from '../../engine/files'
import { isWaiting } from '../../net/answers'
import { isFree } from '../activity/offers'

/** Milliseconds in which the player can read why. */
const readingTime = 2000

const isTyping = () => !!document.activeElement?.matches('input, textarea')
const isAtLogin = () => GStage.getCurScene()?.sceneName === 'Login'

function openWhenFree() {
  if ((isFree() || isAtLogin()) && !isWaiting() && !isTyping()) openNewVersion()
}

/** The page loads anew once the player is at home, with nothing under way that he would lose. */
GEvent.on('VERSION_REPLACED', null, () => GTime.loop(readingTime, null, openWhenFree, null, true))
