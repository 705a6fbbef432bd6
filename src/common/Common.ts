import { CommonBinder } from '#gen/ui/CommonBinder'
import { GCore } from '../core/GCore'
import { GEvent } from '../core/GEvent'
import { GFun } from '../core/GFun'
import { GStage } from '../core/GStage'
import { GView, type OpenOptions, OpenPanelTweenType } from '../core/GView'
import { ModuleBase } from '../core/ModuleBase'
import type { PanelBase } from '../core/PanelBase'
import { CommonTip } from './dialogs/CommonTip'
import { MessageEffect } from './dialogs/MessageEffect'

/** The panels that every feature opens. */
const panels: Record<string, new () => PanelBase> = {
  CommonTip,
}

/** What every feature needs on the screen: questions, toasts, tips and rewards. Loaded for the whole run. */
export class Common extends ModuleBase {
  override init() {
    CommonBinder.bindAll()
    for (const [name, panel] of Object.entries(panels)) this.regUI(name, panel)
    Object.assign(GFun.helpers, MessageEffect)
    super.init()
  }

  /** Its first run ends a step of the start-up. */
  override start() {
    GEvent.dispatch(GCore.CORE_INIT_STEP_COMPLETE)
  }

  override openPanel(name: string, options: OpenOptions = {}) {
    if (name === 'CommonTip') {
      const con = GStage.getLayer('topmax')
      GView.showUI(name, { ...options, con, tweenType: OpenPanelTweenType.BOTTLE })
    } else GView.showUI(name, options)
  }
}
