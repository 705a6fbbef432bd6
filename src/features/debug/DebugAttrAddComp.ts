/*
 * Each row keeps the id given to `setInfo`, and a tap sends it with the typed amount: id 3 and
 * "50" give `attr 3 50`.
 */
import { DebugAttrAddCompUI } from '#gen/ui/Common'
import { GData } from '../../core/GData'
import { CommonProxy } from '../../net/CommonProxy'

/** Adds points to one attribute. */
export class DebugAttrAddComp extends DebugAttrAddCompUI {
  declare data: number

  override onCreate() {
    this.btn_add.on('tap', () => CommonProxy.reqGmCmd(`attr ${this.data} ${this.input_num.text}`))
  }

  setInfo(id: number) {
    this.data = id
    this.lbl_name.text = GData.aaa.sBasicAttributeDataPool.getLine(id)?.attributename ?? ''
  }
}
