/*
 * Lists the players who can be sniped, with the player's own score, his remaining tries and two
 * countdowns. The drawing methods read the shared dragon pool, while requests go out through
 * `MoLongProxy` and come back as events that trigger a redraw. Countdowns are also redrawn each
 * second, as no event marks their end. Buying another try goes through a dialog.
 */
import type { RespErr } from '#gen/proto'
import { MoLongJuJiDetailPanelUI } from '#gen/ui/MoLong'
import type { CommonTip } from '../../common/dialogs/CommonTip'
import { noticeText } from '../../common/notice'
import { GData } from '../../core/GData'
import { GFun } from '../../core/GFun'
import { GServer } from '../../core/GServer'
import { GView } from '../../core/GView'
import { PanelBase } from '../../core/PanelBase'
import { StringTool } from '../../core/StringTool'
import { TimeTool } from '../../core/TimeTool'
import { fillTemplate } from '../../engine/ui/template'
import { notices } from '../../tables'
import { MoLongProxy } from './MoLongProxy'
import { snipeOffer } from './offers'

/** Players who can be sniped for some of their points. */
export class MoLongJuJiDetailPanel extends PanelBase<MoLongJuJiDetailPanelUI> {
  static view = MoLongJuJiDetailPanelUI

  private get pool() {
    return GData.myMoLongDataPool
  }

  override addListeners() {
    const { btn_close, btn_add, btn_reflash, ls_player } = this.baseui
    this.onTap(btn_close, this.removeSelf)
    this.onTap(btn_add, this.buySnipe)
    // Only this button passes 1; the requests that the panel makes by itself pass 0.
    this.onTap(btn_reflash, () => void GView.restUntil(MoLongProxy.reqLegionBossHuntList(1), ls_player))
    this.onEvent('EVENT_MOLONG_INFO', this.refresh)
    this.onEvent('EVENT_MOLONG_HUNT_LIST', this.showList)
    // Somebody else has sniped this target first, so another one takes his place.
    this.onEvent('EVENT_REFUSED', (_, { route }: RespErr) => {
      // The event is raised for refused requests of other kinds too, so the route is checked
      // first.
      if (route === 'ReqLegionBossHunt') MoLongProxy.reqLegionBossHuntList(0)
    })
  }

  override beforeAdd() {
    // The targets already in the pool are drawn at once, and `refresh` then asks for newer ones.
    this.showList()
    this.refresh()
    this.everySecond(this.showTimes)
  }

  /** Also requests the targets, as each fight changes the ranking. */
  private refresh() {
    MoLongProxy.reqLegionBossHuntList(0)
    const { lbl_level, lbl_score, lbl_count } = this.baseui
    lbl_level.setVar('value', GData.myUserInfoPool.level).flushVars()
    // Until the dragon's data has arrived, the score reads 0.
    lbl_score
      .setVar('value', StringTool.formatNumberThousand(this.pool.molongBossInfo?.my_score ?? 0))
      .flushVars()
    lbl_count
      .setVar('value', this.pool.triesOf('hunt'))
      .setVar('max', this.pool.getMoLongCfg().hunt_count)
      .flushVars()
    this.showTimes()
  }

  private showList() {
    const { molongBossHuntList } = this.pool
    this.noteRows(this.baseui.ls_player, molongBossHuntList, ({ player }) => player!.uid)
    this.baseui.ls_player.show(molongBossHuntList, (row, role) => row.setInfo(role))
    // Page 0 is for an empty list.
    this.baseui.c1.page = molongBossHuntList.length ? 1 : 0
    this.showTimes()
  }

  private showTimes() {
    const { lbl_jujicountdown, lbl_countdown, btn_reflash } = this.baseui
    const rest = this.pool.restOf('hunt')
    lbl_jujicountdown.visible = rest > 0
    lbl_jujicountdown.setVar('value', TimeTool.formatTime(rest)).flushVars()
    const wait = GServer.getCountDown(this.pool.molongBossHuntReflashTime)
    // One value drives both: with 12 seconds to wait the countdown shows and the button is grey,
    // and at 0 the label goes and the button gets its colour back.
    lbl_countdown.visible = btn_reflash.grayed = wait > 0
    lbl_countdown.setVar('value', TimeTool.formatTime(wait)).flushVars()
  }

  private buySnipe() {
    const { obstacle } = this.pool
    const { price, left, max } = snipeOffer()
    if (obstacle) return GFun.showMessageNotice(obstacle)
    // Tries can't be bought beyond the daily row's limit: with a `hunt_count` of 5 and 5 tries
    // left, the purchase ends here even if a price exists.
    if (this.pool.triesOf('hunt') >= this.pool.getMoLongCfg().hunt_count)
      return GFun.showMessageNotice(notices.enoughTries)
    // Must come before the text is built, which needs a price.
    if (price === undefined) return GFun.showMessageNotice(notices.timesUsedUp)
    const text = noticeText(notices.buySnipe, { value1: fillTemplate('{price}钻石', { price }) })
    // If an earlier purchase has raised the price while the dialog was open, asks again.
    const buy = () => (snipeOffer().price === price ? MoLongProxy.reqLegionBossBuyNum(1) : this.buySnipe())
    // The dialog may be undefined, hence the optional call below. With 2 purchases left of 5, it
    // shows "2/5".
    const dialog = GFun.ask(text, buy)
    ;(dialog as CommonTip | undefined)?.setCount(`${left}/${max}`)
  }
}
