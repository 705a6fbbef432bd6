/*
 * Shows the gems of the pool page by page, arranged by the level and colour boxes. A new bag type,
 * a change of a box and calls from the panels lead to `refresh`, which fetches the list again;
 * `turnTo` then limits the page number and draws that part of the list.
 */
import type { Gem } from '#gen/proto'
import { GemBagCompUI } from '#gen/ui/Gem'
import { GData } from '../../core/GData'
import { GEvent } from '../../core/GEvent'
import type { UIEvent } from '../../engine/ui'
import { gemGrades } from '../../tables'
import type { GemComp } from './GemComp'
import { sortGems } from './gemBag'
import { GemBagType } from './MyGemDataPool'

const PAGE_SIZE = 15
const colours = ['不限颜色', '红色优先', '黄色优先', '蓝色优先', '绿色优先']

/** The bag of gems, divided into pages. */
export class GemBagComp extends GemBagCompUI {
  private type = GemBagType.MAINUI
  private page = 1
  private gems: Gem[] = []

  override onCreate() {
    this.combox_color.items = colours
    this.combox_level.index = this.combox_color.index = 0
    this.combox_level.on('change', this.refresh, this)
    this.combox_color.on('change', this.refresh, this)
    this.btn_left.on('tap', () => this.turnTo(this.page - 1))
    this.btn_right.on('tap', () => this.turnTo(this.page + 1))
    // Taps matter only while composing; in other bags they do nothing.
    this.ls_gems.on('item', ({ data: tile }: UIEvent<GemComp>) => {
      if (this.type === GemBagType.HECHENG) GEvent.dispatch('EVENT_BAG_ITEM_CLICK', tile)
    })
  }

  setInfo(type: GemBagType) {
    this.type = type
    // Gems of the highest level can't be composed.
    const grades = type === GemBagType.HECHENG ? gemGrades.slice(0, -1) : gemGrades
    // The entry for all levels comes first, so the index in the box equals the gem level: index 1
    // is `gemGrades[0]`.
    this.combox_level.items = ['所有等级', ...grades]
    this.page = 1
    this.refresh()
  }

  /**
   * 0 stands for all levels.
   */
  get level() {
    return this.combox_level.index
  }

  /** The gems on all pages. */
  getShowList(): readonly Gem[] {
    return this.gems
  }

  /**
   * Stays on the current page if the new list still reaches that far.
   */
  refresh() {
    this.gems = sortGems(GData.myGemDataPool.getGemList(this.type), this.level, this.combox_color.index)
    this.lbl_none.visible = !this.gems.length
    this.turnTo(this.page)
  }

  private turnTo(page: number) {
    // An empty bag still has one page, shown as 1/1. With 31 gems there are 3 pages; if one gem
    // goes while page 3 is open, `last` becomes 2 and the player lands on page 2.
    const last = Math.max(1, Math.ceil(this.gems.length / PAGE_SIZE))
    this.page = Math.min(Math.max(1, page), last)
    this.lbl_page.text = `${this.page}/${last}`
    this.btn_left.grayed = this.page === 1
    this.btn_right.grayed = this.page === last
    const first = (this.page - 1) * PAGE_SIZE
    this.ls_gems.show(this.gems.slice(first, first + PAGE_SIZE), (tile, gem) => tile.setInfo(gem, this.type))
  }
}
