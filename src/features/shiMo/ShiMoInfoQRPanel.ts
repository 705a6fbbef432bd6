/*
 * Shows a servitor's card and lets the player create its QR code, then save the card as a picture.
 * The pool's list of shares decides which state is drawn: `redraw` resets the card and calls
 * `showCode` if the list has an entry for this servitor. Creating a code only sends a request; the
 * card changes when an event announces the new share.
 */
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
import { notices } from '../../tables'
import { ShiMoProxy } from './ShiMoProxy'
import { codeAddress, readCode } from './shareCode'

/** The last day on which the code is valid. */
const lastDay = (code: string) => TimeTool.getDate(Number(readCode(code).deadline) - 1)

/** A card with a QR code, by which a friend can borrow the servitor. */
export class ShiMoInfoQRPanel extends PanelBase<ShiMoInfoQRPanelUI> {
  static view = ShiMoInfoQRPanelUI
  private servitor!: Servitor
  /** Text of the QR code; empty until the player has created it. */
  private code = ''

  override addListeners() {
    this.onTap(this.baseui.btn_close, this.removeSelf)
    // One button serves both steps: it asks to create the code while `code` is empty, and saves
    // the picture afterwards.
    this.onTap(this.baseui.btn_creat, () => (this.code ? this.savePicture() : this.askToShare()))
    this.onEvent('EVENT_SHIMO_SHARE_QR', this.redraw)
    this.onEvent('EVENT_SHIMO_SHARES', this.redraw)
    // This event refreshes only the servitor's data, so the QR code isn't drawn anew.
    this.onEvent('EVENT_SHIMO_UPDATE', this.showServitor)
  }

  override beforeAdd(servitor: Servitor) {
    this.servitor = servitor
    this.redraw()
  }

  /** Reloads the servitor, as friends may borrow it while this panel is open. */
  private showServitor() {
    const { nd_title, nd_desc, nd_tianfu } = this.baseui
    // Keeps the last known state if the servitor is no longer in the pool.
    this.servitor = GData.myShiMoDataPool.getShiMoInofByPId(this.servitor.pid) ?? this.servitor
    nd_title.setInfo(this.servitor)
    nd_desc.setInfo(this.servitor)
    nd_tianfu.setInfo(this.servitor)
  }

  private redraw() {
    const { btn_creat, lbl_deadline, img_QR, img_QR1 } = this.baseui
    this.showServitor()
    // Returns to the state without a code first, so nothing remains from another servitor or from
    // a share that has ended.
    this.code = ''
    img_QR1.url = ''
    btn_creat.title = '生 成'
    lbl_deadline.visible = false
    img_QR.visible = true
    const share = GData.myShiMoDataPool.shareQRInitList.find(
      ({ servitor_id }) => servitor_id === this.servitor.pid,
    )
    if (share) this.showCode(share.params)
  }

  override onRemoved() {
    this.baseui.img_QR1.url = ''
  }

  private askToShare() {
    const pool = GData.myShiMoDataPool
    // Any entry blocks a new share, whichever servitor it belongs to. The message names that
    // servitor, or leaves the name empty if the pool doesn't have it.
    const [lent] = pool.shareQRInitList
    if (lent) {
      const servitor = pool.getShiMoInofByPId(lent.servitor_id)
      const value1 = servitor ? pool.getShownName(servitor) : ''
      return GFun.showMessage(noticeText(notices.oneShareAtATime, { value1, value2: lastDay(lent.params) }))
    }
    GFun.ask(
      noticeText(notices.shareQuestion),
      () => ShiMoProxy.reqServitorShare(this.servitor.pid),
      ComfirmType.SHIMOQR,
    )
  }

  private showCode(code: string) {
    const { btn_creat, lbl_deadline, img_QR } = this.baseui
    this.code = code
    img_QR.visible = false
    btn_creat.title = '分 享'
    lbl_deadline.visible = true
    lbl_deadline.setVar('value', lastDay(code)).flushVars()
    // Drawing is asynchronous, so the deadline and the new button title appear before the picture.
    // A failure shows a message and leaves them in place.
    this.drawCode(code).catch(() => GFun.showMessageNotice(notices.noCodeMade))
  }

  private async drawCode(code: string) {
    // Meanwhile `redraw` may have changed `code`, or `onRemoved` may have cleared the picture,
    // hence the comparison before the result is used.
    const url = await SimpleTool.createQRCode(codeAddress(code))
    // By now the panel may show another card, or be closed.
    if (this.layer && this.code === code) this.baseui.img_QR1.url = url
  }

  private savePicture() {
    if (!GPlatform.isPhone()) return void GFun.showMessageNotice(notices.saveCardByHand)
    const onCaptured = Handler.create(null, (fileName?: string) => {
      GLog.logD('截屏完成')
      // Sent whether or not the capture succeeded, so listeners can't take it as a sign of
      // success. Only a file name leads to saving.
      GEvent.dispatch('EVENT_SHIMO_PICTURE_RESULT')
      if (fileName) GPlatform.callNative('saveImageToPhotosAlbum', { fileName })
      else GFun.showMessageNotice(notices.cardNotSaved)
    })
    // Captures the full screen from its corner, with the size rounded down to whole pixels.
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
