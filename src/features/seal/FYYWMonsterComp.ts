import { FYYWMonsterCompUI } from '#gen/ui/FYYW'
import { GView } from '../../core/GView'
import { FYYWEvent } from '../../tables'
import type { SealFloorSlot } from './MyFYYWDataPool'
import { SealFighter, showFighter } from './SealFighter'

/** The picture of each event, and the dialog that a tap on it opens. */
const events = {
  [FYYWEvent.SlotEventRandomBox]: ['chest', 'FYYWBoxPanel'],
  [FYYWEvent.SlotEventGuess]: ['dice', 'FYYWGuessPanel'],
  [FYYWEvent.SlotEventStore]: ['trader', 'FYYWTraderPanel'],
  [FYYWEvent.SlotEventQuestion]: ['sage', 'FYYWQuestionPanel'],
} as const

const eventOf = ({ event }: SealFloorSlot) => events[event as keyof typeof events]

/** A minion of the king, or the event that he has left after his defeat. */
export class FYYWMonsterComp extends FYYWMonsterCompUI {
  private readonly figure = new SealFighter()
  private place?: SealFloorSlot

  override onCreate() {
    this.nd_anim.addChild(this.figure.rootNode)
    this.nd_click.on('tap', () => this.place && showFighter(this.place.id))
    this.btn_event.on('tap', () => {
      const { place } = this
      if (place && eventOf(place)) GView.showUI(eventOf(place)[1], { param: place })
    })
  }

  setInfo(place: SealFloorSlot) {
    this.place = place
    const event = eventOf(place)
    this.c1.page = place.isAlive ? 0 : 1
    this.c3.page = place.slot - 1
    this.btn_event.visible = !!event
    if (event) this.img_event.url = `ui://FYYW/${event[0]}`
    if (place.isAlive) this.figure.setFighter(place.id)
  }
}
