/*
 * Shows one buff's icon, found through the buff table by the buff's `buff_tid`.
 */
import type { FightBuff } from '#gen/proto'
import { PvpFightBuffCompUI } from '#gen/ui/PvpFight'
import { GData } from '../../core/GData'

export class PvpFightBuffComp extends PvpFightBuffCompUI {
  setInfo({ buff_tid }: FightBuff) {
    this.img_icon.url = `ui://IconBuff/${GData.aaa.sBuffDataPool.getLine(buff_tid)?.icon ?? ''}`
  }
}
