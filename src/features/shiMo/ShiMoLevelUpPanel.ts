/*
 * Lets the player feed a servitor and shows the effect in advance. Picks are kept locally: `pick`
 * raises the counts in `food` and moves `preview` forward, and the server hears of them when
 * `feedPicked` or `feedToNextLevel` sends the counts. The outcome is not read from that request
 * but arrives with the update event, after which `redraw` takes the servitor from the data pool
 * again. `redraw` also drops the picks, so counts and preview start afresh together.
 */
import type { RespCoin, Servitor } from '#gen/proto'
import { ShiMoLevelUpPanelUI } from '#gen/ui/ShiMo'
import type { IconItemUse } from '../../common/icons/IconItemUse'
import { GData } from '../../core/GData'
import { GFun } from '../../core/GFun'
import { GTime } from '../../core/GTime'
import { GView } from '../../core/GView'
import { PanelBase } from '../../core/PanelBase'
import type { UIEvent } from '../../engine/ui'
import { configGroups, counted, notices, servitorStats } from '../../tables'
import { chooseFood, eat, type Food } from './feeding'
import { ShiMoProxy } from './ShiMoProxy'

/** Feeds a servitor, piece by piece or up to its next level. */
export class ShiMoLevelUpPanel extends PanelBase<ShiMoLevelUpPanelUI> {
  static view = ShiMoLevelUpPanelUI
  private servitor!: Servitor
  /**
   * The list cells and the request use these same objects, so a pick changes `useCount` in place.
   */
  private readonly food: Food[] = configGroups('servitorFood').map(([itemid, exp]) => ({
    itemid: itemid!,
    exp: exp!,
    count: 0,
    useCount: 0,
  }))
  /** Level and experience after eating the chosen food. */
  private preview = { level: 1, exp: 0 }

  override addListeners() {
    const { btn_close, btn_use, btn_levelup, btn_rankup, ls_item } = this.baseui
    this.onTap(btn_close, this.removeSelf)
    this.onTap(btn_use, this.feedPicked)
    this.onSureTap(btn_levelup, this.feedToNextLevel)
    this.onTap(btn_rankup, () => GView.showUI('ShiMoRankChoosePanel', { param: this.servitor }))
    this.onItem(ls_item, this.pick)
    this.onEvent('EVENT_SHIMO_UPDATE', this.onUpdate)
    this.onEvent('EVENT_ROLE_RES_UPDATE', this.onItems)
  }

  override beforeAdd(servitor: Servitor) {
    this.servitor = servitor
    this.redraw()
  }

  private redraw() {
    const pool = GData.myShiMoDataPool
    const { c1, nd_title, nd_desc, nd_rankdesc } = this.baseui
    // If the pool no longer holds the servitor, the last known state stays on display.
    this.servitor = pool.getShiMoInofByPId(this.servitor.pid) ?? this.servitor
    nd_title.setInfo(this.servitor)
    nd_title.btn_change.visible = false
    nd_desc.setInfo(this.servitor)
    nd_rankdesc.setInfo(this.servitor)
    this.countFood()
    // `countFood` has just set the chosen counts to zero, so the preview must return to the real
    // level with them.
    this.preview = { level: this.servitor.level, exp: this.servitor.exp }
    // The maximum level is tested first and wins over a finished rank. `showGains` reads this
    // page, so it has to be set before that call.
    c1.page = pool.isMaxLevel(this.servitor) ? 2 : pool.isRankDone(this.servitor) ? 1 : 0
    this.showGains()
    this.showFood()
  }

  /** Shows what the next rank adds, or the next level, or the levels that the chosen food leads to. */
  private showGains() {
    const { c1, nd_desc } = this.baseui
    const { level, rank, attr } = this.servitor
    // At level 5 this compares with level 6 while the preview is still at 5, and with level 8 once
    // the picks have brought it to 8.
    const next = c1.page ? { rank: rank + 1 } : { level: Math.max(level + 1, this.preview.level) }
    const stats = c1.page === 2 ? [] : servitorStats({ ...this.servitor, ...next })
    // Subtracts by index, so the computed stats and `attr` must have the same order. At the
    // maximum level the list of gains is empty.
    nd_desc.setGains(stats.map(({ value }, index) => value - attr[index]!))
  }

  private countFood() {
    for (const food of this.food) {
      food.count = GData.myUserInfoPool.getRes(food.itemid).count
      food.useCount = 0
    }
  }

  private showFood() {
    this.baseui.ls_item.show(this.food, (cell, food) => {
      cell.setCustomData(food)
      cell.setInfo(counted(food.itemid, food.count), true)
      cell.setUseCount(food.useCount)
    })
  }

  private get highest() {
    return GData.aaa.sServitorRankDataPool.getLine(this.servitor.rank)!.level
  }

  private pick({ data: cell }: UIEvent<IconItemUse>) {
    const food = cell.customData as Food
    // Tests the preview and not the real level, so pieces already picked count towards the limit
    // of the rank.
    if (this.preview.level >= this.highest) return void GFun.showMessageNotice(notices.rankLevelReached)
    if (!food.count) return void GFun.showGetWay(cell.itemData)
    // With 3 owned and 3 chosen, a further tap is ignored without a notice.
    if (food.count <= food.useCount) return
    food.useCount++
    cell.setUseCount(food.useCount)
    const gained = eat(this.preview, food, this.servitor, this.highest)
    this.baseui.nd_title.setLevelAndExp(this.preview.level, this.preview.exp, gained)
    this.showGains()
  }

  private feedPicked() {
    if (this.food.some(({ useCount }) => useCount)) ShiMoProxy.reqServitorExpUp(this.servitor.pid, this.food)
    else GFun.showMessageNotice(notices.chooseFood)
  }

  private feedToNextLevel() {
    if (this.preview.level >= this.highest) return void GFun.showMessageNotice(notices.rankLevelReached)
    // Discards pieces picked by hand and reads the owned counts again, so that `chooseFood` starts
    // from zero.
    this.countFood()
    const gained = chooseFood(this.food, this.servitor)
    if (!gained) return void GFun.showMessageNotice(notices.noFoodOwned)
    this.baseui.nd_title.setLevelAndExp(this.preview.level, this.preview.exp, gained, false)
    ShiMoProxy.reqServitorExpUp(this.servitor.pid, this.food)
  }

  /** A rank-up raises one event for each servitor that it has consumed, all at once. */
  private onUpdate() {
    GTime.nextFrame(this, this.celebrate, null, true)
  }

  /** The event also comes for other reasons, for example when a friend borrows a servitor. */
  private celebrate() {
    const { level, exp, rank } = this.servitor
    // `this.servitor` is still the state that was last drawn. It has to be compared before
    // `redraw` replaces it.
    const now = GData.myShiMoDataPool.getShiMoInofByPId(this.servitor.pid)
    if (now?.level === level && now.exp === exp && now.rank === rank) return
    this.redraw()
    this.baseui.nd_title.playLevelUpEffect()
    this.baseui.nd_desc.playLevelUpEffect()
  }

  private onItems(_: string, { coins }: RespCoin) {
    // A redraw clears the picks, so changes to resources that are not food are ignored.
    if (coins.some(({ id }) => this.food.some(({ itemid }) => itemid === id))) this.redraw()
  }
}
