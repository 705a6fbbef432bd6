import type { RespSect } from '#gen/proto'
import { GData, type PlayerPool } from '../../core/GData'
import type { Row } from '../../tables'

/** The sect of the hero: a way of fighting that the player chooses once, for good. */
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

  /** Whether the hero's attribute is high enough for a sect. */
  isOpen({ attr, param }: Row<'ActSect'>) {
    return GData.myUserInfoPool.getAttr(attr).value >= param
  }
}
