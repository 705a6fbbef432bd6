/*
 * Takes a legion name and sends it, to found a legion or to rename the player's own. The mode
 * given on opening is kept as the page of `c1`, from which both the price and the kind of request
 * follow. `send` checks what the client can know and leaves the panel open; the server's result
 * then closes it or explains the refusal.
 */
import { JunTuanCreatePanelUI } from '#gen/ui/JunTuan'
import { noticeText } from '../../common/notice'
import { GData } from '../../core/GData'
import { GFun } from '../../core/GFun'
import { GLanguage } from '../../core/GLanguage'
import { PanelBase } from '../../core/PanelBase'
import { configItem, configNumber, notices } from '../../tables'
import { JunTuanProxy } from './JunTuanProxy'
import { JunTuanPos } from './MyJunTuanDataPool'

/** `Notice` rows that explain why a name was refused, indexed by the server's result. */
const refusals = [undefined, 162, 163, 164, 165, 166] as const

/** Founds a legion. With `mode` 1, renames the player's own. */
export class JunTuanCreatePanel extends PanelBase<JunTuanCreatePanelUI> {
  static view = JunTuanCreatePanelUI

  override addListeners() {
    const { btn_close, btn_cancle, btn_create, input_juntuan } = this.baseui
    for (const button of [btn_close, btn_cancle]) this.onTap(button, this.removeSelf)
    this.onTap(btn_create, this.send)
    this.listen(input_juntuan, 'submit', this.send)
    // Both answers carry the same result codes, so one handler serves them.
    this.onEvent('EVENT_JUNTUAN_CREATE', (_, { result }) => this.onResult(result))
    this.onEvent('EVENT_JUNTUAN_RENAME', (_, { result }) => this.onResult(result))
    // Closes when the dialog has lost its purpose: a legion has admitted the player, or he is no longer the owner.
    this.onEvent('EVENT_JUNTUAN_MYINFO', () => {
      const { isJoinJunTuan, myPosition } = GData.myJunTuanDataPool
      if (this.isRenaming ? myPosition !== JunTuanPos.OWNER : isJoinJunTuan) this.removeSelf()
    })
  }

  override beforeAdd(mode: number) {
    this.baseui.input_juntuan.text = ''
    // The page must be set before the cost is read, because `cost` depends on it.
    this.baseui.c1.page = mode
    this.baseui.nd_cost.setInfoItem(this.cost)
  }

  private get isRenaming() {
    return this.baseui.c1.page === 1
  }

  private get cost() {
    return configItem(this.isRenaming ? 'legionRenaming' : 'legionFounding')
  }

  /**
   * The first failed check decides the message, and nothing is sent.
   */
  private send() {
    const name = this.baseui.input_juntuan.text
    const user = GData.myUserInfoPool
    if (!user.canCreateGang()) {
      // Rounded down to whole units: a limit of 68 with 10 points per unit would show 6.
      const value = Math.floor(user.gangLimit! / configNumber('paidPoint'))
      GFun.showMessage(noticeText(notices.foundAfterPaying, { value }))
    } else if (!GData.myBagInfoPool.checkItemEnough(this.cost)) GFun.showMessageNotice(notices.notEnough)
    else if (GLanguage.isMaskWords(name)) GFun.showMessageNotice(notices.improperName)
    else {
      const wish = this.isRenaming ? JunTuanProxy.reqLegionRename(name) : JunTuanProxy.reqLegionCreate(name)
      // When the request isn't taken, the player is told that one is already on its way.
      if (!wish.isTaken) GFun.tellOnItsWay()
    }
  }

  private onResult(result: number) {
    // Result 1 gives notice 162 and result 5 gives 166. Only 0 closes the panel; a result beyond
    // the table, such as 6, changes nothing.
    const refusal = refusals[result]
    if (refusal) GFun.showMessageNotice(refusal)
    else if (!result) this.removeSelf()
  }
}
