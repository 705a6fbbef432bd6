import { isReplaced } from '../engine/files'
import { onMissing } from '../engine/missing'
import { GEvent } from './GEvent'
import { GLog } from './GLog'
import { GMessage } from './GMessage'

/** Whether the player knows that a newer version has been published. */
let isTold = false

function tellNewVersion() {
  isTold = true
  GMessage.showMessage('游戏已更新，即将在主界面重新载入')
  GEvent.dispatch('VERSION_REPLACED')
}

/** Tells the player why something has failed to load: there is no connection, or a newer version has been published. */
export async function tellLoadFailure() {
  if (await isReplaced()) tellNewVersion()
  else GMessage.showMessage('资源加载失败，请检查网络后重试')
}

// Pictures come by themselves when the connection is back, but never if a newer version has replaced them.
onMissing(async address => {
  GLog.logE(`异常：${address.startsWith('ui://') ? '图片' : '动画资源'}加载失败！url:${address}`)
  if (!isTold && (await isReplaced()) && !isTold) tellNewVersion()
})
