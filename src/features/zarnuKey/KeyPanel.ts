import type { NoticeId } from '#gen/names'
import type { ActZRKeyPanelUI } from '#gen/ui/ActZRKey'
import { noticeText } from '../../common/notice'
import { atOnceText, priceText } from '../../common/offers'
import { GData } from '../../core/GData'
import { GFun } from '../../core/GFun'
import { GModule } from '../../core/GModule'
import { PanelBase } from '../../core/PanelBase'
import type { Key } from './MyActZRDataPool'

/** Pages of `c1`. */
enum KeyPage {
  /** The key is not for sale yet. */
  CLOSED,
  FOR_SALE,
  GROWING,
  GROWN,
}

/** The state of a level. */
export enum LevelState {
  TO_COME,
  READY,
  ACTIVE,
}

/** Key of a `Description` row. */
const help = 10016

/** A key with its levels. Each level needs a number of summoned pieces. */
export abstract class KeyPanel extends PanelBase<ActZRKeyPanelUI> {
  protected abstract readonly key: Key
  protected abstract readonly goods: number
  protected abstract readonly look: { title: string; picture: string; promise: string }
  /** The notice that announces the bonus of a new level. */
  protected abstract readonly grown: NoticeId
  /** The last level that the player has seen. */
  private seen = 0

  override addListeners() {
    const { btn_close, btn_buy, btn_info } = this.baseui
    this.onTap(btn_close, this.removeSelf)
    this.onTap(btn_buy, () => GData.myStoreDataPool.reqStoreBuy(this.goods))
    this.onTap(btn_info, () => GModule.openPanel('Common', 'DescriptionPanel', { param: help }))
    this.onEvent('EVENT_ACTKEY_EXPUP', this.refresh)
    this.onEvent('EVENT_ACTKEY_LEVELUP', this.onLevel)
  }

  override beforeAdd() {
    const { lbl_title, lbl_what, lbl_now, img_key } = this.baseui
    lbl_title.text = this.look.title
    lbl_what.text = this.look.promise
    lbl_now.setVar('value', atOnceText(this.goods)).flushVars()
    img_key.url = `ui://ActZRKey/${this.look.picture}`
    this.seen = this.pool.levelOf(this.key)
    this.refresh()
    const next = this.states.findIndex(state => state !== LevelState.ACTIVE)
    this.baseui.ls_item.scrollTo(Math.max(0, next))
  }

  protected get pool() {
    return GData.myActZRDataPool
  }

  protected get isForSale() {
    return true
  }

  private get states() {
    const [level, count] = [this.pool.levelOf(this.key), this.pool.countOf(this.key)]
    return this.pool
      .ladder(this.key)
      .map(({ key_level, cost }) =>
        key_level <= level
          ? LevelState.ACTIVE
          : level && cost <= count
            ? LevelState.READY
            : LevelState.TO_COME,
      )
  }

  protected refresh() {
    const { c1, btn_buy, lbl_count, lbl_add, ls_item } = this.baseui
    const { key, pool, states } = this
    const isHis = pool.levelOf(key) > 0
    c1.page = !isHis
      ? this.isForSale
        ? KeyPage.FOR_SALE
        : KeyPage.CLOSED
      : pool.isMaxLevel(key)
        ? KeyPage.GROWN
        : KeyPage.GROWING
    btn_buy.title = priceText(this.goods)
    lbl_count.setVar('value', pool.countOf(key)).flushVars()
    lbl_add.setVar('value', pool.bonusOf(key)).flushVars()
    ls_item.show(pool.ladder(key), (line, row, index) => line.setInfo(row, states[index]!))
  }

  /** Announces new levels of this key only, as the panels of both keys may be open. */
  private onLevel() {
    const level = this.pool.levelOf(this.key)
    this.refresh()
    if (level > this.seen) GFun.showMessage(noticeText(this.grown, { value: this.pool.bonusOf(this.key) }))
    this.seen = level
  }
}
