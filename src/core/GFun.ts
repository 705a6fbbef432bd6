import { notices } from '../tables'
import { GData } from './GData'
import { GEvent } from './GEvent'
import { GLog } from './GLog'
import { GMessage } from './GMessage'
import { GModule } from './GModule'
import { GStage } from './GStage'
import { GView, OpenPanelTweenType, type ParamOf } from './GView'
import { Handler } from './Handler'
import type { PanelBase } from './PanelBase'

export enum CommonTipType {
  DISCONNECT = 1,
  NETSLOW,
  COMMON,
}

/** Reasons for a disconnect: the codes of a kick. */
export enum DisconnectReaseon {
  NORMAL,
  SQUEEZE,
  FORBID,
  LOGOUT,
}

/** Questions that the player may choose to skip. */
export enum ComfirmType {
  NONE,
  SHIMOFANGZHU,
  ZHUANGBEICHUSHOU,
  JINGLINGFANGSHENG,
  TREASUREORDERREFRESH,
  TREASURESELL,
  SHIMOQR,
  FYYWNEXTLEVEL,
  GEM_WARNING,
  ACTPASSLVUP,
  LEGENDARYJJC_BUYFIGHT,
  DJJ,
  DIGNEXTLAYER,
  TREASUREHANDIN,
  SHIMOREFRESH,
}

/** Parameters of the common dialog, in order. */
export type CommonTipParam = [
  type: CommonTipType,
  onConfirm?: Handler,
  onCancel?: Handler,
  textOrReason?: string | DisconnectReaseon,
  confirmText?: string,
  cancelText?: string,
  confirmType?: ComfirmType,
]

/** Standard feedback: dialogs, toasts, running lines, and the return to the login screen. */
export class GFun extends GMessage {
  /** Ends the session. Set by the connection. */
  static clearNet?: () => void
  /** The current dialog leads to the login screen, so no other question may replace it. */
  private static isFarewell = false
  /** Questions queued while the screens are rebuilt. */
  private static held?: CommonTipParam[]

  // --- questions: they return the dialog, if one has opened

  /** Asks for confirmation: `GFun.ask(noticeText(notices.banishQuestion), () => …, ComfirmType.SHIMOFANGZHU)`. */
  static ask(text: string, onConfirm: () => unknown, type = ComfirmType.NONE) {
    return GFun.showTip2(Handler.create(null, onConfirm), undefined, text, undefined, undefined, type)
  }

  static showTip1(
    onConfirm?: Handler,
    text?: string,
    confirmText?: string,
    type = ComfirmType.NONE,
  ): PanelBase | undefined {
    return GFun.open([CommonTipType.COMMON, onConfirm, undefined, text, confirmText, undefined, type])
  }

  static showTip2(
    onConfirm?: Handler,
    onCancel?: Handler,
    text?: string,
    confirmText = '确 定',
    cancelText: string | null = '取 消',
    type = ComfirmType.NONE,
  ): PanelBase | undefined {
    const cancel = cancelText ?? undefined
    return GFun.open([CommonTipType.COMMON, onConfirm, onCancel, text, confirmText, cancel, type])
  }

  private static open(param: CommonTipParam): PanelBase | undefined {
    const [, onConfirm, onCancel, , , , type = ComfirmType.NONE] = param
    if (type !== ComfirmType.NONE && GData.mySettingInfoPool?.confirmList[type]) {
      // The tap that would ask the question also answers it. Further taps in the row may be about something else.
      if (!GView.isMeant) return
      onConfirm?.run()
      GView.endTurn()
      return
    }
    if (GFun.held) {
      GFun.held.push(param)
      return
    }
    if (GFun.isFarewell && GFun.isAsking()) return
    GFun.isFarewell = onCancel?.method === GFun.forceReLoad
    return GView.showUI('CommonTip', {
      con: GStage.getLayer('topmax'),
      tweenType: OpenPanelTweenType.BOTTLE,
      param,
    })
  }

  /** Queues questions while all screens are rebuilt. */
  static holdQuestions() {
    GFun.held ??= []
  }

  static askHeld() {
    const held = GFun.held ?? []
    GFun.held = undefined
    for (const param of held) GFun.open(param)
  }

  private static isAsking() {
    return !!GView.getUI('CommonTip', false)?.layer
  }

  // --- the end of the session

  /** Does nothing after a kick, which has shown its own dialog. */
  static showDisconnectTip() {
    const user = GData.myUserInfoPool
    const reason = user?.disconnectReason ?? DisconnectReaseon.NORMAL
    if (user) user.disconnectReason = DisconnectReaseon.NORMAL
    if (reason === DisconnectReaseon.NORMAL) GFun.sayFarewell(CommonTipType.DISCONNECT)
  }

  static showNetSlowTip() {
    if (!GFun.isAsking()) GFun.sayFarewell(CommonTipType.NETSLOW)
  }

  private static sayFarewell(type: CommonTipType) {
    const leave = (log: string) => Handler.create(GFun, GFun.forceReLoad, [log])
    GFun.open([type, leave('确认点击'), leave('取消'), DisconnectReaseon.NORMAL])
  }

  /** Returns to the login screen. */
  static forceReLoad(log?: string) {
    if (log) GLog.logD(log)
    GFun.clearNet?.()
    GModule.forgetCalls()
    GEvent.dispatch('EVENT_LOGIN_OUT')
    // A change of scene doesn't clear these two layers.
    GView.clear(GStage.getLayer('env'))
    GView.clear(GStage.getLayer('topmax'))
    GModule.call('Login')
  }

  /** Tells the player that the same request is still on its way, except after a stray tap. */
  static tellOnItsWay() {
    if (GView.isMeant) GFun.showMessageNotice(notices.stillOnItsWay)
  }

  // --- panels that every feature opens

  /** Shows where to get more of an item. `isUnasked` is for items that ran out without a tap. */
  static showGetWay(item?: ParamOf<'GetPathPanel'> | null, isUnasked = false) {
    if (item) GModule.openPanel('Common', 'GetPathPanel', { param: item, isUnasked })
  }

  static showShopBuy(goods?: ParamOf<'StoreDetailPanel'> | null) {
    if (goods) GModule.openPanel('Store', 'StoreDetailPanel', { param: goods })
  }
}
