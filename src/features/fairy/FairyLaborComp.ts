import { FairyLaborCompUI } from '#gen/ui/Fairy'
import { smallPicture } from '../../common/icons/pictures'
import { GData } from '../../core/GData'
import { GServer } from '../../core/GServer'
import { GTime } from '../../core/GTime'
import { TimeTool } from '../../core/TimeTool'
import { CardType, ResType } from '../../tables'

/** Name of the timer that counts down the month card. */
export const cardTimer = 'FairyLaborComp'
const cardSlot = 3

const cardTimeLeft = () => {
  const card = GData.myAdsDataPool.cardDatas.find(({ card_id }) => card_id === CardType.MONTH)
  return card ? GServer.getCountDown(card.deadline) : -1
}

/** A slot in which a fairy can work. The last one comes with the month card. */
export class FairyLaborComp extends FairyLaborCompUI {
  index = 0

  setInfo(index: number) {
    this.index = index
    const pool = GData.myFairyDataPool
    const worker = pool.workerIn(index)
    const hasCard = index === cardSlot && cardTimeLeft() >= 0
    const isOpen = pool.isSlotOpen(index) || hasCard
    this.c1.page = index === cardSlot && !hasCard ? 1 : 0
    this.nd_icon.setInfo(isOpen, worker)
    this.img_icon.url = smallPicture(GData.myBagInfoPool.getItemInfoById(ResType.DRAGONSCALE))
    this.lbl_gains.setVar('value', pool.wagesIn(index)).flushVars()
    this.img_red.visible = isOpen && !worker && pool.hasIdleFairy
    this.lbl_time.visible = hasCard
    if (!hasCard) return
    GTime.addTimerEvent(cardTimer, GTime.SECOND, this, this.countDown)
    this.countDown()
  }

  private countDown() {
    const left = cardTimeLeft()
    if (left <= 0) return GTime.removeTimerEvent(cardTimer)
    // The slot is narrow, so days and hours get their own lines.
    const time = TimeTool.formatTime4(left).replace(/天|小时/g, '$&\n')
    this.lbl_time.setVar('value', time).flushVars()
  }
}
