import { ActDigGiftCompUI } from '#gen/ui/ActDig'
import { GData } from '../../../core/GData'
import type { PanelBase } from '../../../core/PanelBase'
import type { EventTab } from './EventPanel'
import type { EventProfile } from './profiles'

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
    const isSoldOut = (pack: EventProfile['pool']['giftCfg'][number]) => GData.myStoreDataPool.isSoldOut(pack)
    const packs = [...(this.event?.pool.giftCfg ?? [])]
    packs.sort((a, b) => Number(isSoldOut(a)) - Number(isSoldOut(b)))
    this.ls_gift.show(packs, (row, pack) => row.setInfo(pack))
  }
}
