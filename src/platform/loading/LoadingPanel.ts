import { LoadingPanelUI } from '#gen/ui/Loading'
import { GAnim } from '../../core/GAnim'
import { type LoadingDisplay, LoadingType } from '../../core/GLoading'
import { GModule } from '../../core/GModule'
import { GStage } from '../../core/GStage'
import { GPlatform } from '../GPlatform'

/** Covers the game while it starts or loads, with a message and a progress bar, or with a spinner. */
export class LoadingPanel extends LoadingPanelUI implements LoadingDisplay {
  override onCreate() {
    this.progress_loading.setInfo('jindutiao', 'jindudian')
    GModule.addDisposeSpineAnim('Loading', GAnim.playSpineAnimLoop('jiazai', this.nd_juhua))
  }

  showMsg(text: string, current = 0, total = 1) {
    this.show(LoadingType.SCENE)
    this.progress_loading.max = total
    this.progress_loading.value = current
    this.lbl_msg.text = text
    this.lbl_version.text = GPlatform.getVersionStr()
  }

  showJuHua(isOffline = false, isSmall = false) {
    this.c2.page = isSmall ? 2 : isOffline ? 1 : 0
    this.show(LoadingType.MOUDLE)
  }

  private show(page: LoadingType) {
    this.c1.page = page
    GStage.getLayer('loading').addChild(this)
  }

  hideLoading() {
    this.removeFromParent()
  }

  /** No change of scenes uses a cloud. */
  showCloudAnim() {}
  hideCloudAnim() {}
}
