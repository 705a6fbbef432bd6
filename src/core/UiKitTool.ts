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

/** Small rules that many panels share. */
export class UiKitTool {
  /** Writes the value of an attribute. `src/common/` hands in the real function. */
  static formatAttrValue: (attribute: Attribute) => string = ({ value }) => String(value)

  /** Buttons of a row end in their number: `btn_tab3`. */
  static getClickIndex(event: UIEvent): number {
    return Number(event.sender.name.at(-1) ?? Number.NaN)
  }

  /** Fills the variables `name` and `value` of a label. */
  static setAttrShow(label: Label, attribute: Attribute, short = false) {
    const row = GData.aaa.sBasicAttributeDataPool.getLine(String(attribute.id))!
    label.setVar('name', short ? row.short_name : `${row.attributename}:`)
    label.setVar('value', UiKitTool.formatAttrValue(attribute))
    label.flushVars()
  }

  static setRedPoint(component: Component, visible: boolean, childName = 'img_red') {
    component.getChild(childName)!.visible = visible
  }

  /** Keeps a component that fills the screen clear of notches and system bars. */
  static setSafeArea(component: Component) {
    const { style } = component.element
    style.inset = 'var(--safe-top) 0 var(--safe-bottom)'
    style.height = 'auto'
  }

  /** How far top bars move down, in design pixels. */
  static get safeAreaY(): number {
    return Math.ceil((safeArea.top + safeArea.bottom) / 2)
  }

  /** Gives the handler the address of a picture that came as text, once it can be shown. */
  static getSpriteFrameByBase64(data: string, handler: Handler) {
    const url = data.includes('data:image') ? data : `data:image/png;base64,${data}`
    GLog.logD(`需要转换的base64:${url}`)
    const image = new Image()
    image.onload = () => handler.runWith(url)
    image.src = url
  }

  /** Fills a template such as a notice. Values are plain text, so that the result can be shown as marked-up text. */
  static setVar(template: string, names: string[], values: (string | number)[]): string {
    const filled = Object.fromEntries(names.map((name, at) => [name, values[at] ?? '']))
    return fillTemplate(template, filled, escapeMarkup)
  }

  /** The text with the defaults of its variables. */
  static parseTemplate(text: string): string {
    return fillTemplate(text, {})
  }
}
