/*
 * Lists an event's packs and redraws the rows when the store's data changes. `setInfo` must come
 * before a refresh can show anything.
 */
import { ActDigGiftCompUI } from '#gen/ui/ActDig'
import { type Goods, soldOutLast } from '../../../common/offers'
import type { PanelBase } from '../../../core/PanelBase'
import type { EventTab } from './EventPanel'
import type { EventProfile } from './EventProfile'

/** The packs of an event. Those that are sold out come last. */
export class ActDigGiftComp extends ActDigGiftCompUI implements EventTab {
  private packs: Goods[] = []

  addListeners(window: PanelBase) {
    window.onEvent('EVENT_STORE_INFO', () => this.refresh())
  }

  setInfo({ pool }: EventProfile) {
    // The order is settled here alone, so a pack that sells out keeps its place until the tab is
    // filled again.
    this.packs = soldOutLast(pool.giftCfg)
    this.refresh()
    this.ls_gift.scrollTo(0)
  }

  private refresh() {
    this.ls_gift.show(this.packs, (row, pack) => row.setInfo(pack))
  }
}
