/*
 * Shows a rune, its level and, on request, a red point. A rune of the player determines its own
 * table row, while the handbook passes the row directly. The page of `c3` holds the look that
 * `setJiHuStatus` chose, and `setInfo` reads it back to decide between the real name and question
 * marks. The order is therefore `setJiHuStatus`, `setInfo`, and `setUsed` at some point after the
 * look is set.
 */
import type { Rune } from '#gen/proto'
import { IconFuShiUI } from '#gen/ui/Common'
import { GData } from '../../core/GData'
import { UiKitTool } from '../../core/UiKitTool'
import { ItemClazz, type Row } from '../../tables'
import { CommonFunction } from '../CommonFunction'
import { openTip } from './itemTip'
import { framePicture } from './pictures'
import { RuneLook, RuneStatus } from './runeStates'

/**
 * Rows are keyed by quality and level, so quality 4 at level 2 is found under `4_2`.
 */
const levelRow = ({ quality }: Row<'Rune'>, level: number) =>
  GData.aaa.sRuneLevelDataPool.getLine(`${quality}_${level}`)

/** A rune of the player, or one of the handbook. */
export class IconFuShi extends IconFuShiUI {
  fushiInfo: Rune | null = null
  staticFuShiData: Row<'Rune'> | null = null

  /** With `status`, a red point shows whether there is something to do. */
  setInfo(
    rune: Rune | null,
    row: Row<'Rune'> | null = null,
    hasTap = true,
    status?: RuneStatus,
    isDimmed = false,
  ) {
    const shown = rune ? GData.aaa.sRuneDataPool.getLine(rune.id) : row
    this.fushiInfo = rune
    this.staticFuShiData = shown
    this.img_bg.url = framePicture(shown?.quality)
    this.lbl_count.visible = !!shown && !!rune?.level
    this.lbl_count.setVar('value', rune?.level ?? 0).flushVars()
    // An empty place also resets the look to `OWNED`, which clears the used mark. A tap listener
    // from earlier may remain, but it does nothing without a rune.
    if (!shown) {
      this.img_icon.url = ''
      this.lbl_name.text = ''
      this.setJiHuStatus(RuneLook.OWNED)
      return
    }
    const isKnown = this.c3.page >= RuneLook.OWNED
    this.img_icon.url = `ui://IconItemBig/${shown.icon}${isDimmed && !isKnown ? '_1' : ''}`
    this.lbl_name.text = isKnown ? shown.name : '???'
    this.lbl_name.color = CommonFunction.getQualityColor(shown.quality)
    if (hasTap) this.on('tap', this.onClickIconFuShi, this)
    else this.off('tap', this.onClickIconFuShi, this)
    // Without `status` the red point stays as it was.
    if (status) UiKitTool.setRedPoint(this, this.isRed(shown, status))
  }

  /** Call it before `setInfo`, which shows a missing rune as unknown. */
  setJiHuStatus(look: RuneLook) {
    // A new look clears the used mark, so `setUsed` has to follow.
    this.c2.page = 0
    this.c3.page = look
  }

  showName(isShown: boolean) {
    this.c1.page = isShown ? 1 : 0
  }

  setUsed(isUsed: boolean) {
    this.c2.page = isUsed ? 1 : 0
  }

  /**
   * Activation needs no further check. From `CAN_LEVEL_UP` on, a next level must exist, and
   * statuses above it also need enough debris.
   */
  private isRed(row: Row<'Rune'>, status: RuneStatus) {
    if (status === RuneStatus.CAN_ACTIVATE) return true
    if (status < RuneStatus.CAN_LEVEL_UP) return false
    const level = this.fushiInfo?.level ?? 0
    if (!levelRow(row, level + 1)) return false
    if (status === RuneStatus.CAN_LEVEL_UP) return true
    // The cost of a step stands in the row of the level it starts from. At level 3, row 4 only
    // proves that the step exists, and row 3 gives the price.
    const count = levelRow(row, level)!.cost
    return GData.myBagInfoPool.checkItemEnough({ itemclazz: ItemClazz.PROB, itemid: row.debris, count })
  }

  private onClickIconFuShi() {
    if (this.fushiInfo) openTip('TipsFuShi', this.fushiInfo)
  }
}
