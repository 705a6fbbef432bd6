import type { RespGmCmd } from '#gen/proto'
import { DebugPanelUI } from '#gen/ui/Common'
import { GData } from '../../core/GData'
import { GModule } from '../../core/GModule'
import { PanelBase } from '../../core/PanelBase'
import { CommonProxy } from '../../net/CommonProxy'
import { GPlatform } from '../../platform/GPlatform'
import { UnitAttrType } from '../../tables'
import { debugActions } from './debugActions'

/** Stores the commands that the server has accepted, for all accounts on the device. */
const historyKey = 'LOCALDATA_KEY'
const longestHistory = 10
/** Stores whether the player skips the animation of the summoning circle. */
const summonKey = 'LOCALDATR_MOFAZHENANIM'

const attributes = Array.from({ length: UnitAttrType.MAX - 1 }, (_, index) => index + 1)

const Answer = { done: 1, help: 3 } as const

/** Sends commands to the server, and tests the client. Only servers started for development accept commands. */
export class DebugPanel extends PanelBase<DebugPanelUI> {
  static view = DebugPanelUI
  private readonly history: string[] = JSON.parse(GData.getLocalData(historyKey, '[]', false))

  override initView() {
    // The key that opens and closes the console must not end up in the text.
    this.baseui.input_gm.element.addEventListener('keydown', event => {
      if ((event as KeyboardEvent).key === '`') event.preventDefault()
    })
  }

  override addListeners() {
    const ui = this.baseui
    this.onTap(ui.btn_close, this.removeSelf)
    this.onChange(ui.check_bg, this.showBackground)
    this.onTap(ui.btn_send, this.send)
    this.listen(ui.input_gm, 'submit', this.send)
    for (const choice of ['change', 'reselect'] as const) this.listen(ui.combox_gm, choice, this.repeat)
    this.onEvent('EVENT_GM_CMD', this.onAnswer)
    for (const [name, act] of Object.entries(debugActions))
      this.onTap(ui[name as keyof typeof debugActions], act)
    this.onTap(ui.btn_test10, this.showGuide)
    this.onTap(ui.btn_test11, () => GModule.dispose(ui.input_module.text))
    this.onTap(ui.btn_test12, () => GModule.call(ui.input_module.text))
    this.onTap(ui.btn_facebook, this.showForestBox)
  }

  /** The key that opens the console also closes it. */
  override checkNeedOpen() {
    if (this.layer) this.removeSelf()
    return GPlatform.isdebuguser && !this.layer
  }

  override beforeAdd() {
    this.baseui.checkbox_anim.selected = !!JSON.parse(GData.getLocalData(summonKey, '{}')).isNotAnim
    this.showBackground()
    this.showHistory()
    this.baseui.ls_attr.show(attributes, (row, id) => row.setInfo(id))
  }

  override beforeRemove() {
    const isNotAnim = this.baseui.checkbox_anim.selected
    GData.setLocalData(summonKey, JSON.stringify({ isNotAnim }))
  }

  private showBackground() {
    this.baseui.img_bg.alpha = this.baseui.check_bg.selected ? 0 : 1
  }

  private showHistory() {
    this.baseui.combox_gm.items = this.history
    this.baseui.combox_gm.index = this.history.length - 1
  }

  private repeat() {
    this.baseui.input_gm.text = this.history[this.baseui.combox_gm.index]!
  }

  private send() {
    CommonProxy.reqGmCmd(this.baseui.input_gm.text)
  }

  private onAnswer(_: string, { code, content }: RespGmCmd) {
    if (code === Answer.help) GModule.openPanel('Common', 'DebugHelpPanel', { param: content })
    // Commands of buttons leave the field empty, and don't belong in the history.
    const command = this.baseui.input_gm.text
    if (code !== Answer.done || !command) return
    this.history.push(command)
    this.history.splice(0, this.history.length - longestHistory)
    GData.setLocalData(historyKey, JSON.stringify(this.history), false)
    this.baseui.input_gm.text = ''
    this.showHistory()
  }

  private showGuide() {
    GModule.call('Guide', 'showGuide', Number(this.baseui.input_guide.text))
    this.removeSelf()
  }

  private showForestBox() {
    GModule.openPanel('ActForestBox', 'ActForestBoxPanel')
    this.removeSelf()
  }
}
