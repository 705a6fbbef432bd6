import './looks.css'
import { CommonFunction } from '../../common/CommonFunction'
import { GData } from '../../core/GData'
import { GServer } from '../../core/GServer'
import { GTime } from '../../core/GTime'
import { GView } from '../../core/GView'
import type { PanelBase } from '../../core/PanelBase'
import { TimeTool } from '../../core/TimeTool'
import type { Button, Component, Controller, Label, List } from '../../engine/ui'
import { fillTemplate } from '../../engine/ui/template'
import { isNew, isValid, type Look, type LookRow, seeLooks } from './looks'
import type { RoleDetailAttrComp } from './RoleDetailAttrComp'

const timer = 'ROLE_LOOK_TIME'

interface Cell<Entry> extends Component {
  look: Entry
  setInfo(look: Entry, isSelected: boolean): void
}

/** The elements that the templates of these pages have in common. */
interface View<Entry> {
  ls_look: List<Cell<Entry>>
  /** Number of looks that the player has, and the total. */
  lbl_count: Label
  lbl_name: Label
  lbl_desc: Label
  lbl_status: Label
  lbl_time: Label
  ls_attr1: List<RoleDetailAttrComp>
  btn_use: Button
  btn_detail: Button
  /** Pages: 0 the player has the look, 1 he wears it, 2 he doesn't have it. */
  c1: Controller
  /** Page 1 if the look expires some day. */
  c2: Controller
}

interface Kind<Cfg extends LookRow> {
  /** Name of this kind of look, for the title above the total attributes. */
  title: string
  /** In the order of the list. */
  looks(): readonly Look<Cfg>[]
  texts(cfg: Cfg): [name: string, description: string]
  draw(look: Look<Cfg>): void
  wear(id: number): void
}

/**
 * The common behaviour of the pages for titles, fashions and frames: a list of all looks, with details of the selected
 * one.
 */
export class LooksPage<Cfg extends LookRow> {
  private selected = 0

  constructor(
    private readonly view: View<Look<Cfg>>,
    private readonly kind: Kind<Cfg>,
  ) {}

  static stopTimer() {
    GTime.removeTimerEvent(timer)
  }

  addListeners(panel: PanelBase) {
    const { ls_look, btn_use, btn_detail } = this.view
    panel.onItem(ls_look, ({ data: { look } }) => this.choose(look))
    panel.onTap(btn_use, () => this.kind.wear(this.selected))
    panel.onTap(btn_detail, () => {
      const param = { title: this.kind.title, looks: this.kind.looks() }
      GView.showUI('RoleTitleAttrPanel', { param })
    })
  }

  /** Selects the look that the player wears, and scrolls to the first new one. */
  setInfo() {
    const looks = this.kind.looks()
    this.selected = (looks.find(({ cur }) => cur) ?? looks[0]!).cfg.id
    this.refresh()
    const fresh = looks.findIndex(isNew)
    this.view.ls_look.scrollTo(fresh >= 0 ? fresh : looks.findIndex(({ cfg }) => cfg.id === this.selected))
  }

  refresh() {
    const { ls_look, lbl_count } = this.view
    const looks = this.kind.looks()
    const all = looks.filter(({ cfg }) => cfg.id)
    const owned = all.filter(({ msg }) => msg)
    lbl_count.setVar('value', owned.length).setVar('limit', all.length).flushVars()
    ls_look.show(looks, (cell, look) => cell.setInfo(look, look.cfg.id === this.selected))
    this.showSelected()
  }

  /** Marks all looks of the page as seen. */
  leave() {
    seeLooks(...this.kind.looks().flatMap(look => (isNew(look) ? look.cfg.id : [])))
  }

  private get look() {
    return this.kind.looks().find(({ cfg }) => cfg.id === this.selected)!
  }

  private choose(look: Look<Cfg>) {
    this.selected = look.cfg.id
    if (look.cur || isValid(look)) seeLooks(look.cfg.id)
    this.refresh()
  }

  private showSelected() {
    const { c1, lbl_name, lbl_desc, lbl_status, ls_attr1 } = this.view
    const { look } = this
    const [name, description] = this.kind.texts(look.cfg)
    lbl_name.text = name
    lbl_name.color = CommonFunction.getQualityColor(look.cfg.quality)
    lbl_desc.text = description
    c1.page = look.cur ? 1 : isValid(look) ? 0 : 2
    lbl_status.text = look.cur ? '使用中' : waysTo(look.cfg)
    ls_attr1.show(look.cfg.attr, (row, attribute) => row.setBonus(attribute))
    this.kind.draw(look)
    GTime.addTimerEvent(timer, GTime.SECOND, this, this.showTime)
    this.showTime()
  }

  private showTime() {
    const { lbl_time, c2 } = this.view
    const left = GServer.getCountDown(this.look.msg?.expire_time ?? -1)
    lbl_time.setVar('time', TimeTool.formatTime7(left)).flushVars()
    if (left > 0) {
      c2.page = 1
      return
    }
    GTime.removeTimerEvent(timer)
    const hasEnded = c2.page === 1
    c2.page = 0
    if (hasEnded) this.refresh()
  }
}

function waysTo({ getway }: LookRow) {
  const ways = getway.map(id => GData.aaa.sGetwayDataPool.getLine(id)?.name).filter(Boolean)
  return ways.length ? fillTemplate('未获得，来自{ways}', { ways: ways.join('、') }) : '未获得'
}
