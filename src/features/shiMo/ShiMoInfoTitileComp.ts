import type { Servitor } from '#gen/proto'
import { ShiMoInfoTitileCompUI } from '#gen/ui/ShiMo'
import { CommonFunction } from '../../common/CommonFunction'
import { LabelEffect } from '../../common/effects/LabelEffect'
import { ProgressEffect } from '../../common/effects/ProgressEffect'
import { ShiMoSkinAdapter } from '../../common/looks/ShiMoSkinAdapter'
import { noticeText } from '../../common/notice'
import { GAnim } from '../../core/GAnim'
import { GData } from '../../core/GData'
import { GView } from '../../core/GView'
import type { PanelBase } from '../../core/PanelBase'
import { configNumber, notices } from '../../tables'

/** The head of a servitor's page: figure, name, rank and level. */
export class ShiMoInfoTitileComp extends ShiMoInfoTitileCompUI {
  readonly look = new ShiMoSkinAdapter()
  private servitor?: Servitor

  override onCreate() {
    this.nd_skin.addChild(this.look.rootNode)
  }

  /** Called only by panels in which the player can rename the servitor. */
  addListeners(panel: PanelBase) {
    panel.onTap(this.btn_change, () => GView.showUI('ShiMoChangeNamePanel', { param: this.servitor!.pid }))
  }

  setInfo(servitor: Servitor) {
    const tables = GData.aaa
    const pool = GData.myShiMoDataPool
    this.servitor = servitor
    this.setKind(pool.getShownName(servitor), tables.sServitorDataPool.getLine(servitor.conf_id)!.quality)
    this.btn_change.visible = servitor.level >= configNumber('servitorRenamingLevel')
    this.setLevel(servitor.level, tables.sServitorRankDataPool.getLine(servitor.rank)!.level)
    this.nd_rank.c1.page = servitor.rank
    this.lbl_score.text = pool.getShiMoScore(servitor)
    const isMax = pool.isMaxLevel(servitor)
    this.showExp(isMax)
    const needed = isMax ? 1 : tables.sServitorLevelDataPool.getLine(servitor.level)!.exp
    this.progress_exp.max = needed
    // At the highest level of a rank, `exp` can exceed what the level needs.
    this.progress_exp.value = isMax ? 1 : Math.min(servitor.exp, needed)
    this.look.setSkin(servitor.skin)
    this.lbl_levelnext.visible = false
  }

  /** Also used for servitors that are still items. */
  setKind(name: string, quality: number) {
    this.img_bg.url = `ui://ShiMo/mianban_juesekuang${quality}`
    this.lbl_name.text = name
    this.lbl_name.color = CommonFunction.getQualityColor(quality)
  }

  setLevel(level: number, max: number) {
    this.lbl_level.setVar('value', level).setVar('max', max).flushVars()
  }

  private showExp(isMax: boolean) {
    this.progress_exp.title.visible = !isMax
    this.lbl_manji.visible = isMax
  }

  /** Previews level and experience after eating. `more` is the experience just added. */
  setLevelAndExp(level: number, exp: number, more: number, hasNext = true) {
    const isMax = GData.myShiMoDataPool.isMaxLevel(this.servitor!)
    this.showExp(isMax)
    if (!isMax) {
      this.lbl_levelnext.visible = hasNext && level > this.servitor!.level
      this.lbl_levelnext.setVar('value', level).flushVars()
    }
    const { progress_exp } = this
    const needed = GData.aaa.sServitorLevelDataPool.getLine(level)!.exp
    progress_exp.max = needed
    // The bar may still have a higher value from the previous level or the end of a rank.
    progress_exp.value = Math.min(progress_exp.value, needed)
    // The text rises beside the score, where it covers nothing.
    const { x, y } = progress_exp.toStage(320, 112)
    LabelEffect.moveUpAndFadeOut(`${noticeText(notices.servitorExperience)}+${more}`, x, y)
    ProgressEffect.smoothMoveToValue(progress_exp, Math.min(exp, needed))
  }

  playLevelUpEffect() {
    GAnim.playSpineAnimOnce('shimoshengjida', this, 96, 127, null, 0.8)
  }
}
