import type { Rune } from '#gen/proto'
import { IconFuShiUI } from '#gen/ui/Common'
import { GData } from '../../core/GData'
import { UiKitTool } from '../../core/UiKitTool'
import { ItemClazz, type Row } from '../../tables'
import { CommonFunction } from '../CommonFunction'
import { openTip } from './itemTip'
import { framePicture } from './pictures'

/** How far the player is with a rune; pages of `c3`. */
enum JiHuStatus {
  MISSING,
  CAN_ACTIVATE,
  OWNED,
  CAN_LEVEL_UP,
}

/** When the red point of a rune in a list is on. */
enum RedMode {
  UNCHANGED,
  MISSING,
  OWNED,
  CAN_ACTIVATE,
  AFFORDABLE,
  EQUIPPED,
}

const levelRow = ({ quality }: Row<'Rune'>, level: number) =>
  GData.aaa.sRuneLevelDataPool.getLine(`${quality}_${level}`)

/** A rune: one that the player owns, or one of the book. */
export class IconFuShi extends IconFuShiUI {
  fushiInfo: Rune | null = null
  staticFuShiData: Row<'Rune'> | null = null

  setInfo(
    rune: Rune | null,
    row: Row<'Rune'> | null = null,
    hasTap = true,
    redMode = RedMode.UNCHANGED,
    isDimmed = false,
  ) {
    const shown = rune ? GData.aaa.sRuneDataPool.getLine(rune.id) : row
    this.fushiInfo = rune
    this.staticFuShiData = shown
    this.img_bg.url = framePicture(shown?.quality)
    this.lbl_count.visible = !!shown && !!rune?.level
    this.lbl_count.setVar('value', rune?.level ?? 0).flushVars()
    if (!shown) {
      this.img_icon.url = ''
      this.lbl_name.text = ''
      this.setJiHuStatus(JiHuStatus.OWNED)
      return
    }
    const isKnown = this.c3.page >= JiHuStatus.OWNED
    this.img_icon.url = `ui://IconItemBig/${shown.icon}${isDimmed && !isKnown ? '_1' : ''}`
    this.lbl_name.text = isKnown ? shown.name : '???'
    this.lbl_name.color = CommonFunction.getQualityColor(shown.quality)
    if (hasTap) this.on('tap', this.onClickIconFuShi, this)
    else this.off('tap', this.onClickIconFuShi, this)
    if (redMode) UiKitTool.setRedPoint(this, this.isRed(shown, redMode))
  }

  /** Comes before `setInfo`, which shows a missing rune as unknown. */
  setJiHuStatus(status: JiHuStatus) {
    this.c2.page = 0
    this.c3.page = status
  }

  showName(isShown: boolean) {
    this.c1.page = isShown ? 1 : 0
  }

  setUsed(isUsed: boolean) {
    this.c2.page = isUsed ? 1 : 0
  }

  private isRed(row: Row<'Rune'>, mode: RedMode) {
    if (mode === RedMode.CAN_ACTIVATE) return true
    if (mode < RedMode.AFFORDABLE) return false
    const level = this.fushiInfo?.level ?? 0
    if (!levelRow(row, level + 1)) return false
    if (mode === RedMode.AFFORDABLE) return true
    const count = levelRow(row, level)!.cost
    return GData.myBagInfoPool.checkItemEnough({ itemclazz: ItemClazz.PROB, itemid: row.debris, count })
  }

  private onClickIconFuShi() {
    if (this.fushiInfo) openTip('TipsFuShi', this.fushiInfo)
  }
}
