/*
 * Binds the generated views of the adventure and registers its panels by name. The names are the
 * strings that callers such as `MaoXianBossItem` and `MaoXianPanel` pass to `GView.showUI`, so
 * both sides have to change together.
 */
import { MaoXianBinder } from '#gen/ui/MaoXianBinder'
import { ModuleBase } from '../../core/ModuleBase'
import { MaoXianBossDetailPanel } from './MaoXianBossDetailPanel'
import { MaoXianBossPanel } from './MaoXianBossPanel'
import { MaoXianBossSaoDangPanel } from './MaoXianBossSaoDangPanel'
import { MaoXianPanel } from './MaoXianPanel'
import { MaoXianResultPanel } from './MaoXianResultPanel'
import { MaoXianShiMoRewardPanel } from './MaoXianShiMoRewardPanel'

/** The adventure, the wild bosses, and the result of nearly every fight. */
export class MaoXian extends ModuleBase {
  override init() {
    MaoXianBinder.bindAll()
    this.regUI('MaoXianPanel', MaoXianPanel)
    this.regUI('MaoXianBossPanel', MaoXianBossPanel)
    this.regUI('MaoXianResultPanel', MaoXianResultPanel)
    this.regUI('MaoXianBossSaoDangPanel', MaoXianBossSaoDangPanel)
    this.regUI('MaoXianBossDetailPanel', MaoXianBossDetailPanel)
    this.regUI('MaoXianShiMoRewardPanel', MaoXianShiMoRewardPanel)
    // Comes last, so the base class starts with all views bound and panels registered.
    super.init()
  }
}
