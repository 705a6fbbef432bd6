/*
 * Registers the servitor panels under the names by which the rest of the program opens them. All
 * the work happens once in `init`: the generated views are bound, then each panel class is
 * registered, and the base class finishes.
 */
import { ShiMoBinder } from '#gen/ui/ShiMoBinder'
import { ModuleBase } from '../../core/ModuleBase'
import { ShiMoChangeNamePanel } from './ShiMoChangeNamePanel'
import { ShiMoDescPanel } from './ShiMoDescPanel'
import { ShiMoInfoDescPanel } from './ShiMoInfoDescPanel'
import { ShiMoInfoQRPanel } from './ShiMoInfoQRPanel'
import { ShiMoLevelUpPanel } from './ShiMoLevelUpPanel'
import { ShiMoPanel } from './ShiMoPanel'
import { ShiMoRankChoosePanel } from './ShiMoRankChoosePanel'
import { ShiMoRankSuccessPanel } from './ShiMoRankSuccessPanel'
import { ShiMoTipsPanel } from './ShiMoTipsPanel'
import { ShiMoUsePanel } from './ShiMoUsePanel'
import { ShiMoZhaoMuPanel } from './ShiMoZhaoMuPanel'

export class ShiMo extends ModuleBase {
  override init() {
    ShiMoBinder.bindAll()
    // The string is the key that callers pass to `GView.showUI`, as `ShiMoEquipComp` does with
    // 'ShiMoUsePanel', so a changed name must change there too.
    this.regUI('ShiMoPanel', ShiMoPanel)
    this.regUI('ShiMoUsePanel', ShiMoUsePanel)
    this.regUI('ShiMoInfoQRPanel', ShiMoInfoQRPanel)
    this.regUI('ShiMoZhaoMuPanel', ShiMoZhaoMuPanel)
    this.regUI('ShiMoDescPanel', ShiMoDescPanel)
    this.regUI('ShiMoLevelUpPanel', ShiMoLevelUpPanel)
    this.regUI('ShiMoRankChoosePanel', ShiMoRankChoosePanel)
    this.regUI('ShiMoRankSuccessPanel', ShiMoRankSuccessPanel)
    this.regUI('ShiMoInfoDescPanel', ShiMoInfoDescPanel)
    this.regUI('ShiMoChangeNamePanel', ShiMoChangeNamePanel)
    this.regUI('ShiMoTipsPanel', ShiMoTipsPanel)
    // Comes last, so the base class runs with every panel already registered.
    super.init()
  }
}
