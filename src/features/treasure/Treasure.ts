import { TreasureBinder } from '#gen/ui/TreasureBinder'
import { ModuleBase } from '../../core/ModuleBase'
import { TreasureDayTaskDetailPanel } from './TreasureDayTaskDetailPanel'
import { TreasureGetChoosePanel } from './TreasureGetChoosePanel'
import { TreasureGetPanel } from './TreasureGetPanel'
import { TreasureJSQPanel } from './TreasureJSQPanel'
import { TreasureMainPanel } from './TreasureMainPanel'

export class Treasure extends ModuleBase {
  override init() {
    TreasureBinder.bindAll()
    this.regUI('TreasureMainPanel', TreasureMainPanel)
    this.regUI('TreasureJSQPanel', TreasureJSQPanel)
    this.regUI('TreasureGetPanel', TreasureGetPanel)
    this.regUI('TreasureGetChoosePanel', TreasureGetChoosePanel)
    this.regUI('TreasureDayTaskDetailPanel', TreasureDayTaskDetailPanel)
    super.init()
  }
}
