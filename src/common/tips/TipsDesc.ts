import { TipsDescUI } from '#gen/ui/Common'
import { GStage } from '../../core/GStage'

/** A short text above everything, until the next tap. */
export class TipsDesc extends TipsDescUI {
  private static instance?: TipsDesc

  static show(text: string) {
    TipsDesc.instance ??= TipsDescUI.create()
    TipsDesc.instance.lbl_desc.markup = text
    GStage.getLayer('pop').addChild(TipsDesc.instance)
  }

  override onCreate() {
    this.on('tap', this.removeFromParent, this)
  }
}
