/*
 * Shows the update of the client's files and leads on to the login or a restart. When the panel is
 * added, it compares the local manifest with the remote one through HotUpdate, and downloads after
 * a short delay if the remote is newer. Removing the panel stops the update and its timers, so
 * each step checks `stopped` after waiting.
 */
import { StartPanelUI } from '#gen/ui/Start'
import { GData } from '../../core/GData'
import { GEvent } from '../../core/GEvent'
import { GLoading } from '../../core/GLoading'
import { GModule } from '../../core/GModule'
import { GTime } from '../../core/GTime'
import { PanelBase } from '../../core/PanelBase'
import { fillTemplate } from '../../engine/ui/template'
import { GPlatform } from '../GPlatform'
import { HotUpdate } from './HotUpdate'
import { compareVersions, sizeText } from './versions'

/** Milliseconds for reading what comes next. */
const downloadDelay = 1000
const restartDelay = 1500

/** Updates the client's files, then opens the login. */
export class StartPanel extends PanelBase<StartPanelUI> {
  static view = StartPanelUI
  private update?: HotUpdate

  override init() {
    this.setFullScreen()
    this.baseui.progress_loading.setInfo('jindutiao', 'jindudian')
  }

  override addListeners() {
    this.onTap(this.baseui.btn_gotologin, this.goToLogin)
  }

  override beforeAdd() {
    GEvent.dispatch('SCENE_READY')
    const manifest = GPlatform.manfestUrl
    // Without an address or a local list of files there is nothing to compare, so the login opens
    // at once.
    if (!GPlatform.getFestUrl() || !manifest?.assets) {
      this.goToLogin()
      return
    }
    this.baseui.lbl_version.text = `Version:${GPlatform.getVersionStr()}`
    this.update = new HotUpdate(manifest)
    this.check(this.update, manifest.version)
  }

  override onRemoved() {
    this.update?.stop()
    GTime.clearAll(this)
  }

  private goToLogin() {
    GModule.call('Login')
  }

  private show(text: string, percent?: number) {
    this.baseui.lbl_msg.text = text
    if (percent !== undefined) this.baseui.progress_loading.value = percent
  }

  private async check(update: HotUpdate, local: string) {
    this.show('开始更新游戏资源...', 0)
    const isKnown = await update.check()
    if (update.stopped) return
    if (!isKnown) {
      this.goToLogin()
      return
    }
    const remote = update.remote!.version
    // While the versions differ, both are kept, such as `1.0.1=>1.0.2`.
    GPlatform.setLocalVersion(remote === local ? local : `${local}=>${remote}`)
    if (remote === local) this.baseui.lbl_version.text = GPlatform.getVersionStr()
    // A local version newer than the remote one also counts as up to date, so nothing is
    // downgraded.
    if (compareVersions(local, remote) >= 0) {
      this.show('已经是最新版本', 100)
      this.goToLogin()
      return
    }
    this.show(fillTemplate('开始更新游戏资源...({size})', { size: sizeText(update.size) }))
    GTime.once(downloadDelay, this, this.download, [update])
  }

  private async download(update: HotUpdate) {
    this.show('更新中...', 0)
    const isDone = await update.download(share => this.show('更新中...', 100 * share))
    if (update.stopped) return
    // The panel stays open, and the player goes on with the login button.
    if (!isDone) {
      this.show('更新失败，可以直接进入游戏')
      return
    }
    this.show('更新资源完成,重新启动游戏...', 100)
    // Must come before the restart, which is when the host begins to use the folders.
    keepSearchPaths(update.remote!.searchPaths ?? [])
    GTime.once(restartDelay, this, GLoading.restart)
  }
}

/** The host looks for the game's files in these folders from its next start on. */
function keepSearchPaths(added: string[]) {
  const key = 'HoeSeahPths'
  const known: string[] = JSON.parse(GData.getLocalData(key, '[]', false))
  // The Set drops folders that are already known, so repeated updates don't lengthen the list.
  const paths = JSON.stringify([...new Set([...known, ...added])])
  GData.setLocalData(key, paths, false)
  GPlatform.toNativeCall('setSearchPaths', paths)
}
