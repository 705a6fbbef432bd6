import { safeArea } from '../engine/safeArea'
import type { Component, Label, UIEvent } from '../engine/ui'
import { escapeMarkup } from '../engine/ui/markup'
import { fillTemplate } from '../engine/ui/template'
import { GData } from './GData'
import { GLog } from './GLog'
import type { Handler } from './Handler'

interface Attribute {
  id: number
  value: number
}

/** Helpers that many panels share. */
export class UiKitTool {
  /** Formats the value of an attribute. Set by `src/common/`. */
  static formatAttrValue: (attribute: Attribute) => string = ({ value }) => String(value)

  /** The last digit of a button's name: `btn_tab3` is 3. */
  static getClickIndex(event: UIEvent): number {
    return Number(event.sender.name.at(-1) ?? Number.NaN)
  }

  /** Sets the variables `name` and `value` of a label. */
  static setAttrShow(label: Label, attribute: Attribute, short = false) {
    const row = GData.aaa.sBasicAttributeDataPool.getLine(String(attribute.id))!
    label.setVar('name', short ? row.short_name : `${row.attributename}:`)
    label.setVar('value', UiKitTool.formatAttrValue(attribute))
    label.flushVars()
  }

  static setRedPoint(component: Component, visible: boolean, childName = 'img_red') {
    component.getChild(childName)!.visible = visible
  }

  /** Keeps a full-screen component clear of notches and system bars. */
  static setSafeArea(component: Component) {
    const { style } = component.element
    style.inset = 'var(--safe-top) 0 var(--safe-bottom)'
    style.height = 'auto'
  }

  /** Offset of top bars, in design pixels. */
  static get safeAreaY(): number {
    return Math.ceil((safeArea.top + safeArea.bottom) / 2)
  }

  /** Passes the address of a base64 picture to the handler, once it can be shown. */
  static getSpriteFrameByBase64(data: string, handler: Handler) {
    const url = data.includes('data:image') ? data : `data:image/png;base64,${data}`
    GLog.logD(`需要转换的base64:${url}`)
    const image = new Image()
    image.onload = () => handler.runWith(url)
    image.src = url
  }

  /** Fills a template such as a notice. Values are escaped, so the result can be shown as markup. */
  static setVar(template: string, names: string[], values: (string | number)[]): string {
    const filled = Object.fromEntries(names.map((name, at) => [name, values[at] ?? '']))
    return fillTemplate(template, filled, escapeMarkup)
  }

  /** Fills a text with the defaults of its variables. */
  static parseTemplate(text: string): string {
    return fillTemplate(text, {})
  }
}
