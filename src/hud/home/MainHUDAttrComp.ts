/*
 * Fills a row of attribute items from the player's data and opens it into the full list on a tap.
 * A position in `shown` is at once the number in the child's name, the index in `items` and the
 * attribute that is read. The home panel's attribute event fills the items again and then animates
 * the main ones, while `setInfo` alone only fills them.
 */
import { MainHUDAttrCompUI } from '#gen/ui/MainHUD'
import { GData } from '../../core/GData'
import { GModule } from '../../core/GModule'
import { GView } from '../../core/GView'
import { Handler } from '../../core/Handler'
import type { PanelBase } from '../../core/PanelBase'
import { UnitAttrType } from '../../tables'
import type { MainHUDAttrItemComp } from './MainHUDAttrItemComp'

/** The order of the items `lbl_attr0` to `lbl_attr11`. */
const shown = [
  UnitAttrType.HP,
  UnitAttrType.ATK,
  UnitAttrType.DEF,
  UnitAttrType.SPEED,
  UnitAttrType.XIXUE,
  UnitAttrType.MISS,
  UnitAttrType.CRIT,
  UnitAttrType.LIANJI,
  UnitAttrType.FANJI,
  UnitAttrType.JIYUN,
  UnitAttrType.ZHENYA,
  UnitAttrType.DIYU,
]
/** The first four attributes show their changes. */
const mainAttributes = 4

/** The hero's attributes: the main ones in a line, all of them after a tap. */
export class MainHUDAttrComp extends MainHUDAttrCompUI {
  private items: MainHUDAttrItemComp[] = []

  override onCreate() {
    this.items = shown.map((_, index) => this.getChild(`lbl_attr${index}`) as MainHUDAttrItemComp)
    this.btn_open.on('tap', this.open, this)
    this.btn_close.on('tap', () => GView.simulateAlphaMaskClick())
    this.btn_more.on('tap', () => GModule.openPanel('Role', 'RoleDetailPanel'))
  }

  addListeners(home: PanelBase) {
    home.onEvent('EVENT_MAINHUD_ROLEATTR_UPDATE', () => this.onUpdate())
  }

  setInfo() {
    for (const [index, item] of this.items.entries())
      item.setInfo(GData.myUserInfoPool.getAttr(shown[index]!))
  }

  /**
   * The values must be set first, because each item decides there whether it rose or fell. They
   * are set even while nothing is drawn; only the animation is skipped.
   */
  private onUpdate() {
    this.setInfo()
    if (this.isDrawn) for (const item of this.items.slice(0, mainAttributes)) item.playChangeAnim()
  }

  private open() {
    this.c1.page = 1
    GView.setCompDownMask(
      this,
      Handler.create(this, () => {
        this.c1.page = 0
      }),
    )
  }
}
