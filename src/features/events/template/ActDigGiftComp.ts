import { ActDigGiftCompUI } from '#gen/ui/ActDig'
import { soldOutLast } from '../../../common/offers'
import type { PanelBase } from '../../../core/PanelBase'
import type { EventTab } from './EventPanel'
import type { EventProfile } from './EventProfile'

/** The packs of an event; what is sold out comes last. */
export class ActDigGiftComp extends ActDigGiftCompUI implements EventTab {
  private event?: EventProfile

  addListeners(window: PanelBase) {
    window.onEvent('EVENT_STORE_INFO', () => this.refresh())
  }

  setInfo(event: EventProfile) {
    this.event = event
    this.refresh()
    this.ls_gift.scrollTo(0)
  }

  private refresh() {
    this.ls_gift.show(soldOutLast(this.event?.pool.giftCfg ?? []), (row, pack) => row.setInfo(pack))
  }
}
