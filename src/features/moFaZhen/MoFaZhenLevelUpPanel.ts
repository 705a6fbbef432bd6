/*
 * Shows the circle's level with its quality chances and limits, and hands the timed upgrade to a
 * TimedLevelView. showLevel reads the data pool anew when the panel opens and on
 * EVENT_MOFAZHEN_ZHAOHUAN, and requests go out through MoFaZhenProxy. The TimedLevelView is
 * created in initView, which has to run before the first showLevel.
 */
import { MoFaZhenLevelUpPanelUI } from '#gen/ui/MoFaZhen'
import { TimedLevelView } from '../../common/timedLevel/TimedLevelView'
import { GData } from '../../core/GData'
import { GModule } from '../../core/GModule'
import { PanelBase } from '../../core/PanelBase'
import type { Label } from '../../engine/ui'
import { GRedPoint } from '../../hud/GRedPoint'
import { RedPoint } from '../../hud/RedPoint'
import { AdType, FunctionUnLockType, mostAtOnce } from '../../tables'
import { MoFaZhenProxy } from './MoFaZhenProxy'

/** The level of the circle: its benefits, and the upgrade to the next level. */
export class MoFaZhenLevelUpPanel extends PanelBase<MoFaZhenLevelUpPanelUI> {
  static view = MoFaZhenLevelUpPanelUI
  private levelUp!: TimedLevelView

  override initView() {
    const { img_red1, img_red2, img_red3 } = this.baseui
    GRedPoint.show(RedPoint.MODULE_MOFAZHEN_GOUMAI, img_red1)
    GRedPoint.show(RedPoint.MODULE_MOFAZHEN_SHENJI, img_red2)
    GRedPoint.show(RedPoint.MODULE_MOFAZHEN_JIASU, img_red3)
    this.levelUp = new TimedLevelView(this.baseui, {
      // Passed as a function because the getter builds a new object on each read; a plain value
      // would keep the state of the moment when the panel was created.
      level: () => GData.myMoFaZhenDataPool.timedLevel,
      raise: () => MoFaZhenProxy.reqSummonGateUpgrade(),
      speedUp: (item, count) => MoFaZhenProxy.reqSummonGateUpgradeSpeed(item, count),
      ad: AdType.MOFAZHEN_SPEED,
      help: 1,
    })
  }

  override addListeners() {
    this.onTap(this.baseui.btn_close, this.removeSelf)
    this.onTap(this.baseui.btn_zrkey, this.openKey)
    this.onEvent('EVENT_MOFAZHEN_ZHAOHUAN', this.showLevel)
    // The chances and limits don't depend on what the player owns, so the cost alone is refreshed.
    this.onEvent('EVENT_ROLE_RES_UPDATE', () => this.levelUp.showCost())
    this.onEvent('EVENT_FUNCTION_OPEN', this.showLock)
  }

  override beforeAdd() {
    this.showLevel()
    this.showLock()
    GRedPoint.check(RedPoint.MODULE_MOFAZHEN)
  }

  override onRemoved() {
    this.levelUp.rest()
  }

  private showLevel() {
    const { row, nextRow, mofazhenInfo, isHighest } = GData.myMoFaZhenDataPool
    const { level = 0 } = mofazhenInfo
    const { lbl_levelcur, lbl_levelnext, lbl_maxlevel, lbl_places, lbl_count, ls_per, ls_maxlevel } =
      this.baseui
    lbl_levelcur.setVar('value', level).flushVars()
    lbl_levelnext.setVar('value', level + 1).flushVars()
    lbl_maxlevel.setVar('value', level).flushVars()
    const [lowest, best] = row.quality_show.map(([quality]) => quality!) as [number, number]
    // Qualities count from 1, the array from 0. With lowest 2 and best 5, slice(1, 5) takes
    // entries 1 to 4, which belong to qualities 2 to 5.
    const chances = row.quality_probability.slice(lowest - 1, best)
    // The index starts at 0 within the slice, so lowest - 1 is added to reach the same quality in
    // the next row. At the highest level nextRow is the current row, and both chances are equal.
    ls_per.show(chances, (bar, chance, index) =>
      bar.setInfo(chance, nextRow.quality_probability[lowest - 1 + index]!),
    )
    ls_maxlevel.show(isHighest ? chances : [], (bar, chance) => bar.setInfo(chance))
    // At the highest level both limits come from the same row, so this line hides.
    showRise(lbl_places, row.upper, nextRow.upper)
    showRise(lbl_count, mostAtOnce(level), mostAtOnce(level + 1))
    this.levelUp.show()
  }

  private showLock() {
    this.baseui.btn_zrkey.grayed = !GData.myUserInfoPool.getFunctionUnlock(FunctionUnLockType.ZRKEY)
  }

  private openKey() {
    const hasKey = !!GData.myActZRDataPool.zrKeyData.length
    GData.myUserInfoPool.checkFunctionUnlock(FunctionUnLockType.ZRKEY, () =>
      GModule.openPanel('ActZRKey', hasKey ? 'ActZRKeyAttrPanel' : 'ActZRKeyPanel'),
    )
  }
}

/** Hides the line if the next level doesn't raise the value. */
function showRise(label: Label, now: number, next: number) {
  label.visible = next > now
  label.setVar('value', now).setVar('next', next).flushVars()
}
