import type { Servitor } from '#gen/proto'
import { ShiMoInfoQRPanelUI } from '#gen/ui/ShiMo'
import { noticeText } from '../../common/notice'
import { GData } from '../../core/GData'
import { GEvent } from '../../core/GEvent'
import { ComfirmType, GFun } from '../../core/GFun'
import { GLog } from '../../core/GLog'
import { GStage } from '../../core/GStage'
import { Handler } from '../../core/Handler'
import { PanelBase } from '../../core/PanelBase'
import { SimpleTool } from '../../core/SimpleTool'
import { TimeTool } from '../../core/TimeTool'
import { GPlatform } from '../../platform/GPlatform'
import { ShiMoProxy } from './ShiMoProxy'
import { codeAddress, readCode } from './shareCode'

/** Rows of Notice. */
const [oneAtATime, sure, noCode, byHand, notSaved] = [196, 199, 200, 2102, 2103] as const

/** The card by which a friend borrows a servitor. */
export class ShiMoInfoQRPanel extends PanelBase<ShiMoInfoQRPanelUI> {
  static view = ShiMoInfoQRPanelUI
  private servitor!: Servitor
  /** What the card says to a camera; nothing until it is made. */
  private code = ''

  override addListeners() {
    this.onTap(this.baseui.btn_close, this.removeSelf)
    this.onTap(this.baseui.btn_creat, () => (this.code ? this.savePicture() : this.askToShare()))
    this.onEvent('EVENT_SHIMO_SHARE_QR', (_, code) => this.showCode(code))
  }

  override beforeAdd(servitor: Servitor) {
    const { nd_title, nd_desc, nd_tianfu, btn_creat, lbl_deadline, img_QR } = this.baseui
    this.servitor = servitor
    this.code = ''
    nd_title.setInfo(servitor)
    nd_desc.setInfo(servitor)
    nd_tianfu.setInfo(servitor)
    btn_creat.title = '生 成'
    lbl_deadline.visible = false
    img_QR.visible = true
    const share = GData.myShiMoDataPool.shareQRInitList.find(
      ({ servitor_id }) => servitor_id === servitor.pid,
    )
    if (share) this.showCode(share.params)
  }

  override onRemoved() {
    this.baseui.img_QR1.url = ''
  }

  private askToShare() {
    if (GData.myShiMoDataPool.shareQRInitList.length) return void GFun.showMessageNotice(oneAtATime)
    GFun.ask(noticeText(sure), () => ShiMoProxy.reqServitorShare(this.servitor.pid), ComfirmType.SHIMOQR)
  }

  private showCode(code: string) {
    const { btn_creat, lbl_deadline, img_QR } = this.baseui
    const { deadline } = readCode(code)
    this.code = code
    img_QR.visible = false
    btn_creat.title = '分 享'
    lbl_deadline.visible = true
    lbl_deadline.setVar('value', TimeTool.getDate(Number(deadline) - 1)).flushVars()
    this.drawCode(code).catch(() => GFun.showMessageNotice(noCode))
  }

  private async drawCode(code: string) {
    const url = await SimpleTool.createQRCode(codeAddress(code))
    // Meanwhile another card may be on the screen, or none.
    if (this.layer && this.code === code) this.baseui.img_QR1.url = url
  }

  private savePicture() {
    if (!GPlatform.isPhone()) return void GFun.showMessageNotice(byHand)
    const onCaptured = Handler.create(null, (fileName?: string) => {
      GLog.logD('截屏完成')
      GEvent.dispatch('EVENT_SHIMO_PICTURE_RESULT')
      if (fileName) GPlatform.callNative('saveImageToPhotosAlbum', { fileName })
      else GFun.showMessageNotice(notSaved)
    })
    SimpleTool.captureScreenshot(
      'test.png',
      onCaptured,
      0,
      0,
      Math.floor(GStage.fullScreenWidth),
      Math.floor(GStage.fullScreenHeight),
    )
  }
}
