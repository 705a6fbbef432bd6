/*
 * Fills the head of the QR card from the servitor, the tables and the pool: name, level, score,
 * rank, figure, the `share_num` count and the owner's name.
 */
import type { Servitor } from '#gen/proto'
import { ShiMoInfoQRTitileCompUI } from '#gen/ui/ShiMo'
import { CommonFunction } from '../../common/CommonFunction'
import { GData } from '../../core/GData'

export class ShiMoInfoQRTitileComp extends ShiMoInfoQRTitileCompUI {
  setInfo(servitor: Servitor) {
    const tables = GData.aaa
    const pool = GData.myShiMoDataPool
    const { conf_id, level, rank, share_num, skin } = servitor
    // The level limit of the current rank, not of the highest one.
    const max = tables.sServitorRankDataPool.getLine(rank)!.level
    this.lbl_name.text = pool.getShownName(servitor)
    this.lbl_name.color = CommonFunction.getQualityColor(tables.sServitorDataPool.getLine(conf_id)!.quality)
    this.lbl_level.setVar('value', level).setVar('max', max).flushVars()
    this.lbl_scan.setVar('value', share_num).flushVars()
    this.lbl_player.setVar('value', GData.myUserInfoPool.name).flushVars()
    this.nd_rank.c1.page = rank
    this.lbl_score.text = pool.getShiMoScore(servitor)
    // The second entry of `skin` is a key into the body table, whose `skin_id` selects the
    // picture. Both the entry and its row must exist.
    this.img_shimo.url = `ui://ShiMo/img_shimo${tables.sServitorSkinBodyDataPool.getLine(skin[1]!)!.skin_id}`
  }
}
