import type { LegionBossTrends } from '#gen/proto'
import { MoLongJunTuanRecordCompUI } from '#gen/ui/MoLong'
import { noticeText } from '../../common/notice'
import { GData } from '../../core/GData'

/** Rows of Notice. */
const [hasFought, hasSniped] = [111, 112] as const

/** What somebody has done. */
export class MoLongJunTuanRecordComp extends MoLongJunTuanRecordCompUI {
  setInfo({ attacker, defeater, score }: LegionBossTrends) {
    this.lbl_desc.markup = noticeText(defeater ? hasSniped : hasFought, {
      value1: attacker,
      value2: defeater || GData.myMoLongDataPool.getMoLongCfg().name,
      value3: score,
    })
  }
}
