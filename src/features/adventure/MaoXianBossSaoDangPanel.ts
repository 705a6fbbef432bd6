/*
 * Shows reward, price and remaining sweeps of the boss passed in, and sends the request for a
 * sweep. The count of today's sweeps is the index into the boss's price list, so each sweep moves
 * on to the next price. New boss info redraws the panel while it stays open.
 */
import { MaoXianBossSaoDangPanelUI } from '#gen/ui/MaoXian'
import { GData } from '../../core/GData'
import { GFun } from '../../core/GFun'
import { PanelBase } from '../../core/PanelBase'
import { notices, type Row } from '../../tables'
import { MaoXianProxy } from './MaoXianProxy'

/** Sweeps a beaten boss: the player gets its reward without a fight. */
export class MaoXianBossSaoDangPanel extends PanelBase<MaoXianBossSaoDangPanelUI> {
  static view = MaoXianBossSaoDangPanelUI
  private boss!: Row<'WildBoss'>

  override addListeners() {
    this.onTap(this.baseui.btn_close, this.removeSelf)
    this.onTap(this.baseui.btn_saodang, this.sweep)
    this.onEvent('EVENT_MAOXIAN_BOSSINFO', this.refresh)
  }

  override beforeAdd(boss: Row<'WildBoss'>) {
    this.boss = boss
    this.refresh()
  }

  private get info() {
    const { today_sweep_num = 0, month_card_num = 0 } = GData.myUserInfoPool.bossInfo ?? {}
    return { swept: today_sweep_num, hasCard: month_card_num === 1 }
  }

  private refresh() {
    const { c1, ls_reward, lbl_count, nd_cost, btn_saodang } = this.baseui
    const { swept, hasCard } = this.info
    const { price, reward_2 } = this.boss
    // Each further sweep costs more.
    btn_saodang.about = swept
    ls_reward.show(reward_2, (icon, item) => icon.setInfo(item))
    c1.page = hasCard ? 2 : swept ? 1 : 0
    // The displayed numbers leave out the first sweep of a day, which is free.
    const most = price.length - 1
    // With four prices, `most` is 3: the display gives 3 of 3 both before and after the free
    // sweep, then 2, and 0 after the fourth.
    lbl_count
      .setVar('value', Math.min(most, price.length - swept))
      .setVar('max', most)
      .flushVars()
    // The index stops at the last price, as `swept` equals the length of the list once all sweeps
    // are used.
    nd_cost.setInfoItem(price[Math.min(swept, most)]!)
  }

  private sweep() {
    const { swept, hasCard } = this.info
    // Undefined once the prices run out, which means that no sweep is left. A card skips this
    // check and that of the cost.
    const price = this.boss.price[swept]
    if (!hasCard && !price) GFun.showMessageNotice(notices.sweepsUsedUp)
    else if (!hasCard && !GData.myBagInfoPool.checkItemEnough(price!))
      GFun.showMessageNotice(notices.notEnough)
    else MaoXianProxy.reqBossFight(this.boss.id, 1)
  }
}
