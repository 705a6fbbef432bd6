import { WingLevelAttrCompUI } from '#gen/ui/Wing'
import type { MyAttrData } from '../../tables'
import { showChange } from './wingTexts'

/** An attribute at this level and at the next. */
export class WingLevelAttrComp extends WingLevelAttrCompUI {
  setInfo(now: MyAttrData, next?: MyAttrData) {
    const { lbl_attrname, lbl_attrcur, lbl_attrnext } = this
    showChange({ lbl_name: lbl_attrname, lbl_cur: lbl_attrcur, lbl_next: lbl_attrnext }, now, next)
  }
}
