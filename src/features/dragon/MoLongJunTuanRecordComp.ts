import type { LegionBossTrends } from '#gen/proto'
import { MoLongJunTuanRecordCompUI } from '#gen/ui/MoLong'
import { noticeText } from '../../common/notice'
import { GData } from '../../core/GData'
import { notices } from '../../tables'

/** A line of news: somebody has fought the dragon or sniped a player. */
export class MoLongJunTuanRecordComp extends MoLongJunTuanRecordCompUI {
  setInfo({ attacker, defeater, score }: LegionBossTrends) {
    this.lbl_desc.markup = noticeText(defeater ? notices.dragonSniped : notices.dragonFought, {
      value1: attacker,
      value2: defeater || GData.myMoLongDataPool.getMoLongCfg().name,
      value3: score,
    })
  }
}
