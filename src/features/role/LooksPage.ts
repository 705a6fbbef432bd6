import './looks.css'
import { GServer } from '../../core/GServer'
import { GTime } from '../../core/GTime'
import { GView } from '../../core/GView'
import type { PanelBase } from '../../core/PanelBase'
import { TimeTool } from '../../core/TimeTool'
import type { Button, Component, Controller, Label, List } from '../../engine/ui'
import { isValid, type Look, type LookRow, seeLook } from './looks'
import type { RoleDetailAttrComp } from './RoleDetailAttrComp'

const timer = 'ROLE_LOOK_TIME'

interface Cell<Entry> extends Component {
  look: Entry
  setInfo(look: Entry, isSelected: boolean): void
}

interface Parts<Entry> {
  list: List<Cell<Entry>>
  /** How many the player has, and how many there are. */
  count: Label
  status: Label
  /** Pages: he has it, wears it, does not have it. */
  state: Controller
  time: Label
  hasTime: Controller
  attributes: List<RoleDetailAttrComp>
  use: Button
  sum: Button

  /** What they are, over the sum of what they give. */
  kind: string
  /** In the order of the list. */
  looks(): readonly Entry[]
  show(look: Entry): void
  wear(look: Entry): void
}

/** What the pages of titles, fashions and frames have in common: all of them, and the chosen one in detail. */
export class LooksPage<Cfg extends LookRow> {
  private selected = 0

  constructor(private readonly parts: Parts<Look<Cfg>>) {}

  static stopTimer() {
    GTime.removeTimerEvent(timer)
  }

  addListeners(panel: PanelBase) {
    const { list, use, sum, kind, looks, wear } = this.parts
    panel.onItem(list, ({ data: { look } }) => this.choose(look))
    panel.onTap(use, () => wear(this.look))
    panel.onTap(sum, () => GView.showUI('RoleTitleAttrPanel', { param: { kind, looks: looks() } }))
  }

  /** Begins with the one that the player wears. */
  setInfo() {
    const looks = this.parts.looks()
    this.selected = (looks.find(({ cur }) => cur) ?? looks[0]!).cfg.id
    this.refresh()
    this.parts.list.scrollTo(looks.findIndex(({ cfg }) => cfg.id === this.selected))
  }

  refresh() {
    const { list, count, looks } = this.parts
    const all = looks().filter(({ cfg }) => cfg.id)
    const owned = all.filter(({ msg }) => msg)
    count.setVar('value', owned.length).setVar('limit', all.length).flushVars()
    list.show(looks(), (cell, look) => cell.setInfo(look, look.cfg.id === this.selected))
    this.showSelected()
  }

  private get look() {
    return this.parts.looks().find(({ cfg }) => cfg.id === this.selected)!
  }

  private choose(look: Look<Cfg>) {
    this.selected = look.cfg.id
    if (look.cur || isValid(look)) seeLook(look.cfg.id)
    this.refresh()
  }

  private showSelected() {
    const { state, status, attributes, show } = this.parts
    const { look } = this
    show(look)
    state.page = look.cur ? 1 : isValid(look) ? 0 : 2
    status.text = look.cur ? '使用中' : '未获得'
    attributes.show(look.cfg.attr, (row, attribute) => row.setBonus(attribute))
    GTime.addTimerEvent(timer, GTime.SECOND, this, this.showTime)
    this.showTime()
  }

  private showTime() {
    const { time, hasTime } = this.parts
    const left = GServer.getCountDown(this.look.msg?.expire_time ?? -1)
    time.setVar('time', TimeTool.formatTime7(left)).flushVars()
    if (left > 0) {
      hasTime.page = 1
      return
    }
    GTime.removeTimerEvent(timer)
    const hasEnded = hasTime.page === 1
    hasTime.page = 0
    if (hasEnded) this.refresh()
  }
}
