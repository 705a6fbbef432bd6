/*
 * Binds the generated UI classes of the gem feature and registers its panels by name. Other code
 * opens them by these names, as `GemEnterPanel` does with `GView.showUI('GemPanel')`, so a renamed
 * panel needs the same change there.
 */
import { GemBinder } from '#gen/ui/GemBinder'
import { ModuleBase } from '../../core/ModuleBase'
import { GemEnterPanel } from './GemEnterPanel'
import { GemHeChengPanel } from './GemHeChengPanel'
import { GemPanel } from './GemPanel'
import { GemRenamePanel } from './GemRenamePanel'
import { GemRewardPanel } from './GemRewardPanel'
import { GemShopPanel } from './GemShopPanel'
import { GemTipsPanel } from './GemTipsPanel'
import { GemTuZhiPanel } from './GemTuZhiPanel'
import { GemTuZhiShopPanel } from './GemTuZhiShopPanel'

export class Gem extends ModuleBase {
  override init() {
    // Comes first, so that the UI classes are bound before a panel that uses them can be opened.
    GemBinder.bindAll()
    this.regUI('GemShopPanel', GemShopPanel)
    this.regUI('GemTuZhiPanel', GemTuZhiPanel)
    this.regUI('GemHeChengPanel', GemHeChengPanel)
    this.regUI('GemPanel', GemPanel)
    this.regUI('GemEnterPanel', GemEnterPanel)
    this.regUI('GemTuZhiShopPanel', GemTuZhiShopPanel)
    this.regUI('GemRewardPanel', GemRewardPanel)
    this.regUI('GemRenamePanel', GemRenamePanel)
    this.regUI('GemTipsPanel', GemTipsPanel)
    // Comes last, so that the base class starts with the panels already registered.
    super.init()
  }
}
