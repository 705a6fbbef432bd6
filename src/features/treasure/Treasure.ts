import { TreasureBinder } from '#gen/ui/TreasureBinder'
import { ModuleBase } from '../../core/ModuleBase'
import { AutoHunt } from './AutoHunt'
import { TipsDetectorPanel } from './TipsDetectorPanel'
import { TreasureAttrPanel } from './TreasureAttrPanel'
import { TreasureAutoPanel } from './TreasureAutoPanel'
import { TreasureBookDetailPanel } from './TreasureBookDetailPanel'
import { TreasureBookPanel } from './TreasureBookPanel'
import { TreasureCardPanel } from './TreasureCardPanel'
import { TreasureDayTaskDetailPanel } from './TreasureDayTaskDetailPanel'
import { TreasureDetectorChoosePanel } from './TreasureDetectorChoosePanel'
import { TreasureEntryPanel } from './TreasureEntryPanel'
import { TreasureGetChoosePanel } from './TreasureGetChoosePanel'
import { TreasureGetPanel } from './TreasureGetPanel'
import { TreasureJSQPanel } from './TreasureJSQPanel'
import { TreasureLibPanel } from './TreasureLibPanel'
import { TreasureMainPanel } from './TreasureMainPanel'
import { TreasureMapPanel } from './TreasureMapPanel'
import { TreasurePanel } from './TreasurePanel'
import { TreasurePreviewPanel } from './TreasurePreviewPanel'
import { TreasureRewardPanel } from './TreasureRewardPanel'
import { TreasureStorePanel } from './TreasureStorePanel'
import { TreasureToolAttrInfoPanel } from './TreasureToolAttrInfoPanel'
import { TreasureToolInfoPanel } from './TreasureToolInfoPanel'
import { TreasureToolLvUpPanel } from './TreasureToolLvUpPanel'

export class Treasure extends ModuleBase {
  private readonly autoHunt = new AutoHunt()

  override init() {
    TreasureBinder.bindAll()
    this.regUI('TreasurePanel', TreasurePanel)
    this.regUI('TreasureEntryPanel', TreasureEntryPanel)
    this.regUI('TreasureMainPanel', TreasureMainPanel)
    this.regUI('TreasureToolLvUpPanel', TreasureToolLvUpPanel)
    this.regUI('TreasureLibPanel', TreasureLibPanel)
    this.regUI('TreasureBookPanel', TreasureBookPanel)
    this.regUI('TreasureBookDetailPanel', TreasureBookDetailPanel)
    this.regUI('TreasureDayTaskDetailPanel', TreasureDayTaskDetailPanel)
    this.regUI('TreasureMapPanel', TreasureMapPanel)
    this.regUI('TreasureStorePanel', TreasureStorePanel)
    this.regUI('TreasureGetPanel', TreasureGetPanel)
    this.regUI('TreasureDetectorChoosePanel', TreasureDetectorChoosePanel)
    this.regUI('TipsDetectorPanel', TipsDetectorPanel)
    this.regUI('TreasureGetChoosePanel', TreasureGetChoosePanel)
    this.regUI('TreasureAutoPanel', TreasureAutoPanel)
    this.regUI('TreasureToolAttrInfoPanel', TreasureToolAttrInfoPanel)
    this.regUI('TreasureToolInfoPanel', TreasureToolInfoPanel)
    this.regUI('TreasureRewardPanel', TreasureRewardPanel)
    this.regUI('TreasureCardPanel', TreasureCardPanel)
    this.regUI('TreasureAttrPanel', TreasureAttrPanel)
    this.regUI('TreasurePreviewPanel', TreasurePreviewPanel)
    this.regUI('TreasureJSQPanel', TreasureJSQPanel)
    super.init()
  }

  override dispose() {
    this.autoHunt.dispose()
    super.dispose()
  }
}
