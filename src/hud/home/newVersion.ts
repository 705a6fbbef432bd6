import { GEvent } from '../../core/GEvent'
import { GStage } from '../../core/GStage'
import { GTime } from '../../core/GTime'
import { reload } from '../../engine/files'
import { isWaiting } from '../../net/answers'
import { isFree } from '../activity/offers'

/** Milliseconds for reading the reason. */
const readingTime = 2000

const isTyping = () => !!document.activeElement?.matches('input, textarea')
const isAtLogin = () => GStage.getCurScene()?.sceneName === 'Login'

const isIdle = () => (isFree() || isAtLogin()) && !isWaiting() && !isTyping()

async function openWhenIdle() {
  if (!isIdle() || !(await reload(isIdle))) openSoon()
}

const openSoon = () => void GTime.once(readingTime, null, openWhenIdle, null, true)

/** Reloads the page once the player is at home and nothing is in progress that a reload would lose. */
GEvent.on('VERSION_REPLACED', null, openSoon)
