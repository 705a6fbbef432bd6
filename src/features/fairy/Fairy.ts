/*
 * Registers the panels of the fairy feature under names, by which other code opens them without
 * importing their classes. The generated UI classes are bound first, and the init of the base
 * class runs last, when all names are known.
 */
import { FairyBinder } from '#gen/ui/FairyBinder'
import { TipsFairyPanel } from '../../common/tips/TipsFairyPanel'
import { ModuleBase } from '../../core/ModuleBase'
import { FairyChoosePanel } from './FairyChoosePanel'
import { FairyFudanPanel } from './FairyFudanPanel'
import { FairyGetPanel } from './FairyGetPanel'
import { FairyLaborPanel } from './FairyLaborPanel'
import { FairyMainPanel } from './FairyMainPanel'
import { FairyPanel } from './FairyPanel'
import { FairyRankChoosePanel } from './FairyRankChoosePanel'
import { FairyRefreshInfoPanel } from './FairyRefreshInfoPanel'
import { FairyTeamPanel } from './FairyTeamPanel'
import { FairyTipsPanel } from './FairyTipsPanel'

export class Fairy extends ModuleBase {
  override init() {
    FairyBinder.bindAll()
    // The name is what callers pass as a string, as in GView.showUI('FairyChoosePanel'), so
    // renaming one here means changing those calls too.
    this.regUI('FairyPanel', FairyPanel)
    this.regUI('FairyMainPanel', FairyMainPanel)
    this.regUI('FairyFudanPanel', FairyFudanPanel)
    this.regUI('FairyGetPanel', FairyGetPanel)
    this.regUI('FairyRefreshInfoPanel', FairyRefreshInfoPanel)
    this.regUI('FairyTipsPanel', FairyTipsPanel)
    this.regUI('FairyChoosePanel', FairyChoosePanel)
    this.regUI('FairyLaborPanel', FairyLaborPanel)
    this.regUI('FairyRankChoosePanel', FairyRankChoosePanel)
    this.regUI('FairyTeamPanel', FairyTeamPanel)
    this.regUI('TipsFairyPanel', TipsFairyPanel)
    super.init()
  }
}
