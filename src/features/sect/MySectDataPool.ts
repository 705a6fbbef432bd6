import type { RespSect } from '#gen/proto'
import { GData, type PlayerPool } from '../../core/GData'
import type { Row } from '../../tables'

/** The way of fighting that the hero chooses, once and for good. */
export class MySectDataPool implements PlayerPool {
  scetFinishedData?: RespSect

  init() {
    this.scetFinishedData = undefined
  }

  onRespSect(message: RespSect) {
    this.scetFinishedData = message
  }

  get isChosen() {
    return !!this.scetFinishedData?.sect_id
  }

  get sectGiftDatas() {
    return GData.aaa.sActSectDataPool.getLines()
  }

  /** The hero has enough of what a sect is about. */
  isOpen({ attr, param }: Row<'ActSect'>) {
    return GData.myUserInfoPool.getAttr(attr).value >= param
  }
}
