import { StroeDaoJuCompUI } from '#gen/ui/Store'
import { type Goods, soldOutLast } from '../../common/offers'
import { GData } from '../../core/GData'
import { GServer } from '../../core/GServer'
import { TimeTool } from '../../core/TimeTool'
import { StoreType } from '../../tables'

/** The group whose goods can be bought again each day. */
const dailyGroup = 1

/** All items of the store, by groups. */
export class StroeDaoJuComp extends StroeDaoJuCompUI {
  private groups: [group: number, goods: Goods[]][] = []

  /** Sorts the goods when the page opens. They keep this order while the player buys. */
  open() {
    this.groups = [...GData.myStoreDataPool.getItemShopMap(StoreType.DAOJU)]
      .filter(([group]) => group)
      .sort(([a], [b]) => a - b)
      .map(([group, goods]) => [group, group === dailyGroup ? soldOutLast(goods) : goods])
  }

  setInfo() {
    this.nd_root.show(this.groups, (section, [group, goods]) => {
      section.lbl_title.text = GData.myStoreDataPool.getItemTypeByItemType(group)
      section.c1.page = group === dailyGroup ? 1 : 0
      section.setInfo(goods)
    })
    this.showTime()
  }

  /** Shows the time until midnight. */
  showTime() {
    const left = TimeTool.getLastDayStartCount(GServer.systemTime)
    const section = this.nd_root.rows.find(({ c1 }) => c1.page === 1)
    section?.lbl_time.setVar('time', TimeTool.formatTime3(left)).flushVars()
  }
}
