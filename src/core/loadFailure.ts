import { isReplaced } from '../engine/files'
import { GEvent } from './GEvent'
import { GMessage } from './GMessage'

/** Tells the player why something has failed to load: there is no connection, or a newer version has been published. */
export async function tellLoadFailure() {
  const isOld = await isReplaced()
  GMessage.showMessage(isOld ? '游戏已更新，即将在主界面重新载入' : '资源加载失败，请检查网络后重试')
  if (isOld) GEvent.dispatch('VERSION_REPLACED')
}
