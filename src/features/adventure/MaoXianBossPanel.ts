/*
 * Splits the wild bosses into two lists by chapter, and shows the one that the page of `c1`
 * selects. Opening the panel, changing the page and new boss info all end in `refresh`, which
 * fills the list and scrolls to the last beaten boss.
 */
import { MaoXianBossPanelUI } from '#gen/ui/MaoXian'
import { GData } from '../../core/GData'
import { PanelBase } from '../../core/PanelBase'

/** The wild bosses, in two lists. */
export class MaoXianBossPanel extends PanelBase<MaoXianBossPanelUI> {
  static view = MaoXianBossPanelUI
  private readonly lists = [1, 2].map(list =>
    GData.aaa.sWildBossDataPool.getLines().filter(({ chapter }) => chapter === list),
  )

  override addListeners() {
    this.onTap(this.baseui.btn_close, this.removeSelf)
    this.onChange(this.baseui.c1, this.refresh)
    this.onEvent('EVENT_MAOXIAN_BOSSINFO', this.refresh)
  }

  /** Opens the list with the last beaten boss, which is the best one to sweep. */
  override beforeAdd() {
    const beaten = this.next - 1
    this.baseui.c1.page = this.lists[1]!.some(({ id }) => id === beaten) ? 1 : 0
    this.refresh()
  }

  private get next() {
    return GData.myUserInfoPool.bossInfo?.boss_id ?? 1
  }

  private refresh() {
    const { c1, tab_zarnu, ls_item } = this.baseui
    const { next } = this
    // The second list becomes reachable once the last boss of the first is beaten: if that is 10,
    // `next` must be 11.
    tab_zarnu.visible = next > this.lists[0]!.at(-1)!.id
    const bosses = this.lists[c1.page]!
    ls_item.show(bosses, (row, boss) => row.setInfo(boss))
    const latest = bosses.findIndex(
      ({ id, unlock_level }) => id + 1 === next && unlock_level <= GData.myUserInfoPool.level,
    )
    // The index is -1 if the last beaten boss is in the other list; the list then starts at its
    // top.
    ls_item.scrollTo(Math.max(0, latest), true)
  }
}
