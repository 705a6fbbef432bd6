import './question.css'
import { CommonTipUI } from '#gen/ui/Common'
import { GData } from '../../core/GData'
import { ComfirmType, type CommonTipParam, CommonTipType, DisconnectReaseon } from '../../core/GFun'
import { GView, OpenPanelTweenType } from '../../core/GView'
import type { Handler } from '../../core/Handler'
import { PanelBase } from '../../core/PanelBase'

const reasons: Record<DisconnectReaseon, string> = {
  [DisconnectReaseon.NORMAL]: '服务器断开连接',
  [DisconnectReaseon.SQUEEZE]: '当前账号已在其他客户端登录',
  [DisconnectReaseon.FORBID]: '当前账号异常,请联系客服',
  [DisconnectReaseon.LOGOUT]: '服务器断开连接',
}

/** A dialog with one or two answers. Each opening runs at most one callback, after the dialog has closed. */
export class CommonTip extends PanelBase<CommonTipUI> {
  static view = CommonTipUI
  /** Whether a dialog is open. */
  static isShow = false
  private onConfirm?: Handler
  private onCancel?: Handler
  private confirmType = ComfirmType.NONE
  /** Undefined until the player has chosen. A dialog that is closed by code has no answer. */
  private answer?: boolean

  override init() {
    this.setFullScreen()
  }

  override addListeners() {
    const { btn_close, btn_cancel, btn_confirm, btn_confirm1 } = this.baseui
    for (const button of [btn_close, btn_cancel]) this.onTap(button, () => this.close(false))
    for (const button of [btn_confirm, btn_confirm1])
      this.onTap(button, () => GView.isMeant && this.close(true))
  }

  override beforeAdd(param: CommonTipParam) {
    const [type, onConfirm, onCancel, content, confirmText, cancelText, confirmType] = param
    const { lbl_desc, btn_confirm, btn_confirm1, btn_cancel, btn_check, c_status, c1 } = this.baseui
    CommonTip.isShow = true
    this.release()
    this.onConfirm = onConfirm
    this.onCancel = onCancel
    this.confirmType = confirmType ?? ComfirmType.NONE

    lbl_desc.markup = textOf(type, content)
    btn_confirm.title = btn_confirm1.title = confirmText || '确 定'
    btn_cancel.title = cancelText || '取 消'
    btn_check.selected = false
    c_status.page = (this.confirmType === ComfirmType.NONE ? 0 : 2) + (cancelText === undefined ? 0 : 1)
    c1.page = 0
  }

  /** Remaining purchases, such as "3/5". */
  setCount(text: string) {
    this.baseui.c1.page = 1
    this.baseui.lbl_count.setVar('value', text).flushVars()
  }

  private close(answer: boolean) {
    const { confirmType } = this
    if (answer && confirmType !== ComfirmType.NONE)
      GData.mySettingInfoPool.confirmList[confirmType] = this.baseui.btn_check.selected
    this.answer = answer
    GView.closeUI(this.name, OpenPanelTweenType.BOTTLE)
  }

  override onClose() {
    const { answer, onConfirm, onCancel } = this
    const chosen = answer === undefined ? undefined : answer ? onConfirm : onCancel
    // Reset the state first: listeners and callbacks may open the next dialog.
    this.release(chosen)
    CommonTip.isShow = false
    super.onClose()
    chosen?.run()
  }

  /** Recycles the callbacks without running them, except the one to keep. */
  private release(keep?: Handler) {
    for (const callback of [this.onConfirm, this.onCancel]) if (callback !== keep) callback?.recover()
    this.onConfirm = this.onCancel = this.answer = undefined
  }
}

function textOf(type: CommonTipType, content: CommonTipParam[3]): string {
  if (type === CommonTipType.DISCONNECT) return reasons[content as DisconnectReaseon]
  return type === CommonTipType.COMMON ? String(content ?? '') : ''
}
