import { GEvent } from '../../core/GEvent'
import { GStage } from '../../core/GStage'
import { GTime } from '../../core/GTime'
import { openNewVersion } from '../../engine/files'
import { isWaiting } from '../../net/answers'
import { isFree } from '../activity/offers'

/** Milliseconds for reading the reason. */
const readingTime = 2000

const isTyping = () => !!document.activeElement?.matches('input, textarea')
const isAtLogin = () => GStage.getCurScene()?.sceneName === 'Login'

function openWhenFree() {
  if ((isFree() || isAtLogin()) && !isWaiting() && !isTyping()) openNewVersion()
}

/** Reloads the page once the player is at home and nothing is in progress that a reload would lose. */
GEvent.on('VERSION_REPLACED', null, () => GTime.pacedLoop(readingTime, null, openWhenFree))
