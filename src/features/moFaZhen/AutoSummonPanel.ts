/*
 * Lets the player edit the auto-summon setting, which is loaded before the panel is added and
 * saved when it starts or is removed. Each combo box is described by a `Choice`, so `choose` can
 * write the value and the index for all of them in one way. Starting saves before it dispatches
 * the event, because `AutoSummon` loads the stored setting again on each round.
 */
import { AutoSummonPanelUI } from '#gen/ui/MoFaZhen'
import { noticeText } from '../../common/notice'
import { GData } from '../../core/GData'
import { GEvent } from '../../core/GEvent'
import { GFun } from '../../core/GFun'
import { PanelBase } from '../../core/PanelBase'
import type { ComboBox } from '../../engine/ui'
import { GRedPoint } from '../../hud/GRedPoint'
import { RedPoint } from '../../hud/RedPoint'
import { circleForCount, notices } from '../../tables'
import { type AutoSummonSetting, loadSetting, proposedQuality, saveSetting } from './autoSummonSetting'

/**
 * A combo box with the values of its entries, and the members of the setting that store the chosen value and its index.
 */
interface Choice {
  box: ComboBox
  /**
   * Missing for the way of selling, of which only the index is stored.
   */
  member?:
    | 'equip_attr1_1'
    | 'equip_attr1_2'
    | 'equip_attr2_1'
    | 'equip_attr2_2'
    | 'equip_quality'
    | 'summonnum'
  /**
   * Holds the index, from which the box is restored at the next opening.
   */
  place: keyof AutoSummonSetting & `${string}_ui`
  /**
   * One row per entry; `choose` stores the first number of the row.
   */
  values: number[][]
  texts: readonly string[]
}

const auto = (row: number) => GData.aaa.sAutoDataPool.getLine(row)!

/** Settings of auto-summon: which pieces it keeps, and how many it summons at once. */
export class AutoSummonPanel extends PanelBase<AutoSummonPanelUI> {
  static view = AutoSummonPanelUI
  private setting: Partial<AutoSummonSetting> = {}
  private choices: Choice[] = []

  override initView() {
    GRedPoint.show(RedPoint.MODULE_AUTOSUMMON_COMBOBOX, this.baseui.img_red)
    // The same test that `choose` applies to a chosen count.
    this.baseui.combobox_num.isOpen = allows
  }

  override addListeners() {
    const { btn_close, btn_start, combobox_num, checkbox_keep, checkbox_stop } = this.baseui
    this.onTap(btn_close, this.removeSelf)
    this.onTap(btn_start, this.start)
    this.onTap(combobox_num, this.seeCounts)
    this.onChange(checkbox_keep, () => {
      this.setting.iskeep = checkbox_keep.selected
    })
    this.onChange(checkbox_stop, () => {
      this.setting.isstop = checkbox_stop.selected
    })
  }

  override beforeAdd() {
    const ui = this.baseui
    this.setting = loadSetting()
    this.choices = this.readChoices()
    for (const choice of this.choices) {
      const { box, place, texts } = choice
      const chosen = this.setting[place]
      box.items = texts
      // Without a stored index, the proposed quality is only displayed and `equip_quality_ui`
      // stays unset. Other boxes fall back to entry 0, and an index past the end is cut to the
      // last entry: with 5 texts, 7 becomes 4.
      if (box === ui.combobox_quality && chosen === undefined) box.index = proposedQuality().index
      else this.choose(choice, Math.min(chosen ?? 0, texts.length - 1))
      const keep = () => this.choose(choice, box.index)
      this.onChange(box, keep)
      // Picking the displayed entry again is stored as well, so the player can accept the proposed
      // quality as it stands.
      this.listen(box, 'reselect', keep)
    }
    // Writes both flags back, so they are saved as booleans even if the player never touches them.
    const { iskeep = false, isstop = false } = this.setting
    Object.assign(this.setting, { iskeep, isstop })
    ui.checkbox_keep.selected = iskeep
    ui.checkbox_stop.selected = isstop
    // `isWorthKeeping` reads its protected quality from the same row, so the label and the rule
    // agree.
    ui.lbl_keep.setVar('value', auto(6).param1_show[0]!).flushVars()
    GRedPoint.check(RedPoint.MODULE_AUTOSUMMON)
  }

  override beforeRemove() {
    // Closing without starting keeps the changes too.
    saveSetting(this.setting)
  }

  private readChoices(): Choice[] {
    const ui = this.baseui
    const { row } = GData.myMoFaZhenDataPool
    // Rows 2 and 3 fill the two alternative conditions, with two attributes each. The qualities
    // come from the circle's current row instead.
    const [first, second, count, sale] = [auto(2), auto(3), auto(4), auto(5)]
    return [
      choice(ui.combobox_attr1, 'equip_attr1_1', first.param1, first.param1_show),
      choice(ui.combobox_attr2, 'equip_attr1_2', first.param2, first.param2_show),
      choice(ui.combobox_attr3, 'equip_attr2_1', second.param1, second.param1_show),
      choice(ui.combobox_attr4, 'equip_attr2_2', second.param2, second.param2_show),
      choice(ui.combobox_quality, 'equip_quality', row.auto, row.auto_show),
      choice(ui.combobox_num, 'summonnum', count.param1, count.param1_show),
      { box: ui.combobox_sellway, place: 'sellway_ui', values: sale.param1, texts: sale.param1_show },
    ]
  }

  /**
   * A count that the circle's level does not allow is replaced by the stored index: with 1 stored
   * and 3 refused, the box goes back to 1. This happens before anything is written, so the setting
   * keeps its old count.
   */
  private choose({ box, member, place, values }: Choice, index: number) {
    if (member === 'summonnum' && !allows(index)) {
      GFun.showMessage(noticeText(notices.opensAtCircleLevel, { value: circleForCount(index) }))
      index = this.setting.summonnum_ui ?? 0
    }
    box.index = index
    if (member) this.setting[member] = values[index]![0]!
    this.setting[place] = index
  }

  private seeCounts() {
    // Set before the check, so that the check can take it into account.
    GData.myMoFaZhenDataPool.isMaxAutoNumOpen = true
    GRedPoint.check(RedPoint.MODULE_AUTOSUMMON)
  }

  private start() {
    saveSetting(this.setting)
    // The loop belongs to `AutoSummon`, so it goes on after this panel is removed.
    GEvent.dispatch('EVENT_MOFAZHEN_SUMMONTIME')
    this.removeSelf()
  }
}

/** Summoning more pieces at once requires a higher level of the circle. */
const allows = (index: number) => (GData.myMoFaZhenDataPool.mofazhenInfo.level ?? 0) >= circleForCount(index)

/**
 * Derives the index member from the value member, as `summonnum_ui` from `summonnum`, so the two
 * cannot be paired wrongly.
 */
const choice = (
  box: ComboBox,
  member: NonNullable<Choice['member']>,
  values: number[][],
  texts: readonly string[],
): Choice => ({ box, member, place: `${member}_ui`, values, texts })
