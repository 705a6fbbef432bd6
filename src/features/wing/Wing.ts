/*
 * Loads the styles of the wing screens, binds their generated views and registers each panel under
 * the name by which it is opened.
 */
import './wing.css'
import { WingBinder } from '#gen/ui/WingBinder'
import { ModuleBase } from '../../core/ModuleBase'
import { WingChangeSkinPanel } from './WingChangeSkinPanel'
import { WingLevelPanel } from './WingLevelPanel'
import { WingPanel } from './WingPanel'
import { WingRankPanel } from './WingRankPanel'
import { WingRankSuccessPanel } from './WingRankSuccessPanel'
import { WingRankUsePanel } from './WingRankUsePanel'

export class Wing extends ModuleBase {
  override init() {
    WingBinder.bindAll()
    this.regUI('WingPanel', WingPanel)
    this.regUI('WingLevelPanel', WingLevelPanel)
    this.regUI('WingChangeSkinPanel', WingChangeSkinPanel)
    this.regUI('WingRankPanel', WingRankPanel)
    this.regUI('WingRankSuccessPanel', WingRankSuccessPanel)
    this.regUI('WingRankUsePanel', WingRankUsePanel)
    // The base class comes last, when the views are bound and all panels are registered.
    super.init()
  }
}
